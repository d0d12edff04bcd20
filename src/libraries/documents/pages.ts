import type { Pages } from '@/platform/pages'

export default {
  information_conent: () => import('./information_conent.vue'),
  keldoStandard: () => import('./keldoStandard.vue'),
  project_info: () => import('./project_info.vue'),
  projectInfo_detail: () => import('./projectInfo_detail.vue'),
} satisfies Pages
