import type { Pages } from '@/platform/pages'

const nodeInspectionCheck = () => import('./nodeInspectionCheck.vue')

const submissionList = () => import('./lists/submissionList.vue')
const submission = () => import('./lists/submission.vue')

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
  getNodeDetailSubmitMes: submission,
} satisfies Pages
