import type { Pages } from '@/platform/window/pages'

export default {
  information_conent: () => import('./information_conent.vue'),
  keldoStandard: () => import('./keldoStandard.vue'),
  project_info: () => import('./project_info.vue'),
  projectInfo_detail: () => import('./projectInfo_detail.vue'),

  // What no window opens.
  information_content: () => import('./information_conent.vue'),
  fileInfo_content: () => import('./fileInfo_content.vue'),
  keldoStandard2: () => import('./keldoStandard.vue'),
  detail2_content: () => import('./detail2_content.vue'),
  searchData: () => import('./searchData.vue'),
} satisfies Pages
