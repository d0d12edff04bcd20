// The key-value store that outlives the app's runs: the page's own web storage, typed by `contract/store`. What is written
// here is there at the next start, also when the phone dies.

import { serverCopies, type RecordKey, type StoredRecords, type StoredTexts, type TextKey } from '@/contract/store'
import { inOwnProject, shownProject } from './window/projectView'
import { noteChange, storedKeys } from './storeJournal'

export { rememberKeys } from './borrowedKeys'
export { storedKeys }

/** What a full store didn't take, as long as the app runs: windows still hand each other what they work with. */
const unstored = new Map<string, string>()

export function read(key: string): string | null {
  const texts = shownProject()?.texts
  if (texts && key in texts) return texts[key]!
  return unstored.get(key) ?? localStorage.getItem(key)
}

/** The stored text, or the empty text. */
export function getText(key: TextKey): string {
  return read(key) ?? ''
}

/** Whether anything is stored there, were it the empty text. */
export function isStored(key: TextKey | RecordKey): boolean {
  return read(key) !== null
}

/** @param text nothing, as where a reply lacks it, is the empty text */
export function setText<K extends TextKey>(key: K, text: StoredTexts[K] | undefined): void {
  try {
    write(key, text ?? '')
  } catch (error) {
    console.warn(`The store has no room for ${key}`, error)
    // Or the next start would go on with what stood there before.
    remove(key)
    unstored.set(key, text ?? '')
  }
}

/** The stored record, or nothing when there is none or it can't be read. */
export function getRecord<K extends RecordKey>(key: K): StoredRecords[K] | undefined {
  const text = read(key)
  if (!text) return undefined
  try {
    const record = (JSON.parse(text) as StoredRecords[K] | null) ?? undefined
    return record && key === 'userInfo' ? { ...record, ...shownProject()?.role } : record
  } catch {
    return undefined
  }
}

/** Throws when the store is full. */
export function setRecord<K extends RecordKey>(key: K, record: StoredRecords[K]): void {
  write(key, JSON.stringify(record))
}

/** Reads a shared record afresh and writes back only the given fields. */
export function changeRecord<K extends RecordKey>(key: K, fields: Partial<StoredRecords[K]>): void {
  inOwnProject(() => {
    const record = getRecord(key)
    if (record) setRecord(key, { ...record, ...fields })
  })
}

export function removeKeys(...keys: (TextKey | RecordKey)[]): void {
  for (const key of keys) remove(key)
}

export function emptyStore(): void {
  for (const key of storedKeys()) remove(key)
}

function write(key: string, text: string): void {
  const texts = shownProject()?.texts
  if (texts && key in texts) return void (texts[key] = text)
  try {
    localStorage.setItem(key, text)
  } catch (error) {
    const copies = storedKeys().filter(other => other !== key && serverCopies.test(other))
    if (copies.length === 0) throw error
    for (const copy of copies) remove(copy)
    localStorage.setItem(key, text)
  }
  unstored.delete(key)
  noteChange(key)
}

function remove(key: string): void {
  const texts = shownProject()?.texts
  if (texts && key in texts) return void (texts[key] = null)
  unstored.delete(key)
  localStorage.removeItem(key)
  noteChange(key)
}
