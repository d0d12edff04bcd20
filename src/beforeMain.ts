// What the store has missed is put back before the app loads, since some of its files read the store at once. This begins
// while the page and the app are still being read, and so costs the start next to nothing.

import './platform/missingOnPhones'
import { putBackBorrowed } from './platform/borrowedKeys'
import { leaveFormerEntries } from './platform/window/history'
import { putBackMissed } from './platform/storeJournal'

const pageIsRead = new Promise<unknown>(resolve => {
  if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', resolve)
  else resolve(undefined)
})

void Promise.all([putBackMissed().then(putBackBorrowed), leaveFormerEntries(), pageIsRead])
  .then(() => import('./main'))
  .catch(startAnew)

/** A weak network has broken off a script, and nothing is on screen that could say so: all come anew once the server is there. */
function startAnew(error: unknown): void {
  console.warn('The app could not be loaded', error)
  if (!document.querySelector('.starting')) return
  // One at a time: each would break off the start that the one before has begun.
  setTimeout(async () => {
    const page = await fetch('./', { cache: 'no-store', signal: AbortSignal.timeout(30_000) }).catch(() => undefined)
    if (page?.ok) location.reload()
    else startAnew(error)
  }, 5000)
}
