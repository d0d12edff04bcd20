// What a window holds to be sent is a piece of work with a name of its own, given when the window opens afresh. The name
// stands with what the forms of the window have kept, in the rows in which it waits, and with what is on its way:
//
//   keptForm_<account>/<project>/<window>/<what the form is about>/<name>
//
// The same name is the same work, however it has changed. Another name is other work, however it reads.

import type { KeptForm, KeptFormKey, Work } from '@/contract/queues'
import { getRecord, removeKeys, setRecord, storedKeys } from '@/platform/store'

/** The names of what is being written down or sent: no other form goes on with it. */
export const onTheirWay = new Set<string>()

// --- What forms have kept ------------------------------------------------------------------------------------------------

const month = 30 * 86_400_000

/**
 * What was entered last into the same form, or else, without fields, that it waits in rows: that is told once. What was entered
 * into one that was opened with something else is outdated, and so is what nobody has come back to for a month.
 */
export function findKept(place: KeptFormKey, opened: string): KeptForm | undefined {
  removeOutdated()
  let waiting: KeptForm | undefined
  for (const key of keptKeys().toSorted().toReversed()) {
    const name = nameOf(key)
    if (key !== `${place}/${name}` || onTheirWay.has(name)) continue
    const kept = getRecord(key)
    const isSame = kept?.opened === opened
    if (isSame && Object.keys(kept.fields).length > 0) return kept
    if (isSame) waiting = kept
    removeKeys(key)
  }
  return waiting
}

/** The first versions of the app have kept forms in another way. */
function removeOutdated(): void {
  const isOutdated = (kept?: KeptForm) => !kept?.fields || kept.at < Date.now() - month
  removeKeys(...keptKeys().filter(key => isOutdated(getRecord(key))))
}

/** @returns false where the store is full: that only costs the fields after the app was ended */
export function keep(place: KeptFormKey, kept: Omit<KeptForm, 'at'>): boolean {
  const key: KeptFormKey = `${place}/${kept.work.name}`
  if (Object.keys(kept.fields).length > 0) return write(key, kept)
  removeKeys(key)
  return true
}

function write(key: KeptFormKey, kept: Omit<KeptForm, 'at'>): boolean {
  try {
    setRecord(key, { ...kept, at: Date.now() })
    return true
  } catch (error) {
    console.warn('A form could not be kept', error)
    return false
  }
}

/** Notes something of the work, also beside what its forms have kept, or in place of it. */
export function noteWork(work: Work, notes: Partial<Work>, fields?: object): void {
  Object.assign(work, notes)
  for (const key of keysOf(work.name)) write(key, { ...getRecord(key)!, work, ...(fields && { fields }) })
}

/** Whether the user's work was on its way as the phone ended the app, and waits in its list since: that is told once. */
export function findInterrupted(): boolean {
  removeOutdated()
  const own = `keptForm_${getRecord('userInfo')?.account}/`
  const waiting = keptKeys().filter(key => key.startsWith(own) && Object.keys(getRecord(key)!.fields).length === 0)
  removeKeys(...waiting)
  return waiting.length > 0
}

export function isKept({ name }: Work): boolean {
  return keysOf(name).length > 0
}

/** What to tell whoever leaves it: nobody can look for what got no answer, unless it says what went out. */
export function howItIsKept({ unanswered }: Work): 'mayHaveArrived' | 'keptInForm' {
  return unanswered && !unanswered.sent ? 'mayHaveArrived' : 'keptInForm'
}

/** It is safe elsewhere, or given up. */
export function forgetKept(name: string): void {
  removeKeys(...keysOf(name))
}

function keysOf(name: string): KeptFormKey[] {
  return keptKeys().filter(key => nameOf(key) === name)
}

function keptKeys(): KeptFormKey[] {
  return storedKeys().filter((key): key is KeptFormKey => key.startsWith('keptForm_'))
}

function nameOf(key: KeptFormKey): string {
  return key.slice(key.lastIndexOf('/') + 1)
}
