import type { Pages } from '@/platform/pages'

export default {
  login: { load: () => import('./login.vue'), root: true },
  systemLanguage: () => import('./systemLanguage.vue'),
  personalCenter: { load: () => import('@/components/notAvailable.vue'), root: true, keep: true },
} satisfies Pages
