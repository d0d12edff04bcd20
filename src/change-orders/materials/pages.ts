import type { Pages } from '@/platform/window/pages'

export default {
  armourForWoodList: () => import('./armourForWoodList.vue'),
  armourForWoodConf: () => import('./armourForWoodConf.vue'),
  armourForWoodFallBack: () => import('./armourForWoodFallBack.vue'),
  armourWoodConfirmList: () => import('./armourWoodConfirmList.vue'),
  armourWoodConfirmConf: () => import('./armourWoodConfirmConf.vue'),
  armourWoodConfirmConfNew: () => import('./armourWoodConfirmConfNew.vue'),
  supplyRecords: () => import('./supplyRecords.vue'),
} satisfies Pages
