import type { Pages } from '@/platform/pages'

export default {
  pointQuestion: () => import('./pointQuestion.vue'),
  pointQuestion_bak: { load: () => import('./pointQuestion_bak.vue'), serves: true },
} satisfies Pages
