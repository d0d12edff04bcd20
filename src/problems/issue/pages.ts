import type { Pages } from '@/platform/pages'

export default {
  selectPerson: () => import('./selectPerson.vue'),
} satisfies Pages
