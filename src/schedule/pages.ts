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
  specificProgress_one: () => import('./specificProgress_one.vue'),
  specificProgress_position: () => import('./specificProgress_position.vue'),
  specificProgress_three: () => import('./specificProgress_three.vue'),
  specificProgress_two: () => import('./specificProgress_two.vue'),
  specificProgress_twojumpThree: () => import('./specificProgress_twojumpThree.vue'),
  subjectSelection: { load: () => import('./subjectSelection.vue'), serves: true },

  vividProgress_one: () => import('./vividProgress_one.vue'),
  vividProgress_two: () => import('./vividProgress_two.vue'),
  vividProgress_position: () => import('./vividProgress_position.vue'),
  procedureSpeed: () => import('./procedureSpeed.vue'),
  imageProgress: () => import('./imageProgress.vue'),
  progressTwo: () => import('./progressTwo.vue'),

  specificProgress_acceptanceObject: () => import('./specificProgress_acceptanceObject.vue'),
} satisfies Pages
