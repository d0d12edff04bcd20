// What a form has kept of the work that was entered into it, from the first letter to the moment when it is safe elsewhere.

import type { KeptFormKey } from '@/contract/queues'
import { getRecord, removeKeys, setRecord } from '@/platform/store'
import { uuid } from '../values/uuid'

/** What is known of a form beside its fields. */
interface FormState {
  /** Under which what is in it now is kept; nothing for a form that keeps nothing. */
  kept?: { key: KeptFormKey; id: string }
  /** A digest of what it was opened with. */
  opened: string
}

const states = new WeakMap<object, FormState>()

export function stateOf(form: object): FormState {
  const state = states.get(form) ?? { opened: '' }
  states.set(form, state)
  return state
}

/** @returns false where the store is full: that only costs the fields after the app was ended */
export function keep(form: object, fields: object, isWritten?: boolean): boolean {
  const { kept, opened } = stateOf(form)
  try {
    setRecord(kept!.key, { id: kept!.id, opened, fields, isWritten })
    return true
  } catch (error) {
    console.warn('A form could not be kept', error)
    return false
  }
}

/** Notes with the fields what came of them after the user had left the form. */
export function keepBeside(form: object, fields: object): void {
  const { kept } = stateOf(form)
  if (isKept(kept)) keep(form, { ...getRecord(kept!.key)?.fields, ...fields })
}

const beingWritten = new Set<string>()

/** It is being written down, which may take a while: the next form of the kind begins without it. */
export function isBeingWritten(id?: string): boolean {
  return id !== undefined && beingWritten.has(id)
}

/** All that the form holds stands in rows once this is through; what is entered next is another piece of work. */
export async function whileWritten<T>(form: object, writing: Promise<T>): Promise<T> {
  const { kept } = stateOf(form)
  if (!kept) return writing
  const { key, id } = kept
  beingWritten.add(id)
  try {
    const written = await writing
    if ((getRecord(key)?.id ?? id) === id) keep(form, {}, true)
    kept.id = uuid(16)
    return written
  } finally {
    beingWritten.delete(id)
  }
}

export function isKept(kept: FormState['kept']): boolean {
  return kept !== undefined && getRecord(kept.key)?.id === kept.id
}

/** Its work is done with. The next form of the kind may have begun by then, and keeps what it has. */
export function forgetKept(kept: FormState['kept']): void {
  if (isKept(kept)) removeKeys(kept!.key)
}
