import type { Pages } from '@/platform/window/pages'

export default {
  samples: () => import('./samples.vue'),
  sampleList: () => import('./sampleList.vue'),
  searchSample: () => import('./searchSample.vue'),
  confirmList: () => import('./confirmList.vue'),
  confirmHistoryList: () => import('./confirmHistoryList.vue'),
  sampleDetail: () => import('./sampleDetail.vue'),
  confirmBack: () => import('./confirmBack.vue'),
  addSample: () => import('./addSample.vue'),

  // No window opens it.
  selectProject: () => import('./selectProject.vue'),
} satisfies Pages
