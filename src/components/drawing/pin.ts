// The pin that marks a spot, for the screen and for the snapshot alike. Its tip, in the middle of the bottom edge, is the
// marked spot.

import type { PointRecord } from '@/contract/drawings'
import type { Pixel } from './geometry'

/** A mark as the board shows it. */
export interface BoardMark {
  id: string
  /** What stands on the pin. */
  number: number | string
  point: PointRecord
  /** What stands beside it: its wall, ceiling or floor slab. */
  name?: string
}

export const pinWidth = 34
export const pinHeight = 44
export const pinShape = 'M17 43C15 36 1.5 28 1.5 17a15.5 15.5 0 0 1 31 0C32.5 28 19 36 17 43Z'
export const pinColour = '#b3261e'

/** A pin is grabbed at its head; this far from the middle of it counts as well. */
const reach = 30

/** The tip on the board of the mark whose pin is nearest to a finger. */
export function nearestPin<T extends { tip: Pixel }>(pins: readonly T[], [x, y]: Pixel): T | undefined {
  const near = pins
    .map(pin => ({ pin, distance: Math.hypot(pin.tip[0] - x, pin.tip[1] - pinHeight / 2 - y) }))
    .filter(({ distance }) => distance <= reach)
  return near.sort((one, other) => one.distance - other.distance)[0]?.pin
}

/** How far above the finger a carried pin points, so that the finger doesn't hide the spot. */
const lift = 44

/**
 * Where a carried pin points: it keeps its place beside the mouse, and rises above a finger over the first stretch of
 * the way.
 */
export function carriedTip(tip: Pixel, from: Pixel, to: Pixel, byFinger: boolean): Pixel {
  const risen = byFinger ? Math.min(Math.hypot(to[0] - from[0], to[1] - from[1]) / lift, 1) : 0
  const beside: Pixel = [tip[0] - from[0], tip[1] - from[1]]
  return [to[0] + beside[0] * (1 - risen), to[1] + beside[1] * (1 - risen) - lift * risen]
}
