import type { Pages } from '@/platform/pages'

export default { engineeringAccessories: () => import('./engineeringAccessories.vue') } satisfies Pages
