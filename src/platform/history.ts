// Keeps the browser's history as deep as there are things to close, so that the phone's back key closes one at a time
// and leaves the app from a main window.
//
// An entry that is added after a back press and before the next tap doesn't count in Chromium: the next press would
// leave the app. So after every travel through the history, new entries wait for a tap.

import { later } from './later'

interface Followed {
  /** How many entries the windows and layers need. */
  wanted: () => number
  address: () => string
  /** Closes what is in front. */
  back: () => void
}

let followed: Followed
/** How deep the current entry lies. */
let depth = 0
let tapped = false
let travelling = false
let waiting = false

export function followHistory(options: Followed): void {
  followed = options
  depth = depthOf(history.state) ?? 0
  addEventListener('popstate', event => hasTravelled(depthOf(event.state)))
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
  if (travelling) return
  const wanted = followed.wanted()
  if (wanted < depth) {
    travelling = true
    history.go(wanted - depth)
    return
  }
  while (tapped && depth < wanted) history.pushState({ depth: ++depth }, '', followed.address())
  if (location.hash !== followed.address() || depthOf(history.state) !== depth)
    history.replaceState({ depth }, '', followed.address())
}

function hasTravelled(to: number | undefined): void {
  if (to === undefined) {
    // Somebody typed another address: start there.
    location.reload()
    return
  }
  const from = depth
  depth = to
  tapped = false
  // An address that was typed leaves two entries of one depth: going back over them is a back press all the same.
  if (!travelling) return close(to > from ? 0 : Math.max(1, from - to))
  travelling = false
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
