import type { Pages } from '@/platform/window/pages'

const buildingShow = () => import('./buildingShow.vue')
const workProgress = () => import('./workProgress.vue')

export default {
  stagesList: () => import('./stagesList.vue'),
  buildingShow1: buildingShow,
  buildingShow2: buildingShow,
  'nodeInspection/floorImgProgress': () => import('./floorImgProgress.vue'),
  'nodeInspection/eleDetail': workProgress,
  'nodeInspection/gardenDetail': workProgress,

  // What no window opens.
  buildingShow,
  floorImgProgressCheck2: () => import('./floorImgProgressCheck2.vue'),
  'nodeInspection/processReport': () => import('./processReport.vue'),
  'nodeInspection/processReport_content': () => import('./processReport_content.vue'),
} satisfies Pages
