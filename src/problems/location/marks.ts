// The numbered marks of a problem: how they come back from what was stored, and what is handed on.

import type { MarkedRegion, PointRecord, RecordedRegion } from '@/contract/drawings'
import type { HotSpotRow } from '@/contract/places'
import { checkHotArea, readPoint, type Region } from '@/components/drawing/geometry'
import type { BoardMark } from '@/components/drawing/pin'
import { uuid } from '@/core/values/uuid'

export interface Mark extends BoardMark {
  number: number
  /** The ceiling or floor slab that was chosen for it; it counts only in its own zone. */
  slab?: Pick<HotSpotRow, 'id' | 'name' | 'precinctsId'>
}

/**
 * Marks in zones and on walls carry their number; any others are numbered in their order. The same marks come back with the
 * same ids, by which a form knows that it is about them.
 */
export function restoreMarks(marked: (MarkedRegion | RecordedRegion)[] = [], points: PointRecord[] = []): Mark[] {
  if (marked.length === 0)
    return points.flatMap((stored, index) => {
      const point = readPoint(stored)
      return point ? [{ id: String(index + 1), number: index + 1, point }] : []
    })
  return marked.flatMap((region, index) => {
    const point = readPoint(region.location)
    return point ? [{ id: String(index + 1), number: index + 1, point, ...ownFields(region) }] : []
  })
}

function ownFields(region: MarkedRegion | RecordedRegion): Partial<Mark> {
  const precinctsId = region.precinctsid
  if ('thermalId' in region) return { slab: { id: region.thermalId, name: region.thermalName, precinctsId } }
  const { pointid, index, type, hotid, hotname } = region
  return {
    ...(pointid && { id: pointid }),
    ...(index && { number: index }),
    ...(type === '2' && hotid && { slab: { id: hotid, name: hotname, precinctsId } }),
  }
}

export function addMark(marks: readonly Mark[], point: PointRecord): Mark {
  return { id: uuid(6), number: Math.max(0, ...marks.map(({ number }) => number)) + 1, point }
}

/** The marks that lie in a zone or on a wall, with what holds them. */
export function markedRegions(marks: readonly Mark[], regions: readonly Region[]): MarkedRegion[] {
  return marks.flatMap(mark => {
    const region = checkHotArea(mark.point, regions)
    if (!region) return []
    const { precinctsid, precinctsname, type, hotid, hotname } = region
    const slab = type === '2' && mark.slab?.precinctsId === precinctsid ? mark.slab : undefined
    return [
      {
        precinctsid,
        precinctsname,
        type,
        hotid: slab?.id ?? hotid,
        hotname: slab?.name ?? hotname,
        location: numbered(mark),
        pointid: mark.id,
        index: mark.number,
      },
    ]
  })
}

/** A mark's point with its number. */
export function numbered({ point: [x, y, width, height], number }: Mark): PointRecord {
  return [x, y, width, height, String(number)]
}
