import type { Pages } from '@/platform/pages'

export default {
  todoList: { load: () => import('./todoList.vue'), root: true, keep: true },
  workbench: { load: () => import('./workbench.vue'), root: true, keep: true },
} satisfies Pages
