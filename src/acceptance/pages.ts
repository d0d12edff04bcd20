import type { Pages } from '@/platform/window/pages'

export default {
  acceptanceDetail: () => import('./acceptanceDetail.vue'),
  historicalRecord: () => import('./historicalRecord.vue'),
  nodeManagement: () => import('./nodeManagement.vue'),
  pendingList: () => import('./pendingList.vue'),
  quoteAcceptance: () => import('./quoteAcceptance.vue'),
  quoteAgain: () => import('./quoteAgain.vue'),
  receiver: () => import('./receiver.vue'),
  samplingInspection: () => import('./samplingInspection.vue'),
  supervisorAcceptance: () => import('./supervisorAcceptance.vue'),
} satisfies Pages
