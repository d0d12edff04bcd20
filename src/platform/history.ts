// Keeps the browser's history as deep as there are things to close, so that the phone's back key closes one at a time
// and leaves the app from a main window.
//
// An entry that is added after a back press and before the next tap doesn't count in Chromium: the next press would
// leave the app. So after every travel through the history, new entries wait for a tap.

import { later } from './later'
import type { EndedWindow } from './stack'

interface Followed {
  /** How many entries the windows and layers need. */
  wanted: () => number
  /** What an entry notes of the window in front; nothing before the first has opened: the entry still says where the app starts. */
  note: () => EndedWindow | undefined
  /** Closes what is in front. */
  back: () => void
}

let followed: Followed = { wanted: () => 0, note: () => undefined, back: () => {} }
/** How deep the current entry lies, counted from the one at which the app has started. */
let depth = 0
/** Where that one lies among all entries of the app. What is below it belongs to former starts: it can't be reached without a new one. */
let base = 0
/** Entries that were added since the first tap after a start bear its name. */
let life = ''
let isSettled = false
let tapped = false
/** Runs out when a travel has led nowhere. */
let travelling: ReturnType<typeof setTimeout> | undefined
const patience = 1000
let waiting = false
/** Followed into the running app, which is about to start there. */
let link: string | undefined

export function followHistory(options: Followed): void {
  followed = options
  const { place = 0, life: before } = (history.state ?? {}) as Entry
  base = place
  life = before ?? sessionStorage.getItem('life') ?? ''
  addEventListener('popstate', event => {
    const entry = event.state as Entry | null
    if (entry?.place === undefined) return follow(location.hash)
    if (entry.place < base && (entry.life !== life || followed.wanted() === 0)) return passBy(entry.place)
    if (entry.place < base) {
      // The page was only loaded again: what lies below is still its own.
      base = entry.place
      depth = 0
      tapped = false
      return close(1)
    }
    hasTravelled(entry.place - base)
  })
  for (const tap of ['pointerup', 'keydown'])
    addEventListener(
      tap,
      () => {
        tapped = true
        adjust()
      },
      { capture: true, passive: true },
    )
}

/** Windows or layers have come or gone. */
export function historyChanged(): void {
  if (waiting) return
  waiting = true
  later(() => {
    waiting = false
    adjust()
  })
}

function adjust(): void {
  const front = followed.note()
  if (travelling || link !== undefined || !front) return
  const wanted = followed.wanted()
  if (wanted < depth) {
    travel(wanted - depth)
    return
  }
  if (tapped && depth < wanted) settle()
  while (tapped && depth < wanted) history.pushState({ ...entryAt(++depth), window: front }, '', front.address)
  const entry = { ...entryAt(depth), window: front }
  if (JSON.stringify(history.state) !== JSON.stringify(entry)) history.replaceState(entry, '', front.address)
}

interface Entry {
  place?: number
  life?: string
  window?: EndedWindow
}

function entryAt(depth: number): Entry {
  return { place: base + depth, life }
}

/** What the entry at which the app starts notes of its window; nothing at a link. */
export const noteInHistory = () => (history.state as Entry | null)?.window

/** From now on the app has entries of its own above the one at which it has started. */
function settle(): void {
  if (isSettled) return
  isSettled = true
  life = String(Math.random())
  sessionStorage.setItem('life', life)
  history.replaceState({ ...history.state, life }, '')
}

/** Whoever goes back from a main window comes to what former starts have left: the next press leaves the app. */
function passBy(place: number): void {
  base = 0
  depth = 0
  tapped = false
  if (place > 0) history.go(-place)
  else historyChanged()
}

/** At a start: whether the entry was left over by a former one, and the browser is on its way to the lowest. */
export function isLeftOver(): boolean {
  const { place = 0, life } = (history.state ?? {}) as Entry
  const latest = sessionStorage.getItem('life')
  if (place === 0 || latest === null || life === latest) return false
  history.go(-place)
  return true
}

/**
 * Straight to the entry, where the browser tells the app's own from those of a page in a frame. Elsewhere a step may end on
 * one of the latter, of which nobody is told: the travel then goes on from there.
 */
function travel(steps: number): void {
  travelling = setTimeout(() => hasTravelled(depthOf(history.state) ?? depth), patience)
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
  history.replaceState(entryAt(depth + 1), '')
  location.reload()
}

function hasTravelled(to: number): void {
  const from = depth
  depth = to
  tapped = false
  if (link !== undefined) {
    history.pushState(entryAt(depth + 1), '', link)
    return location.reload()
  }
  if (!travelling) return close(from - to)
  clearTimeout(travelling)
  travelling = undefined
  historyChanged()
}

/** A long press on back can pass several entries at once; each thing closes before the next is asked to. */
function close(count: number): void {
  if (count <= 0) return historyChanged()
  followed.back()
  later(() => close(count - 1))
}

function depthOf(state: unknown): number | undefined {
  const place = (state as Entry | null)?.place
  return place === undefined ? undefined : place - base
}
