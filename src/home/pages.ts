import type { Pages } from '@/platform/pages'

export default {
  todoList: { load: () => import('@/components/notAvailable.vue'), root: true, keep: true },
  workbench: { load: () => import('@/components/notAvailable.vue'), root: true, keep: true },
} satisfies Pages
