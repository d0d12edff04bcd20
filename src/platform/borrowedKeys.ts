// Keys through which a window hands values on may already hold something else, such as the place of the next new problem.
// Whoever borrows them gives them back:
//
//   const giveBack = rememberKeys('roomId', 'roomdesc')
//   await win.ask('selectLocation').finally(() => giveBack(isChosen))
//
// When the phone ends the app in between, the next start gives them back.

import type { UserRecord } from '@/contract/records'
import type { RecordKey, TextKey } from '@/contract/store'
import { changeRecord, getRecord, getText, isStored, removeKeys, setRecord, setText } from './store'
import { storedKeys } from './storeJournal'

type Key = TextKey | RecordKey

/** What the user record says of the current project. */
const roleFields = ['roleCode', 'roleName', 'officeCode', 'projectOfficeCode'] as const

interface Borrowing {
  /** Whose values they are, and in which project. */
  account: string
  project: string
  /** What the keys held before; null: nothing. */
  former: [key: Key, text: string | null][]
  /** Where the project itself is borrowed: the user's role there. */
  role?: Partial<UserRecord>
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
  const former = keys.map((key): [Key, string | null] => [key, localStorage.getItem(key)])
  const user = keys.includes('currentProId') && getRecord('userInfo')
  const role = user ? roleOf(user) : undefined
  const borrowing: Borrowing = { account: account(), project: getText('currentProId'), former, role }
  borrowings.push(borrowing)
  queueMicrotask(writeDown)
  return (stays = false) => {
    if (!borrowings.includes(borrowing) || !isAtHome(borrowing)) return
    const since = borrowings.slice(borrowings.indexOf(borrowing))
    // Not a visit to another project, whose window is still there: it has borrowed them for itself.
    const mayEnd = (other: Borrowing) => role !== undefined || other.role === undefined
    const ended = since.filter(other => mayEnd(other) && other.former.some(([key]) => keys.includes(key)))
    borrowings = borrowings.filter(other => !ended.includes(other))
    if (!stays) ended.toReversed().forEach(putBack)
    queueMicrotask(writeDown)
  }
}

function putBack({ former, role }: Borrowing): void {
  for (const [key, text] of former) {
    if (text === null) removeKeys(key)
    else setText(key as TextKey, text)
  }
  if (role) changeRecord('userInfo', roleOf(role))
}

/** Also of a field that is missing, so that the one of another project goes. */
function roleOf(user: Partial<UserRecord>): Partial<UserRecord> {
  return Object.fromEntries(roleFields.map(field => [field, user[field]]))
}

/** Neither another person nor another project must find what was there before, unless that brings the project back. */
function isAtHome({ account: owner, project, role }: Borrowing): boolean {
  return owner === account() && (role !== undefined || project === getText('currentProId'))
}

/** Whoever has been logged out by force comes back to what was theirs. */
function account(): string {
  return getRecord('userInfo')?.account ?? getText('lastUserName')
}

// --- When the phone ends the app -----------------------------------------------------------------------------------------

/** Runs after the code that borrows keys, and has written by then what it needs them for. */
function writeDown(): void {
  for (const borrowing of borrowings)
    if (borrowing.lent === undefined) borrowing.lent = localStorage.getItem(borrowing.former[0]![0])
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
  return isAtHome(borrowing) && localStorage.getItem(borrowing.former[0]![0]) === borrowing.lent
}
