// What the marks of a problem on a zoned drawing are about. The server matches marks and zones by their order.

import type { MarkedRegion } from '@/contract/drawings'
import type { HotSpotRow } from '@/contract/places'
import type { MarkedZone, ProblemNotes } from '@/contract/queues'

export type Hit = Omit<MarkedRegion, 'location'>
type Spot = Pick<HotSpotRow, 'id' | 'name' | 'precinctsId'>

/** A mark on a wall is about that wall, one in a zone about its ceiling until the user chooses otherwise. */
export function zoneOf({ type, hotid, hotname, precinctsid, precinctsname }: Hit, slabs: readonly Spot[]): MarkedZone {
  const inZone = slabs.filter(({ precinctsId }) => precinctsId === precinctsid)
  const spots = type === '1' ? [{ id: hotid, name: hotname }] : inZone[0]?.name === '楼板' ? swapFirst(inZone) : inZone
  const hotList = spots.map(({ id, name }) => ({ hotid: id, hotname: name, hotflag: 0 }) as const)
  return chooseSpot({ precinctsid, precinctsname, type: type === '1' ? 1 : 2, hotList }, spots[0]?.id)
}

function swapFirst<T>([first, second, ...others]: T[]): T[] {
  return [second, first, ...others].filter(spot => spot !== undefined)
}

export function chooseSpot(zone: MarkedZone, id?: string): MarkedZone {
  return { ...zone, hotList: zone.hotList.map(spot => ({ ...spot, hotflag: spot.hotid === id ? 1 : 0 })) }
}

/** The ceiling, floor slab or wall that is chosen; a zone may have none. */
export function chosenSpot({ hotList }: MarkedZone): string {
  return hotList.find(({ hotflag }) => hotflag === 1)?.hotid ?? ''
}

export function notesOfZones(zones: MarkedZone[]): Pick<ProblemNotes, 'thermalRegion' | 'loctionList'> {
  const thermalRegion = zones.map(zone => ({ precinctsId: zone.precinctsid, thermalId: chosenSpot(zone) }))
  return { thermalRegion, loctionList: zones }
}
