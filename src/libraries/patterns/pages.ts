import type { Pages } from '@/platform/window/pages'

// No window opens the first one, nor any that is for adding patterns.
export default {
  patternShow: () => import('./patternShow.vue'),
  patternList: () => import('./patternList.vue'),
  serchPattern: () => import('./serchPattern.vue'),
  addPatternShow: () => import('./patternShow.vue'),
  addPatternList: () => import('./addPatternList.vue'),
  addPatternConfList: () => import('./addPatternConfList.vue'),
  addItem: () => import('./addItem.vue'),
} satisfies Pages
