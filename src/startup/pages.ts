import type { Pages } from '@/platform/pages'

export default {
  startPage: { load: () => import('./startPage.vue'), root: true, serves: true },
  login: { load: () => import('./login.vue'), root: true },
  bombBox: { load: () => import('./bombBox.vue'), root: true, serves: true, over: true },
  outerLink: () => import('./outerLink.vue'),

  personalCenter: { load: () => import('./personalCenter.vue'), root: true, keep: true },
  personalInformation: () => import('./personalInformation.vue'),
  myRelease: () => import('./myRelease.vue'),
  systemLanguage: () => import('./systemLanguage.vue'),
  setUp: () => import('./setUp.vue'),
  aboutKestrin: () => import('./aboutKestrin.vue'),
  aboutVersion: () => import('./aboutVersion.vue'),
  updateRecord: () => import('./updateRecord.vue'),
} satisfies Pages
