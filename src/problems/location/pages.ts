import type { Pages } from '@/platform/window/pages'

export default {
  pointQuestion_bak: { load: () => import('./pointQuestion_bak.vue'), serves: true },
} satisfies Pages
