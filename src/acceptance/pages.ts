import type { Pages } from '@/platform/pages'

export default {
  quoteAcceptance: () => import('./quoteAcceptance.vue'),
  quoteAgain: () => import('./quoteAgain.vue'),
} satisfies Pages
