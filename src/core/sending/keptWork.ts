// What a window holds to be sent is a piece of work with a name of its own, given when the window opens afresh. The name
// stands with what the forms of the window have kept, in the rows in which it waits, and with what is on its way:
//
//   keptForm_<account>/<project>/<window>/<what the form is about>/<name>
//
// The same name is the same work, however it has changed. Another name is other work, however it reads.

import type { KeptForm, KeptFormKey, Work } from '@/contract/queues'
import { frontWindow } from '@/platform/stack'
import { getRecord, removeKeys, setRecord, setText, storedKeys } from '@/platform/store'
import { uuid } from '../values/uuid'
import type { AppWindow } from '../window/AppWindow'

const works = new WeakMap<AppWindow, Work>()

export function workOf(window: AppWindow): Work {
  return works.get(window) ?? beginWork(window, { name: window.handOffText('openedWork') || uuid(16) })
}

export function beginWork(window: AppWindow, work: Work = { name: uuid(16) }): Work {
  works.set(window, work)
  return work
}

/** Opens what waits in a row: its window goes on with that very work, also after a restart. */
export function openWork(name: string | undefined, open: () => void): void {
  setText('openedWork', name)
  open()
  frontWindow()?.handOffText('openedWork')
  removeKeys('openedWork')
}

/** The names of what is being written down or sent: no other form goes on with it. */
export const onTheirWay = new Set<string>()

// --- What forms have kept ------------------------------------------------------------------------------------------------

/**
 * What was entered into the same form, or else that it waits in rows, which is told once. What was entered into one that was
 * opened with something else is outdated.
 */
export function findKept(place: string, opened: string): KeptForm | undefined {
  const names = storedKeys()
    .filter(key => key.startsWith(place))
    .map(key => key.slice(place.length))
  let waiting: KeptForm | undefined
  for (const name of names.filter(name => !name.includes('/') && !onTheirWay.has(name))) {
    const key = keyOf(place, name)
    const kept = getRecord(key)
    const isSame = kept?.work && kept.opened === opened
    if (isSame && kept.work.state !== 'written') return kept
    if (isSame) waiting = kept
    removeKeys(key)
  }
  return waiting
}

/** @returns false where the store is full: that only costs the fields after the app was ended */
export function keep(place: string, kept: KeptForm): boolean {
  const key = keyOf(place, kept.work.name)
  if (Object.keys(kept.fields).length > 0) return write(key, kept)
  removeKeys(key)
  return true
}

function write(key: KeptFormKey, kept: KeptForm): boolean {
  try {
    setRecord(key, kept)
    return true
  } catch (error) {
    console.warn('A form could not be kept', error)
    return false
  }
}

function keyOf(place: string, name: string): KeptFormKey {
  return `${place}${name}` as KeptFormKey
}

function keptOf(name: string): KeptFormKey[] {
  return storedKeys().filter(key => key.startsWith('keptForm_') && key.endsWith(`/${name}`)) as KeptFormKey[]
}

export function isKept({ name }: Work): boolean {
  return keptOf(name).length > 0
}

/** Notes something of the work, also beside what its forms have kept. */
export function noteWork(work: Work, notes: Partial<Work>): void {
  Object.assign(work, notes)
  for (const key of keptOf(work.name)) {
    const kept = getRecord(key)!
    write(key, { ...kept, work, fields: work.state === 'written' ? {} : kept.fields })
  }
}

/** It is safe elsewhere, or given up. */
export function forgetKept(name = ''): void {
  removeKeys(...keptOf(name))
}
