import type { Pages } from '@/platform/pages'

export default {
  issueType: () => import('./issueType.vue'),
  selectLocation: () => import('./selectLocation.vue'),
  selectPerson: () => import('./selectPerson.vue'),
} satisfies Pages
