import type { Pages } from '@/platform/window/pages'

const releasePicture = () => import('./releasePicture.vue')

export default {
  annotatePhoto: { load: () => import('./annotatePhoto.vue'), serves: true },
  cropPhoto: { load: () => import('./cropPhoto.vue'), serves: true },
  imageBrowser: { load: () => import('./imageBrowser.vue'), serves: true },
  releasePicture: { load: releasePicture, serves: true },
  messagePictureDetail: { load: releasePicture, serves: true },
} satisfies Pages
