// The places with problems, as the filter of the problem list walks down to them and the place search finds them.

import type { Climate, NamedPlace, ProblemSpot, ProblemStage } from '@/contract/problemPlaces'
import { listProcess } from '@/core/values/values'

/** An entry of the way down; at its end `climate` narrows the list to the place. */
export interface PlaceEntry {
  id: string
  name: string
  below?: PlaceEntry[]
  climate?: Climate
  /** Of a place, as the server has sent it. */
  record?: NamedPlace
}

/** What lies around the buildings of a stage. */
const kinds = [
  { type: '20', name: '桩基', list: 'pipilelist', label: 'pilename' },
  { type: '30', name: '地下室', list: 'pibaseinfolist', label: 'areaname' },
  { type: '40', name: '园林', list: 'piseaarealist', label: 'areaname' },
  { type: '50', name: '总平面图', list: 'piphotolist', label: 'photoName' },
  { type: '60', name: '其他', list: 'otherslist', label: 'bugdesc' },
] as const

export function placeEntries(stages: readonly ProblemStage[]): PlaceEntry[] {
  return stages.map(stage => ({
    id: stage.id,
    name: stage.itemname ?? '',
    below: [
      ...kinds.map(({ type, name, list, label }) => ({
        id: type,
        name,
        below: listProcess<ProblemSpot>(stage[list]).map(spot =>
          place(spot, spot[label], { type, projectitemid: stage.id, projectitemfloor: '-1', projectitemunit: '' }),
        ),
      })),
      { id: '10', name: '楼栋', below: buildingEntries(stage) },
    ],
  }))
}

function buildingEntries({ id: projectitemid, pifloorlist }: ProblemStage): PlaceEntry[] {
  return listProcess(pifloorlist).map(({ id: projectitemfloor, floorname, piunitlist }) => ({
    id: projectitemfloor,
    name: floorname ?? '',
    below: listProcess(piunitlist).map(({ id: projectitemunit, unitname, roomslist }) => ({
      id: projectitemunit,
      name: unitname ?? '',
      below: listProcess(roomslist).map(room =>
        place(room, room.roomnumber, { type: '10', projectitemid, projectitemfloor, projectitemunit }),
      ),
    })),
  }))
}

function place(record: NamedPlace, name: string | null | undefined, above: Omit<Climate, 'rooms'>): PlaceEntry {
  const { id } = record
  return { id, name: name ?? '', record, climate: { ...above, rooms: JSON.stringify([id]) } }
}

/** The entries that a path of ids leads through; where the tree has changed since, it ends earlier. */
export function entriesOn([id, ...further]: readonly string[], entries: readonly PlaceEntry[]): PlaceEntry[] {
  const entry = entries.find(entry => entry.id === id)
  return entry ? [entry, ...entriesOn(further, entry.below ?? [])] : []
}

export interface FoundPlace {
  section: string
  /** Where it lies and what it is called: this is searched. */
  name: string
  /** As the search tells it to the list: `rooms` is the id alone. */
  climate: Climate
}

/** What the search can find, and what it reads between the stage and the place. */
const sections = [
  { type: '20', section: '桩基', path: ' > 总图 > 桩基 > ' },
  { type: '30', section: '地下室', path: ' > 总图 > 地下室 >' },
  { type: '40', section: '园林', path: ' > 总图 > 园林 >' },
  { type: '50', section: '平面图', path: ' > 总图 > 总平面图 >' },
  { type: '10', section: '楼栋', path: ' > ' },
]

/** What the search looks through; also known as `handleInfo`. */
export function findablePlaces(stages: readonly ProblemStage[]): FoundPlace[] {
  const entries = placeEntries(stages)
  return sections.flatMap(({ type, section, path }) =>
    entries.flatMap(stage =>
      placesIn(
        stage.below?.find(({ id }) => id === type),
        stage.name + path,
      ).map(found => ({ section, ...found })),
    ),
  )
}

function placesIn(entry: PlaceEntry | undefined, path: string): Omit<FoundPlace, 'section'>[] {
  return (entry?.below ?? []).flatMap(({ id, name, below, climate }) =>
    climate
      ? [{ name: path + name, climate: { ...climate, rooms: id } }]
      : placesIn({ id, name, below }, `${path}${name} > `),
  )
}
