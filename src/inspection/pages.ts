import type { Pages } from '@/platform/pages'

const nodeInspectionCheck = () => import('./nodeInspectionCheck.vue')

const submissionList = () => import('./lists/submissionList.vue')
const submission = () => import('./lists/submission.vue')
const seriousness = () => import('./lists/seriousness.vue')

export default {
  nodeInspection: () => import('./nodeInspection.vue'),
  nodeInspectionCheck,
  nodeInspectionCheckMes: nodeInspectionCheck,
  nodeInspectionReCheck: nodeInspectionCheck,
  nodeInspectionCheckDetail: () => import('./nodeInspectionCheckDetail.vue'),
  nodeHistoryInfo: () => import('./nodeHistoryInfo.vue'),
  waitingNodeList: () => import('./waitingNodeList.vue'),
  chooseJLManage: { load: () => import('./chooseJLManage.vue'), serves: true },

  nodeSelfCheck: () => import('./lists/nodeSelfCheck.vue'),
  entering: () => import('./lists/entering.vue'),
  backLogListToEntering: () => import('./lists/backLogListToEntering.vue'),
  getNodeDetailSubmit2: () => import('./lists/getNodeDetailSubmit2.vue'),
  failNodeTonodeInspection: () => import('./lists/failNodeTonodeInspection.vue'),

  getNodeList: submissionList,
  getNodeListJia: submissionList,
  getNodeListSubmit: submissionList,
  getNodeDetail: submission,
  getNodeDetailSubmit: submission,
  getNodeDetailSubmitJia: submission,

  // What no window opens.
  getNodeListCheck: submissionList,
  getNodeListSubmitJly: submissionList,
  getNodeListLocal: () => import('./lists/getNodeListLocal.vue'),
  getNodeDetailSubmitMes: submission,
  getNodeDetailPopPage: { load: seriousness, over: true },
  getNodeDetailPopPageSubmit: { load: seriousness, over: true },
} satisfies Pages
