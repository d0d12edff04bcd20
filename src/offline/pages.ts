import type { Pages } from '@/platform/window/pages'

export default {
  dataDownload: () => import('./dataDownload.vue'),
  myProjectList: () => import('./myProjectList.vue'),
  projectPicSynchronous: () => import('./projectPicSynchronous.vue'),

  databasesync: () => import('./older/databasesync.vue'),
  dataSynchronous: () => import('./older/dataSynchronous.vue'),
  projectSynchronous: () => import('./older/projectSynchronous.vue'),
  olderProjectPicSynchronous: () => import('./older/olderProjectPicSynchronous.vue'),
  olderSelectProject: () => import('./older/olderSelectProject.vue'),
} satisfies Pages
