import type { Pages } from '@/platform/pages'

export default {
  addQuestionView: () => import('./addQuestionView.vue'),
  questionList: () => import('./questionList.vue'),
  questionShow: () => import('./questionShow.vue'),
} satisfies Pages
