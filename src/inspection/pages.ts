import type { Pages } from '@/platform/pages'

export default {} satisfies Pages
