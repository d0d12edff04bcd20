import type { Pages } from '@/platform/pages'

export default {
  claimForm_list: () => import('./claimForm_list.vue'),
  claimForm_detail: () => import('./claimForm_detail.vue'),
  controlPointNotification: () => import('./controlPointNotification.vue'),
  controlPointNotificationDetail: () => import('./controlPointNotificationDetail.vue'),
} satisfies Pages
