import type { Pages } from '@/platform/pages'

export default {
  changeOrderList: () => import('./changeOrderList.vue'),
  instructionManagement: () => import('./instructionManagement.vue'),
  instructionSheetDetail: () => import('./instructionSheetDetail.vue'),
  visaenClosure: () => import('./visaenClosure.vue'),
  approvalDescription: () => import('./approvalDescription.vue'),
  visaHistoricalRecords: () => import('./visaHistoricalRecords.vue'),
  changeOrderConf: () => import('./changeOrderConf.vue'),
  fallback: () => import('./fallback.vue'),
  standard_rule: () => import('./standard_rule.vue'),
  statisticalTable: () => import('./statisticalTable.vue'),
  InstructionsTheOriginator: () => import('./InstructionsTheOriginator.vue'),
  engineeringAccessories: () => import('./engineeringAccessories.vue'),
} satisfies Pages
