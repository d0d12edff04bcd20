import type { Pages } from '@/platform/window/pages'

const nodeInspectionCheck = () => import('./nodeInspectionCheck.vue')

export default {
  nodeInspection: () => import('./nodeInspection.vue'),
  nodeInspectionCheck,
  nodeInspectionCheckMes: nodeInspectionCheck,
  nodeInspectionReCheck: nodeInspectionCheck,
  nodeInspectionCheckDetail: () => import('./nodeInspectionCheckDetail.vue'),
  failNodeTonodeInspection: () => import('./failNodeTonodeInspection.vue'),
  nodeHistoryInfo: () => import('./nodeHistoryInfo.vue'),
  waitingNodeList: () => import('./waitingNodeList.vue'),
  chooseJLManage: { load: () => import('./chooseJLManage.vue'), serves: true },
} satisfies Pages
