import type { Pages } from '@/platform/pages'

export default {
  projectProgress: () => import('./projectProgress.vue'),
  projectStaging: { load: () => import('./projectStaging.vue'), serves: true },
} satisfies Pages
