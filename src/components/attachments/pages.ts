import type { Pages } from '@/platform/pages'

export default { documentReader: () => import('./documentReader.vue') } satisfies Pages
