import type { Pages } from '@/platform/pages'

export default {
  landmark: () => import('./landmark.vue'),
  landmarkAdd: () => import('./milestoneForm.vue'),
  landmarkDetail: () => import('./milestoneAcceptance.vue'),
  milestoneAcceptanceDetails: () => import('./milestoneAcceptance.vue'),
  milestoneDetails: () => import('./milestoneDetails.vue'),
  milestoneDetailSubmit: () => import('./milestoneForm.vue'),
  projectProgress: () => import('./projectProgress.vue'),
  projectStaging: { load: () => import('./projectStaging.vue'), serves: true },
  subjectSelection: { load: () => import('./subjectSelection.vue'), serves: true },
} satisfies Pages
