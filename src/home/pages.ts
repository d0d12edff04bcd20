import type { Pages } from '@/platform/window/pages'

export default {
  todoList: { load: () => import('./todoList.vue'), root: true, keep: true },
  workbench: { load: () => import('./workbench.vue'), root: true, keep: true },

  works_content: () => import('./older/works_content.vue'),
  moduleList: () => import('./older/moduleList.vue'),
  backlogList: () => import('./older/backlogList.vue'),
} satisfies Pages
