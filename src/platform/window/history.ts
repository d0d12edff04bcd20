// Keeps the browser's history as deep as there are things to close, so that the phone's back key closes one at a time
// and leaves the app from a main window.
//
// An entry that is added after a back press and before the next tap doesn't count in Chromium: the next press would
// leave the app. So new entries wait for a tap. Until then Android can hand the press itself over.

import type { EndedWindow } from './endedWindow'
import { later } from './later'

interface Followed {
  /** How many entries the windows and layers need. */
  wanted: () => number
  /** What entries note of the window in front, and of the main one below; nothing before the first has opened. */
  notes: () => Record<'front' | 'main', Noted> | undefined
  /** Closes what is in front. */
  back: () => void
}

export interface Noted {
  address: string
  /** What opens it again; null: the store knows. */
  window: EndedWindow | null
}

interface Entry {
  depth?: number
  window?: EndedWindow | null
}

let followed: Followed
/** How deep the current entry lies. */
let depth = 0
/** How deep the entry of the main window lies. */
let mainDepth = 0
let tapped = false
/** Runs out when a travel has led nowhere. */
let travelling: ReturnType<typeof setTimeout> | undefined
const patience = 1000
let waiting = false
/** Followed into the running app, which is about to start there. */
let link: string | undefined

export function followHistory(options: Followed): void {
  followed = options
  depth = entry().depth ?? 0
  let isUntouched = true
  addEventListener('popstate', () => {
    const { depth: to } = entry()
    if (to === undefined) follow(location.hash)
    else hasTravelled(to)
  })
  for (const tap of ['pointerup', 'keydown'])
    addEventListener(
      tap,
      event => {
        if ((event as KeyboardEvent).key === 'Escape') return
        // What lies below may belong to a former start, and going there would end this one.
        if (isUntouched) mainDepth = depth
        isUntouched = false
        tapped = true
        adjust()
      },
      { capture: true, passive: true },
    )
}

const entry = () => (history.state ?? {}) as Entry

/** Windows or layers have come or gone. */
export function historyChanged(): void {
  if (waiting || !followed) return
  waiting = true
  later(() => {
    waiting = false
    adjust()
  })
}

function adjust(): void {
  const notes = followed.notes()
  if (travelling || link !== undefined || !notes) return
  const wanted = followed.wanted()
  // Entries that are left over serve the next windows, unless a press shall leave the app.
  if (wanted === 0 && depth > mainDepth) return travel(mainDepth - depth)
  if (tapped && depth === mainDepth && wanted > 0) note(notes.main)
  while (tapped && depth < mainDepth + wanted) history.pushState({ depth: ++depth }, '')
  note(notes.front)
  if (depth < mainDepth + wanted) watchPress()
  else endWatch()
}

function note({ address, window }: Noted): void {
  const noted: Entry = { depth, window }
  if (location.hash !== address || JSON.stringify(history.state) !== JSON.stringify(noted))
    history.replaceState(noted, '', address)
}

declare global {
  /** Not in every browser. */
  var CloseWatcher: (new () => { onclose: () => void; destroy: () => void }) | undefined
}

let watcher: InstanceType<NonNullable<typeof CloseWatcher>> | undefined

function watchPress(): void {
  if (watcher || !globalThis.CloseWatcher) return
  watcher = new globalThis.CloseWatcher()
  watcher.onclose = () => {
    watcher = undefined
    close(1)
  }
}

function endWatch(): void {
  watcher?.destroy()
  watcher = undefined
}

/**
 * Straight to the entry, where the browser tells the app's own from those of a page in a frame. Elsewhere a step may end on
 * one of the latter, of which nobody is told: the travel then goes on from there.
 */
function travel(steps: number): void {
  travelling = setTimeout(() => hasTravelled(entry().depth ?? depth), patience)
  const entries = globalThis.navigation
  const goal = entries?.entries()[entries.currentEntry!.index + steps]
  if (!goal) return history.go(steps)
  const { committed, finished } = entries.traverseTo(goal.key)
  for (const end of [committed, finished]) end?.catch(() => {})
}

/** Somebody followed a link or typed another address: the app starts there. */
function follow(address: string): void {
  link = address
  // A travel that is under way would cancel the start.
  if (travelling) return
  history.replaceState({ depth: depth + 1 }, '')
  location.reload()
}

function hasTravelled(to: number): void {
  const from = depth
  depth = to
  mainDepth = Math.min(mainDepth, to)
  tapped = false
  if (link !== undefined) {
    history.pushState({ depth: depth + 1 }, '', link)
    return location.reload()
  }
  if (!travelling) return close(from - to)
  clearTimeout(travelling)
  travelling = undefined
  historyChanged()
}

/** A long press on back can pass several entries at once; each thing closes before the next is asked to. */
function close(count: number): void {
  if (count <= 0 || followed.wanted() === 0) return historyChanged()
  followed.back()
  later(() => close(count - 1))
}

// --- Before the start ----------------------------------------------------------------------------------------------------

/** What `leaveFormerEntries` takes along from the entry in front. */
const carriedNote = 'endedWindow'

/**
 * The tab may still have the entries of a start that the phone has ended, and each would start the app anew. Only the lowest
 * stays below: from there, back leads to the main window.
 */
export async function leaveFormerEntries(): Promise<void> {
  const { depth: before = 0, window = { address: location.hash } } = entry()
  if (before < 2) return
  sessionStorage.setItem(carriedNote, JSON.stringify(window))
  // This either loads the page again or, after a mere reload, tells it.
  history.go(1 - before)
  await new Promise(resolve => {
    addEventListener('popstate', resolve, { once: true })
    setTimeout(resolve, patience)
  })
}

/** What the entry notes of the window in which the app has ended; nothing at a link. */
export function notedWindow(): Entry['window'] {
  const note = sessionStorage.getItem(carriedNote)
  sessionStorage.removeItem(carriedNote)
  return note ? (JSON.parse(note) as EndedWindow | null) : entry().window
}
