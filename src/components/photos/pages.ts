import type { Pages } from '@/platform/pages'

export default {
  annotatePhoto: { load: () => import('./annotatePhoto.vue'), serves: true },
  cropPhoto: { load: () => import('./cropPhoto.vue'), serves: true },
  imageBrowser: { load: () => import('./imageBrowser.vue'), serves: true },
  releasePicture: { load: () => import('./releasePicture.vue'), serves: true },
} satisfies Pages
