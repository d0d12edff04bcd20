import type { Pages } from '@/platform/pages'

export default {
  pointQuestion_bak: () => import('./pointQuestion_bak.vue'),
} satisfies Pages
