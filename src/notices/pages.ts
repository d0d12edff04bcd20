import type { Pages } from '@/platform/pages'

export default {
  noticeList: () => import('./noticeList.vue'),
  myNews: () => import('./myNews.vue'),
  projectNoticeDetail: () => import('./projectNoticeDetail.vue'),
  responsibilityAuthorityNotice: () => import('./responsibilityAuthorityNotice.vue'),
  claimForm_list: () => import('./claimForm_list.vue'),
  claimForm_detail: () => import('./claimForm_detail.vue'),
  controlPointNotification: () => import('./controlPointNotification.vue'),
  controlPointNotificationDetail: () => import('./controlPointNotificationDetail.vue'),
} satisfies Pages
