import type { Pages } from '@/platform/pages'

export default {
  quoteAcceptance: () => import('./quoteAcceptance.vue'),
} satisfies Pages
