import type { Pages } from '@/platform/pages'

export default {
  iNeedFeedback: () => import('./feedback/iNeedFeedback.vue'),
  feedbackSuccess: () => import('./feedback/feedbackSuccess.vue'),
  feedbackRecord: () => import('./feedback/feedbackRecord.vue'),
  iNeedFeedbackDetail: () => import('./feedback/iNeedFeedbackDetail.vue'),
  updatePassword: () => import('./updatePassword.vue'),

  userCenter_content: () => import('./older/userCenter_content.vue'),
} satisfies Pages
