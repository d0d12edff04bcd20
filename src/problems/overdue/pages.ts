import type { Pages } from '@/platform/window/pages'

export default {
  overdueList: () => import('./overdueList.vue'),
  selectProjectForOverDue: { load: () => import('./selectProjectForOverDue.vue'), serves: true },
} satisfies Pages
