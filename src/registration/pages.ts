import type { Pages } from '@/platform/pages'

export default {
  register: { load: () => import('@/components/notAvailable.vue'), withoutLogin: true },
  passwordRetrieval: { load: () => import('@/components/notAvailable.vue'), withoutLogin: true },
} satisfies Pages
