import type { Pages } from '@/platform/pages'

export default {
  register: { load: () => import('./register.vue'), withoutLogin: true },
  registerPersonalData: () => import('./registerPersonalData.vue'),
  passwordRetrieval: { load: () => import('./passwordRetrieval.vue'), withoutLogin: true },
} satisfies Pages
