// Only one tab can have the database open, and a lock says which. The user can carry on in another one: the tab that had
// it finishes what it is writing, lets go of the files and writes no more.

import { shallowRef } from 'vue'

const name = 'kestrin-database'
/** A page that is being left lets go of the lock sooner than this. */
const moment = 1000
/** A tab that doesn't let go by then is asleep. */
const patience = 5000

/** `elsewhere`: another tab has the database; `taken`: another tab has taken it from this one. */
export const databaseTab = shallowRef<'waiting' | 'here' | 'elsewhere' | 'taken'>('waiting')

let otherTabs: BroadcastChannel | undefined
let closeFiles: () => Promise<void>
let letGo = () => {}
let isHere = () => {}
const here = new Promise<void>(resolve => (isHere = resolve))

/**
 * Waits until this tab may open the database.
 * @param close lets go of the files, when another tab takes them over
 */
export function holdDatabase(close: () => Promise<void>): Promise<void> {
  // Where pages know no locks, only the files can tell.
  if (!navigator.locks) return Promise.resolve()
  if (otherTabs) return here
  closeFiles = close
  otherTabs = new BroadcastChannel(name)
  otherTabs.onmessage = () => databaseTab.value === 'here' && void release()
  requestLock()
  if (sessionStorage.getItem(name)) takeOver()
  sessionStorage.removeItem(name)
  setTimeout(() => databaseTab.value === 'waiting' && (databaseTab.value = 'elsewhere'), moment)
  return here
}

/** The user carries on in this tab. */
export function takeOver(): void {
  if (databaseTab.value === 'taken') {
    // What this tab shows may be out of date, so it starts again.
    sessionStorage.setItem(name, 'takeOver')
    return location.reload()
  }
  otherTabs?.postMessage('release')
  setTimeout(() => databaseTab.value === 'elsewhere' && requestLock({ steal: true }), patience)
}

function requestLock(options: LockOptions = {}): void {
  const hold = () => {
    if (databaseTab.value === 'here' || databaseTab.value === 'taken') return
    databaseTab.value = 'here'
    isHere()
    return new Promise<void>(end => (letGo = end))
  }
  navigator.locks.request(name, options, hold).catch(release)
}

async function release(): Promise<void> {
  databaseTab.value = 'taken'
  await closeFiles()
  letGo()
}
