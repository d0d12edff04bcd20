// A tap may have to ask the server before it can open a window. Meanwhile the user may tap something else, or go elsewhere.
// Only the latest tap counts, and only in front:
//
//   const isLatest = noteTap(win)
//   const page = await findReceiptPage(win, { receiveId })
//   if (page && isLatest()) win.open(page, { handOff })

import type { AppWindow } from './AppWindow'

const latest = new WeakMap<AppWindow, symbol>()

/** The result tells whether the tap still counts. A change of tab is one, too. */
export function noteTap(window: AppWindow): () => boolean {
  const tap = Symbol()
  latest.set(window, tap)
  return () => window.isInFront && latest.get(window) === tap
}

/** For what comes by itself, or was asked for, while the user has gone elsewhere: it waits until they are back. */
export function shownAgain(window: AppWindow): Promise<void> {
  return window.whileOpen(new Promise(resolve => window.onShownAgain(resolve)))
}
