// Reads the places of a project from what the phone holds, level by level:
//
//   const stages = await readPlaces({ level: 'stage' })
//   const rooms = await readPlaces({ level: 'room', parent: unit.id, search: '12' })

import { logisticsAreaTypes, type Stage } from '@/contract/places'
import { tables, type TableName } from '@/contract/tables'
import { getRecord, getText } from '@/platform/store'
import { SQLite_selSql } from '../storage/database'
import { isSame, listProcess, toStr } from '../values/values'

/** What is above each level: nothing, stage, building (storeys and facades, too), unit; stage for all the others. */
export type PlaceLevel = 'stage' | 'building' | 'unit' | TableLevel

type TableLevel = 'room' | 'storey' | 'facade' | 'pile' | 'basement' | 'area' | 'sitePlan' | 'machine'

export interface Place {
  level: PlaceLevel
  id: string
  name: string
  /** Kind of a building, a machine or a logistics area. */
  type: string
  /** The plain drawing, and for rooms the one with zones; empty when there is none. */
  md5: string
  apartmentId: string
  /** The server has said that there is no drawing; where it says nothing, the drawing window finds out. */
  undrawn: boolean
  /** An unsent problem of the older road marks the room. */
  marked: boolean
}

interface Within {
  /** Id of the place above; stages have none. */
  parent?: string
  /** Only areas or machines of this kind. */
  type?: string
  /** The current project unless another is given. */
  projectId?: string
}

type Question = Within &
  (
    | { level: Exclude<PlaceLevel, TableLevel>; search?: undefined }
    /** Searched is a part of the name, in which "%" stands for any letters and "_" for one. */
    | { level: TableLevel; search?: string }
  )

/** In the order in which people look for them: by their place in the project, rooms by their number. */
export async function readPlaces({ level, parent = '', type, search, projectId }: Question): Promise<Place[]> {
  const places = isTableLevel(level)
    ? await readTable(level, parent, search)
    : readTree(level, parent, getRecord(`projectInfo_${projectId ?? getText('currentProId')}`) ?? [])
  return places.filter(place => type === undefined || place.type === type)
}

/** What lies around the buildings of a stage; places that nobody lists are described in words. */
export const generalLayout = ['pile', 'basement', 'area', 'sitePlan'] as const satisfies PlaceLevel[]

/** In a logistics project the areas around the buildings come by kind, in the order of the first area of each. */
export async function readAreaTypes(stageId: string): Promise<{ type: string; name: string }[]> {
  const areas = await readPlaces({ level: 'area', parent: stageId })
  return [...new Set(areas.map(({ type }) => type))].map(type => ({ type, name: logisticsAreaTypes[type] ?? type }))
}

function readTree(level: PlaceLevel, parent: string, stages: Stage[]): Place[] {
  if (level === 'stage') return stages.map(({ itemId, itemName }) => place(level, { id: itemId, name: itemName }))
  const buildings = stages
    .filter(({ itemId }) => level === 'unit' || isSame(itemId, parent))
    .flatMap(({ floorData }) => listProcess(floorData))
  if (level === 'building')
    return buildings.map(({ floorId, floorName, floorType }) =>
      place(level, { id: floorId, name: floorName, type: textOf(floorType) }),
    )
  const units = listProcess(buildings.find(({ floorId }) => isSame(floorId, parent))?.unitData)
  return units.map(({ unitId, unitName }) => place(level, { id: unitId, name: unitName }))
}

/** Where the rows of a level are, and which columns hold what. */
const sources: Record<TableLevel, { table: TableName; id: string; name: string; parent: string; sort: string }> = {
  room: { table: 'roomInfo', id: 'roomId', name: 'roomName', parent: 'unitId', sort: 'roomName' },
  storey: { table: 'projectFloorData', id: 'floorId', name: 'layername', parent: 'projecBuildid', sort: 'sort' },
  facade: { table: 'externalWallsData', id: 'wallId', name: 'name', parent: 'buildId', sort: 'sort' },
  pile: { table: 'projectPileData', id: 'pileId', name: 'name', parent: 'projectitemId', sort: 'sort' },
  basement: { table: 'projectBasementData', id: 'basementId', name: 'name', parent: 'projectitemId', sort: 'sort' },
  area: { table: 'projectAreaData', id: 'areaId', name: 'name', parent: 'projectitemId', sort: 'sort' },
  sitePlan: { table: 'sitePlanData', id: 'id', name: 'photoName', parent: 'projectitemId', sort: 'sort' },
  machine: { table: 'projectFloorDXJX', id: 'floorId', name: 'floorName', parent: 'itemId', sort: 'floorSort' },
}

function isTableLevel(level: PlaceLevel): level is TableLevel {
  return level in sources
}

/** A level can hold thousands of places: only what is needed of each leaves the database. */
const read = ['type', 'floorType', 'md5', 'apartmentId', 'flag']

async function readTable(level: TableLevel, parent: string, search = ''): Promise<Place[]> {
  const { table, id, name, parent: above, sort } = sources[level]
  const columns = tables[table].columns.filter(column => read.includes(column))
  // A text with a number at its start counts as that number, any other as 0.
  const rows = await SQLite_selSql<Record<string, string>>(
    `SELECT ${[id, name, ...columns].join(', ')} FROM ${table} WHERE ${above} = ? AND ${name} LIKE ?
     ORDER BY CAST(${sort} AS REAL), ${name}`,
    [parent, `%${search.trim()}%`],
  )
  return rows.map(row => ({
    level,
    id: row[id]!,
    name: toStr(row[name]!),
    type: textOf(row.type ?? row.floorType),
    md5: textOf(row.md5),
    apartmentId: textOf(row.apartmentId),
    undrawn: !row.md5?.trim() && !row.apartmentId,
    marked: row.flag === '1',
  }))
}

function place(level: PlaceLevel, { id, name, type = '' }: { id: string; name: string; type?: string }): Place {
  return { level, id, name: String(toStr(name)), type, md5: '', apartmentId: '', undrawn: false, marked: false }
}

function textOf(value: unknown): string {
  return String(toStr(value)).trim()
}
