import type { Pages } from '@/platform/window/pages'

const problemList = () => import('./problemList.vue')
const problemDetail = () => import('./problemDetail.vue')
const problemAction = () => import('./problemAction.vue')

export default {
  quesCorrectList: problemList,
  quesVerifyList: problemList,
  quesAllList: problemList,
  simuAcceptance: problemList,

  simuRoom: { load: () => import('./simuRoom.vue'), serves: true },
  simuPile2: { load: () => import('./simuPile2.vue'), serves: true },

  quesCorrectDetail: problemDetail,
  quesCorrectDetail2_content_bak: problemDetail,
  quesCloseDetail: problemDetail,
  quesCloseDetail_content: problemDetail,
  quesVerifyDetail: problemDetail,
  quesVerifyDetail2_content_bak: problemDetail,
  quesVerifyDetail_content: problemDetail,
  quesVerifyDetail_content2: () => import('./quesVerifyDetail_content2.vue'),
  houseType: () => import('./houseType.vue'),
  ccproManage: () => import('./ccproManage.vue'),

  quesCorrectFinish: problemAction,
  quesCorrectOthers: problemAction,
  quesCorrectAbort: problemAction,
  quesCorrectDelay: problemAction,
  quesCorrectBack: problemAction,
  feedback: problemAction,
  quesBack: problemAction,

  waitingQuestion: () => import('./waitingQuestion.vue'),
  fixProManage: { load: () => import('./fixProManage.vue'), serves: true },
  proManage: { load: () => import('./fixProManage.vue'), serves: true },
  proManage2: { load: () => import('./fixProManage.vue'), serves: true },

  projectPersonel: { load: () => import('./projectPersonel.vue'), serves: true },
  ccproManage2: { load: () => import('./projectPersonel.vue'), serves: true },

  approveDelayList: () => import('./approveDelayList.vue'),
  approveDelayOperate: () => import('./approveDelayOperate.vue'),
} satisfies Pages
