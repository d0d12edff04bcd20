// Fingers and mouse on the board, told apart as taps, double taps, a carried mark, and moves of the picture.

import { shallowRef } from 'vue'
import type { AppWindow } from '@/core/window/AppWindow'
import { distance, middle, type Pixel } from './geometry'

interface Touched {
  tap?: (at: Pixel) => void
  doubleTap?: (at: Pixel) => void
  /** Whether a mark is there: it can be tapped and carried. `on` is what the finger has touched. */
  grab?: (at: Pixel, on: Element) => boolean
  tapMark?: () => void
  carry?: (from: Pixel, to: Pixel, byFinger: boolean) => void
  drop?: () => void
  /** Moves the picture, with two fingers also its size. */
  move: (from: Pixel, to: Pixel, factor: number) => void
}

/** A finger in a glove is never quite still: only a longer way is a move. */
const slack = 8
const doubleTapTime = 260
const doubleTapReach = 40

export function useTouches(win: AppWindow, touched: Touched) {
  const fingers = new Map<number, Pixel>()
  let start: Pixel = [0, 0]
  let carries = false
  let moved = false
  /** A tap that may still become a double tap. */
  const waiting = shallowRef<{ at: Pixel; stop: () => void }>()

  function pointerdown(event: PointerEvent) {
    if (event.button !== 0) return
    const board = event.currentTarget as HTMLElement
    board.setPointerCapture(event.pointerId)
    fingers.set(event.pointerId, positionOf(event))
    if (fingers.size > 1) {
      // Two fingers mean the picture, wherever they stand.
      if (carries) touched.drop?.()
      carries = false
      moved = true
      return
    }
    start = positionOf(event)
    moved = false
    carries = touched.grab?.(start, event.target as Element) ?? false
  }

  function pointermove(event: PointerEvent) {
    const from = fingers.get(event.pointerId)
    if (!from) return
    const to = positionOf(event)
    if (!moved && distance(start, to) < slack) return
    moved = true
    fingers.set(event.pointerId, to)
    const other = [...fingers].find(([id]) => id !== event.pointerId)?.[1]
    if (other) touched.move(middle(from, other), middle(to, other), distance(to, other) / distance(from, other))
    else if (carries) touched.carry?.(start, to, event.pointerType !== 'mouse')
    else touched.move(from, to, 1)
  }

  function pointerup(event: PointerEvent) {
    if (!fingers.delete(event.pointerId) || fingers.size > 0) return
    if (carries) {
      settle()
      if (moved) touched.drop?.()
      else touched.tapMark?.()
    } else if (!moved) tap(start)
  }

  function pointercancel(event: PointerEvent) {
    moved = true
    pointerup(event)
  }

  function tap(at: Pixel) {
    const first = waiting.value
    if (first && distance(first.at, at) < doubleTapReach) {
      first.stop()
      waiting.value = undefined
      return touched.doubleTap?.(at)
    }
    settle()
    waiting.value = { at, stop: win.after(doubleTapTime, settle) }
  }

  /** A tap that still waits for a second one counts now. */
  function settle() {
    const tapped = waiting.value
    waiting.value = undefined
    tapped?.stop()
    if (tapped) touched.tap?.(tapped.at)
  }

  return { on: { pointerdown, pointermove, pointerup, pointercancel }, waiting, settle }
}

function positionOf({ currentTarget, clientX, clientY }: PointerEvent): Pixel {
  const { left, top } = (currentTarget as HTMLElement).getBoundingClientRect()
  return [clientX - left, clientY - top]
}
