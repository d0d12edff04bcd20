// Where marks lie on a drawing, and which wall or zone holds them.

import type { PointRecord } from '@/contract/drawings'

/** A place on a picture, as shares of its width and height. */
export type Spot = readonly [x: number, y: number]

/** A place in pixels. */
export type Pixel = readonly [x: number, y: number]

export interface Size {
  width: number
  height: number
}

/** Never nothing, so that it can divide. */
export function distance([x1, y1]: Pixel, [x2, y2]: Pixel): number {
  return Math.max(Math.hypot(x1 - x2, y1 - y2), 1)
}

export function middle([x1, y1]: Pixel, [x2, y2]: Pixel): Pixel {
  return [(x1 + x2) / 2, (y1 + y2) / 2]
}

/** A wall or a zone of a drawing. */
export interface Region {
  /** "1" wall, "2" zone. */
  type: '1' | '2'
  /** The zone; of a wall, the zone that it belongs to. */
  precinctsid: string
  precinctsname: string
  /** The wall; empty for a zone. */
  hotid: string
  hotname: string
  /** The corners of a zone in order, or the two ends of a wall. */
  outline: Spot[]
  /** What the outline reaches on each axis: most marks are plainly outside. */
  range: [x: Range, y: Range]
}

type Range = [least: number, most: number]

/** Half the width of the band around a wall's line that counts as the wall. */
const wallReach = 2.5

export function spotOf([x, y, width, height]: PointRecord): Spot {
  return [x / width, y / height]
}

/** The four numbers of a stored mark; nothing when they can't be read. */
export function readPoint(stored: unknown): PointRecord | undefined {
  const numbers = Array.isArray(stored) ? stored.slice(0, 4).map(Number) : []
  const [x = NaN, y = NaN, width = 0, height = 0] = numbers
  return width > 0 && height > 0 && numbers.every(Number.isFinite) ? [x, y, width, height] : undefined
}

/** The marks of a recorded problem. Old ones have a single mark, as four numbers between "--". */
export function readPoints(locationpoint: string): PointRecord[] {
  try {
    const stored: unknown = locationpoint.includes('--') ? [locationpoint.split('--')] : JSON.parse(locationpoint)
    return Array.isArray(stored) ? stored.map(readPoint).filter(point => point !== undefined) : []
  } catch {
    return []
  }
}

/** A mark on a picture that is shown in this size. */
export function pointOf([x, y]: Spot, { width, height }: Size): PointRecord {
  return [twoDecimals(x * width), twoDecimals(y * height), twoDecimals(width), twoDecimals(height)]
}

/** Nothing when the coordinates can't be read. */
export function makeRegion(named: Omit<Region, 'outline' | 'range'>, coordinates: string): Region | undefined {
  const outline = translateCoor(coordinates, named.type)
  const rangeOf = (shares: number[]): Range => [Math.min(...shares), Math.max(...shares)]
  return outline && { ...named, outline, range: [rangeOf(outline.map(([x]) => x)), rangeOf(outline.map(([, y]) => y))] }
}

/** Reads "120/800 30/600, ...": x and y in turn, each as a share. */
export function translateCoor(coordinates: string, type: Region['type']): Spot[] | undefined {
  const shares = coordinates
    .split(/[\s,]+/)
    .filter(Boolean)
    .map(fraction => {
      const [numerator = '', denominator = ''] = fraction.split('/')
      return parseFloat(numerator) / parseFloat(denominator)
    })
  const numbers = type === '1' ? shares.slice(0, 4) : shares
  if (numbers.length < (type === '1' ? 4 : 6) || numbers.length % 2 || !numbers.every(Number.isFinite)) return undefined
  return numbers.flatMap((x, index) => (index % 2 ? [] : [[x, numbers[index + 1]!] as const]))
}

/** The wall, or else the zone, that holds a mark. Of several the first one counts. */
export function checkHotArea(point: PointRecord, regions: readonly Region[]): Region | undefined {
  const [x, y, width, height] = point
  const isNear = (at: number, length: number, [least, most]: Range) =>
    at >= least * length - 2 * wallReach && at <= most * length + 2 * wallReach
  const holds = ({ type, outline, range }: Region) => {
    if (!isNear(x, width, range[0]) || !isNear(y, height, range[1])) return false
    const corners = outline.map(([x, y]): Pixel => [x * width, y * height])
    return rayCasting([x, y], type === '1' ? wallBand(corners) : corners)
  }
  return (
    regions.find(region => region.type === '1' && holds(region)) ??
    regions.find(region => region.type === '2' && holds(region))
  )
}

function wallBand(ends: Pixel[]): Pixel[] {
  const [[x1, y1], [x2, y2]] = ends.map(end => end.map(twoDecimals)) as [[number, number], [number, number]]
  const [dx, dy] = x1 !== x2 && Math.abs(y1 - y2) < 3 ? [0, wallReach] : [wallReach, 0]
  return [
    [x1 - dx, y1 - dy],
    [x2 - dx, y2 - dy],
    [x2 + dx, y2 + dy],
    [x1 + dx, y1 + dy],
  ]
}

/** Whether a point lies inside a polygon or on its outline; what a crossing outline wraps twice is inside. */
export function rayCasting([px, py]: Pixel, polygon: readonly Pixel[]): boolean {
  let sum = 0
  for (const [index, [sx, sy]] of polygon.entries()) {
    const [tx, ty] = polygon.at(index - 1)!
    const beside = (px - sx) * (px - tx) <= 0 && (py - sy) * (py - ty) <= 0
    if (beside && (px - sx) * (ty - sy) === (py - sy) * (tx - sx)) return true
    const angle = Math.atan2(sy - py, sx - px) - Math.atan2(ty - py, tx - px)
    sum += angle >= Math.PI ? angle - 2 * Math.PI : angle <= -Math.PI ? angle + 2 * Math.PI : angle
  }
  return Math.round(sum / Math.PI) !== 0
}

function twoDecimals(number: number): number {
  return Math.round(number * 100) / 100
}
