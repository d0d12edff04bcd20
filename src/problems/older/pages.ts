import type { Pages } from '@/platform/pages'

const problemList = () => import('./problemList.vue')

export default {
  quesCorrectList: problemList,
  quesVerifyList: problemList,
  quesAllList: problemList,
  simuAcceptance: problemList,

  simuRoom: { load: () => import('./simuRoom.vue'), serves: true },
  simuPile2: { load: () => import('./simuPile2.vue'), serves: true },

  approveDelayList: () => import('./approveDelayList.vue'),
  approveDelayOperate: () => import('./approveDelayOperate.vue'),
} satisfies Pages
