import type { Pages } from '@/platform/pages'

export default {
  questionList: () => import('./questionList.vue'),
  questionShow: () => import('./questionShow.vue'),
} satisfies Pages
