import type { Pages } from '@/platform/window/pages'

export default {
  noticeList: () => import('./noticeList.vue'),
  myNews: () => import('./myNews.vue'),
  projectNoticeDetail: () => import('./projectNoticeDetail.vue'),
  responsibilityAuthorityNotice: () => import('./responsibilityAuthorityNotice.vue'),
  claimForm_list: () => import('./claimForm_list.vue'),
  claimForm_detail: () => import('./claimForm_detail.vue'),
  controlPointNotification: () => import('./controlPointNotification.vue'),
  controlPointNotificationDetail: () => import('./controlPointNotificationDetail.vue'),

  notificationList: () => import('./older/notificationList.vue'),
  messages: () => import('./older/messages.vue'),
  messageList: () => import('./older/messageList.vue'),
  messageDetail: () => import('./older/messageDetail.vue'),
  messageSend: () => import('./older/messageSend.vue'),
  messageSendRange: { load: () => import('./older/messageSendRange.vue'), serves: true },
  systemNotificationDetail: () => import('./older/systemNotificationDetail.vue'),
  noticeRelease: () => import('./older/noticeRelease.vue'),
} satisfies Pages
