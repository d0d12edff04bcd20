import type { Pages } from '@/platform/window/pages'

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

  olderIndex: { load: () => import('./older/olderIndex.vue'), root: true },
  olderLogin: { load: () => import('./older/olderLogin.vue'), root: true, withoutLogin: true },
  index: { load: () => import('./older/index.vue'), root: true },
} satisfies Pages
