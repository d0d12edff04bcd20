// The place of a new problem, in the keys through which its form, the location picker and the drawing window hand it on.

import type { MarkedRegion, PointRecord } from '@/contract/drawings'
import { handOver } from '@/platform/window/handOff'
import { getRecord, getText, rememberKeys, removeKeys, setRecord, setText } from '@/platform/store'

export interface ProblemPlace {
  id: string
  /** The stage that owns it. */
  stageId: string
  /** The names from the stage down. */
  names: string[]
  /** Its plain drawing, and the one with zones. */
  md5?: string
  apartmentId?: string
}

/** What a form keeps of its place. */
export interface PlaceWithMarks {
  /** The stage. */
  projectitemid: string
  roomid: string
  roomdesc: string
  md5Str: string
  /** "1" for a zoned drawing. */
  newRoomType: '1' | '2'
  curApartmentId: string
  thermalRegion: MarkedRegion[]
  locationpoint: PointRecord[]
}

/** How many marks there are, and how the form says it. */
export function marksOf({ newRoomType, thermalRegion, locationpoint }: PlaceWithMarks) {
  const zoned = newRoomType === '1' && thermalRegion.length > 0
  const count = zoned ? thermalRegion.length : locationpoint.length
  return { count, text: `${count}处/${zoned ? '有' : '无'}划区图` }
}

const keys = [
  ...(['roomId', 'stagesInfo_itemId', 'roomdesc', 'md5Str', 'newRoomType', 'curApartmentId'] as const),
  ...(['thermalRegion', 'locationpoint', 'prevLocation'] as const),
]

/** @returns takes it back, unless it is told that the place stays */
export function storePlace({
  id,
  stageId,
  names,
  md5 = '',
  apartmentId = '',
}: ProblemPlace): (stays?: boolean) => void {
  const takeBack = rememberKeys(...keys)
  // Marks belong to their place.
  if (id !== getText('roomId')) removeKeys('thermalRegion', 'locationpoint')
  setText('roomId', id)
  setText('stagesInfo_itemId', stageId)
  setText('roomdesc', [getText('currentProName'), ...names].join('>'))
  setText('md5Str', md5)
  setText('newRoomType', apartmentId ? '1' : '2')
  return takeBack
}

export function storeNoMarks(): void {
  setRecord('thermalRegion', [])
  setRecord('locationpoint', [])
}

export function readPlace(): PlaceWithMarks {
  return {
    projectitemid: getText('stagesInfo_itemId'),
    roomid: getText('roomId'),
    roomdesc: getText('roomdesc'),
    md5Str: getText('md5Str'),
    newRoomType: getText('newRoomType') === '1' ? '1' : '2',
    curApartmentId: getText('curApartmentId'),
    thermalRegion: (getRecord('thermalRegion') as MarkedRegion[] | undefined) ?? [],
    locationpoint: getRecord('locationpoint') ?? [],
  }
}

/**
 * Puts a form's place into the keys, where its pickers begin: that of a draft is no longer the one chosen last.
 * @returns takes it back, unless it is told that another one was chosen
 */
export function lendPlace(place: PlaceWithMarks): (stays?: boolean) => void {
  const takeBack = rememberKeys(...keys)
  const { projectitemid, roomid, roomdesc, md5Str, newRoomType, curApartmentId, thermalRegion, locationpoint } = place
  handOver({
    ...{ stagesInfo_itemId: projectitemid, roomId: roomid, roomdesc, md5Str, newRoomType, curApartmentId },
    ...{ thermalRegion, locationpoint },
  })
  return takeBack
}
