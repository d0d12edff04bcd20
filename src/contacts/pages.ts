import type { Pages } from '@/platform/pages'

export default {
  moment: { load: () => import('@/components/notAvailable.vue'), root: true, keep: true },
  phoneList: { load: () => import('@/components/notAvailable.vue'), root: true, keep: true },
} satisfies Pages
