// Impatient people tap twice. Once the first tap has opened or closed something, the second one would land on whatever
// lies under the finger now: choose somebody from a list that nobody has read yet, or open a row of the window below.

import { applicationWindow, frontWindow } from './stack'

/** Milliseconds and pixels within which two taps are one. */
const [impatience, reach] = [300, 24]

export function ignoreSecondTaps(): void {
  let last = { at: -Infinity, x: 0, y: 0, surface: '' }
  let ignored = false

  addEventListener(
    'pointerdown',
    ({ timeStamp: at, clientX: x, clientY: y }) => {
      const isSecond = at - last.at < impatience && Math.hypot(x - last.x, y - last.y) < reach
      const surface = isSecond ? last.surface : surfaceInFront()
      ignored = surface !== surfaceInFront()
      last = { at, x, y, surface }
    },
    true,
  )
  for (const type of ['pointerdown', 'pointerup', 'click'] as const)
    addEventListener(
      type,
      event => {
        // Keys and the app's own code click, too.
        if (!ignored || !event.isTrusted || (type === 'click' && event.detail === 0)) return
        event.preventDefault()
        event.stopImmediatePropagation()
      },
      true,
    )
}

/** The window in front, with the dialogs and panels that are open in it. */
function surfaceInFront(): string {
  const front = frontWindow()
  return [front?.id, front?.view.layers.length, applicationWindow()?.view.layers.length].join('/')
}
