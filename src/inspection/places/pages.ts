import type { Pages } from '@/platform/window/pages'

const placePicker = () => import('./placePicker.vue')
const pileSearch = () => import('./pileSearch.vue')

export default {
  'nodeInspection/searchRoom': placePicker,
  'nodeInspection/searchRoom2': placePicker,
  'nodeInspection/searchStorey': placePicker,
  'nodeInspection/searchStorey2': placePicker,
  'nodeInspection/searchFace': placePicker,
  'nodeInspection/searchFace2': placePicker,
  'nodeInspection/searchFloor': placePicker,
  'nodeInspection/searchFloor2': placePicker,
  'nodeInspection/searchStage': placePicker,
  'nodeInspection/searchStage2': placePicker,
  'nodeInspection/searchPile': pileSearch,
  'nodeInspection/searchPile2': pileSearch,
} satisfies Pages
