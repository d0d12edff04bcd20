// Keeps the browser's history as deep as there are things to close, so that the phone's back key closes one at a time
// and leaves the app from a main window.
//
// An entry that is added after a back press and before the next tap doesn't count in Chromium: the next press would
// leave the app. So after every travel through the history, new entries wait for a tap.

import { later } from './later'

interface Followed {
  /** How many entries the windows and layers need. */
  wanted: () => number
  /** Empty before the first window has opened: the page's address still says where the app starts. */
  address: () => string
  /** Closes what is in front. */
  back: () => void
}

let followed: Followed
/** How deep the current entry lies. */
let depth = 0
let tapped = false
/** Runs out when a travel has led nowhere. */
let travelling: ReturnType<typeof setTimeout> | undefined
const patience = 1000
let waiting = false
/** Followed into the running app, which is about to start there. */
let link: string | undefined

export function followHistory(options: Followed): void {
  followed = options
  depth = depthOf(history.state) ?? 0
  addEventListener('popstate', event => {
    const to = depthOf(event.state)
    if (to === undefined) follow(location.hash)
    else hasTravelled(to)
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
  if (travelling || link !== undefined || !followed.address()) return
  const wanted = followed.wanted()
  if (wanted < depth) {
    travel(wanted - depth)
    return
  }
  while (tapped && depth < wanted) history.pushState({ depth: ++depth }, '', followed.address())
  if (location.hash !== followed.address() || depthOf(history.state) !== depth)
    history.replaceState({ depth }, '', followed.address())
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
  history.replaceState({ depth: depth + 1 }, '')
  location.reload()
}

function hasTravelled(to: number): void {
  const from = depth
  depth = to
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
  if (count <= 0) return historyChanged()
  followed.back()
  later(() => close(count - 1))
}

function depthOf(state: unknown): number | undefined {
  return (state as { depth?: number } | null)?.depth
}
