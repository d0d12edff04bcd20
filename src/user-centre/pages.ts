import type { Pages } from '@/platform/window/pages'

export default {
  iNeedFeedback: () => import('./feedback/iNeedFeedback.vue'),
  feedbackSuccess: () => import('./feedback/feedbackSuccess.vue'),
  feedbackRecord: () => import('./feedback/feedbackRecord.vue'),
  iNeedFeedbackDetail: () => import('./feedback/iNeedFeedbackDetail.vue'),
  updatePassword: () => import('./updatePassword.vue'),

  userCenter_content: () => import('./older/userCenter_content.vue'),
  editBaseInfo: () => import('./older/editBaseInfo.vue'),
  bindingPhone: () => import('./older/bindingPhone.vue'),
  updateVersion: () => import('./older/updateVersion.vue'),
  olderAboutVersion: () => import('./older/olderAboutVersion.vue'),

  quesFeedback: () => import('./older/questions/quesFeedback.vue'),
  feedbackDetails: () => import('./older/questions/feedbackDetails.vue'),
  quesSubmit: () => import('./older/questions/quesSubmit.vue'),

  helpAndFeedback: () => import('./older/help/helpAndFeedback.vue'),
  moreProblems: () => import('./older/help/moreProblems.vue'),
  olderFeedback: () => import('./feedback/iNeedFeedback.vue'),
  olderProblemDetail: () => import('./older/help/olderProblemDetail.vue'),
  problemIdentification: () => import('./older/help/olderProblemDetail.vue'),
  problemsCheck: () => import('./older/help/problemsCheck.vue'),
  feedbackDetail: () => import('./older/help/feedbackDetail.vue'),
} satisfies Pages
