// Keys through which a window hands values on may already hold something else, such as the place of the next new problem.
// Whoever borrows them gives them back:
//
//   const giveBack = rememberKeys('roomId', 'roomdesc')
//   await win.ask('selectLocation').finally(() => giveBack(isChosen))
//
// When the phone ends the app in between, the next start gives them back.

import type { RecordKey, TextKey } from '@/contract/store'
import { getRecord, getText, isStored, read, removeKeys, setRecord, setText } from './store'
import { storedKeys } from './storeJournal'

type Key = TextKey | RecordKey

interface Borrowing {
  /** Whose values they are, and in which project. */
  account: string
  project: string
  /** What the keys held before; null: nothing. */
  former: [key: Key, text: string | null][]
  /** What the first of them has held since. */
  lent?: string | null
}

/** For each tab, in the order in which they began. */
type Note = `borrowedKeys_${string}`

declare module '@/contract/store' {
  interface StoredRecords {
    [note: Note]: Borrowing[]
  }
}

let borrowings: Borrowing[] = []

/**
 * Remembers what keys hold; calling the result puts it back, unless it is told that what they hold by then was chosen, and
 * stays. Whatever was borrowed of them since ends with it.
 * @param keys belong together: where somebody else has written the first one since, the next start leaves them all
 */
export function rememberKeys(...keys: Key[]): (stays?: boolean) => void {
  const former = keys.map((key): [Key, string | null] => [key, read(key)])
  const borrowing: Borrowing = { account: account(), project: getText('currentProId'), former }
  borrowings.push(borrowing)
  queueMicrotask(writeDown)
  return (stays = false) => {
    if (!borrowings.includes(borrowing) || !isAtHome(borrowing)) return
    const since = borrowings.slice(borrowings.indexOf(borrowing))
    const ended = since.filter(other => other.former.some(([key]) => keys.includes(key)))
    borrowings = borrowings.filter(other => !ended.includes(other))
    if (!stays) ended.toReversed().forEach(putBack)
    queueMicrotask(writeDown)
  }
}

function putBack({ former }: Borrowing): void {
  for (const [key, text] of former) {
    if (text === null) removeKeys(key)
    else setText(key as TextKey, text)
  }
}

/** Neither another person nor another project must find what was there before. */
function isAtHome({ account: owner, project }: Borrowing): boolean {
  return owner === account() && project === getText('currentProId')
}

/** Whoever has been logged out by force comes back to what was theirs. */
function account(): string {
  return getRecord('userInfo')?.account ?? getText('lastUserName')
}

// --- When the phone ends the app -----------------------------------------------------------------------------------------

/** Runs after the code that borrows keys, and has written by then what it needs them for. */
function writeDown(): void {
  for (const borrowing of borrowings) if (borrowing.lent === undefined) borrowing.lent = read(borrowing.former[0]![0])
  try {
    if (borrowings.length > 0) setRecord(noteOfTab(), borrowings)
    else if (isStored(noteOfTab())) removeKeys(noteOfTab())
  } catch (error) {
    console.warn('Borrowed keys could not be written down', error)
  }
}

/** The name of a tab outlives a reload, and ends with the tab. */
function noteOfTab(): Note {
  const name = sessionStorage.getItem('tab') ?? String(Math.random())
  sessionStorage.setItem('tab', name)
  return `borrowedKeys_${name}`
}

/** At the start, before anything reads the store. What another open tab has borrowed is in use. */
export async function putBackBorrowed(): Promise<void> {
  try {
    const notes = storedKeys().filter((key): key is Note => key.startsWith('borrowedKeys_'))
    if (notes.length === 0) return
    // Each open tab holds some lock, and so may this one, as it was before a reload.
    const { held = [] } = (await navigator.locks?.query()) ?? {}
    for (const note of notes) {
      if (held.length > 0 && note !== noteOfTab()) continue
      const ended = getRecord(note) ?? []
      removeKeys(note)
      for (const borrowing of ended.toReversed()) if (isStillLent(borrowing)) putBack(borrowing)
    }
  } catch (error) {
    console.warn('Borrowed keys could not be put back', error)
  }
}

function isStillLent(borrowing: Borrowing): boolean {
  return isAtHome(borrowing) && read(borrowing.former[0]![0]) === borrowing.lent
}
