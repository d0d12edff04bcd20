import type { Pages } from '@/platform/window/pages'

export default { documentReader: () => import('./documentReader.vue') } satisfies Pages
