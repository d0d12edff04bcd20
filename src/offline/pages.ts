import type { Pages } from '@/platform/pages'

export default {
  dataDownload: () => import('./dataDownload.vue'),
  myProjectList: () => import('./myProjectList.vue'),
  projectPicSynchronous: () => import('./projectPicSynchronous.vue'),
} satisfies Pages
