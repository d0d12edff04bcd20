// What the store has missed is put back before the app loads, since some of its files read the store at once. This begins
// while the page and the app are still being read, and so costs the start next to nothing.

import { putBackBorrowed } from './platform/borrowedKeys'
import { leaveFormerEntries } from './platform/window/history'
import { putBackMissed } from './platform/storeJournal'

const pageIsRead = new Promise<unknown>(resolve => {
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', resolve)
  else resolve(undefined)
})

void Promise.all([putBackMissed().then(putBackBorrowed), leaveFormerEntries(), pageIsRead]).then(() => import('./main'))
