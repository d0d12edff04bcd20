import type { Pages } from '@/platform/pages'

const nodeInspectionCheck = () => import('./nodeInspectionCheck.vue')

export default {
  nodeInspection: () => import('./nodeInspection.vue'),
  nodeInspectionCheck,
  nodeInspectionCheckMes: nodeInspectionCheck,
  nodeInspectionReCheck: nodeInspectionCheck,
} satisfies Pages
