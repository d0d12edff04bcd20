import type { Pages } from '@/platform/window/pages'

export default {
  changeOrderList: () => import('./changeOrderList.vue'),
  instructionManagement: () => import('./instructionManagement.vue'),
  instructionSheetDetail: () => import('./instructionSheetDetail.vue'),
  visaenClosure: () => import('./visaenClosure.vue'),
  approvalDescription: () => import('./approvalDescription.vue'),
  visaHistoricalRecords: () => import('./visaHistoricalRecords.vue'),
  changeOrderConf: () => import('./changeOrderConf.vue'),
  standard_rule: () => import('./standard_rule.vue'),
  statisticalTable: () => import('./statisticalTable.vue'),
  InstructionsTheOriginator: () => import('./InstructionsTheOriginator.vue'),
  engineeringAccessories: () => import('./engineeringAccessories.vue'),

  // The older ones. Notifications open them under a second name, only to show.
  changeOrderConf2: () => import('./changeOrderConf.vue'),
  fallback: () => import('./fallback.vue'),
  finishOrderList: () => import('./finishOrderList.vue'),
  instructionOrderConf: () => import('./instructionOrderConf.vue'),
  instructionOrderConf2: () => import('./instructionOrderConf.vue'),
  fallback2: () => import('./fallback2.vue'),
  instructionOrderList: () => import('./instructionOrderList.vue'),
  instructionOrderInfo: () => import('./instructionOrderInfo.vue'),
  instructionOrderInfo2: () => import('./instructionOrderInfo.vue'),
  serchUserManage: () => import('./serchUserManage.vue'),
} satisfies Pages
