import type { Pages } from '@/platform/pages'

export default {
  pointQuestion_bak: { load: () => import('./pointQuestion_bak.vue'), serves: true },
} satisfies Pages
