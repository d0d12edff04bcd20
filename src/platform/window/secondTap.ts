// Impatient people tap twice. Once the first tap has opened, closed or moved something, the second one would land on whatever
// lies under the finger now, and approve what nobody has read. So where the last tap was, a tap counts only on what has lain
// there long enough to be seen.

import { applicationWindow, frontWindow } from './stack'

/** Milliseconds that people need to see what is new. A control that does much at one tap names more as `data-sight`. */
export const sight = 350
/** Milliseconds and pixels from one tap to the next at the same place. */
const [impatience, reach] = [5000, 24]

export function ignoreSecondTaps(): void {
  let last = { at: -Infinity, x: 0, y: 0 }
  let lying = whatLiesAt(0, 0)
  let since = -Infinity
  let next: ReturnType<typeof setTimeout>
  let ignored = false

  function watch() {
    const now = whatLiesAt(last.x, last.y)
    if (now.some((part, index) => part !== lying[index])) since = performance.now()
    lying = now
    clearTimeout(next)
    if (performance.now() - last.at < impatience) next = setTimeout(watch, 50)
  }

  addEventListener(
    'pointerdown',
    ({ timeStamp: at, clientX: x, clientY: y }) => {
      if (at - last.at < impatience && Math.hypot(x - last.x, y - last.y) < reach) last.at = at
      else [last, lying, since] = [{ at, x, y }, whatLiesAt(x, y), -Infinity]
      watch()
      ignored = at - since < Number(lying[0]?.dataset.sight ?? sight)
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

/** The control with its words, for lists use their buttons again; the window in front, its dialogs and panels. */
function whatLiesAt(x: number, y: number): [control: HTMLElement | null | undefined, ...around: unknown[]] {
  const control = document.elementFromPoint(x, y)?.closest<HTMLElement>('button, a, label, input, textarea, select')
  const front = frontWindow()
  return [control, control?.textContent, front, front?.view.layers.length, applicationWindow()?.view.layers.length]
}
