import type { Pages } from '@/platform/pages'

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

  quesFeedback: () => import('./questions/quesFeedback.vue'),
  feedbackDetails: () => import('./questions/feedbackDetails.vue'),
  quesSubmit: () => import('./questions/quesSubmit.vue'),

  helpAndFeedback: () => import('./help/helpAndFeedback.vue'),
  moreProblems: () => import('./help/moreProblems.vue'),
  olderFeedback: () => import('./feedback/iNeedFeedback.vue'),
  olderProblemDetail: () => import('./help/olderProblemDetail.vue'),
  problemIdentification: () => import('./help/olderProblemDetail.vue'),
  problemsCheck: () => import('./help/problemsCheck.vue'),
  feedbackDetail: () => import('./help/feedbackDetail.vue'),
} satisfies Pages
