// What image progress shows of what the server counts: which page follows a node, how buildings stand, and the cells of
// their floors and rooms.

import type { GridCell, GridColumn } from '@/components/progress/gridLayout'
import type { StackFloor } from '@/components/progress/FloorStacks.vue'
import type { Fill } from '@/components/progress/rates'
import type { PositionKind } from '@/contract/acceptance'
import type { BuildingRecord, ImagePlace, ImageProcess, ImageStep } from '@/contract/schedule'
import { isSame, listProcess } from '@/core/values/values'
import { asSent } from '@/platform/http'

const kindsOfBuildings: readonly PositionKind[] = ['DX03', 'DX05', 'DX06', 'DX07', 'DX11']

/** Whether some of these positions belong to a building. */
export function isInBuildings(kinds: readonly PositionKind[]): boolean {
  return kinds.some(kind => kindsOfBuildings.includes(kind))
}

/** What a tap on a node of the second level opens; nothing where there is no more to see. */
export function pageOf({
  isSkip,
  acceptanceObject,
}: ImageStep): 'vividProgress_position' | 'procedureSpeed' | undefined {
  if (!isSame(isSkip, 1)) return undefined
  return isInBuildings(listProcess(acceptanceObject)) ? 'vividProgress_position' : 'procedureSpeed'
}

// --- Buildings ------------------------------------------------------------------------------------------------------------

export interface Building extends BuildingRecord {
  /** The lowest first. */
  floors: StackFloor[]
  /** Number of floors that are done. */
  done: number
}

export function buildingsOf(lists: readonly BuildingRecord[][], kinds: readonly PositionKind[]): Building[] {
  const isByFloor = kinds.includes('DX05') || kinds.includes('DX06')
  return lists
    .filter(records => records.length > 0)
    .map(records => {
      const building = isByFloor ? records[0]! : records.at(-1)!
      const floors = (isByFloor ? asSent(records) : floorsOf(building)).map(({ layerName, layerState, lineFloor }) => ({
        done: isSame(layerState, 1),
        line: nameOf(layerName) === nameOf(lineFloor) ? nameOf(lineFloor) : undefined,
      }))
      return { ...building, floors, done: floors.filter(({ done }) => done).length }
    })
}

/** Of a building that is done as a whole or not at all. */
function floorsOf({ maxLayer, floorState, lineFloor }: BuildingRecord) {
  return Array.from({ length: Number(maxLayer) || 0 }, (_, index) => ({
    layerName: String(index + 1),
    layerState: floorState,
    lineFloor,
  }))
}

/** "12层" and 12 are the same floor. */
function nameOf(floor: string | number | null | undefined): string {
  return String(floor ?? '').replace('层', '')
}

// --- Cells ----------------------------------------------------------------------------------------------------------------

/** By the state of a place. */
const fills: Record<string, Fill> = { 0: 'grey', 1: 'orange', 2: 'green', 3: 'red', 4: 'blue' }

function cell({ state }: Pick<ImagePlace, 'state'>, text?: string): GridCell {
  return { fill: fills[String(state)], text }
}

type Places = readonly ImagePlace[]

const areas = (places: Places) => places.map(place => [cell(place, place.areaName)]).reverse()

/** For each kind of place, in the order of the page, the floors of a column; the server lists most from the top down. */
const floorsBy: Record<string, (places: Places) => GridColumn['floors']> = {
  DX05: places => places.map(place => [cell(place, place.layerName)]).reverse(),
  DX09: areas,
  DX10: areas,
  DX07: places => [places.map(place => cell(place, place.areaName?.slice(0, 1)))],
  DX03: places => places.map(place => [cell(place)]).reverse(),
  DX06: places =>
    places.map(({ roomlists }) => asSent(listProcess(roomlists)).map(room => cell(room, room.roomNumber))).reverse(),
  DX11: places => places.map(buildingsBesideBasements).reverse().flat(),
}

function buildingsBesideBasements({ bulidingList, baseinfoList }: ImagePlace): (GridCell | undefined)[][] {
  const [buildings, basements] = [asSent(listProcess(bulidingList)), asSent(listProcess(baseinfoList))]
  const floors = Math.max(1, basements.length)
  return Array.from({ length: floors }, (_, floor) => [
    ...buildings.map(building => (floor === 0 ? { ...cell(building), floors } : undefined)),
    ...basements.slice(floor, floor + 1).map(basement => cell(basement, basement.areaName)),
  ])
}

/** Steps that are accepted at other places, at piles for one, have no column. */
export function columnsOf(processes: readonly ImageProcess[]): GridColumn[] {
  return Object.entries(floorsBy).flatMap(([kind, floors]) =>
    processes
      .filter(({ acceptanceObject }) => acceptanceObject === kind)
      .map(({ nodeName, lists }) => ({ name: nodeName, floors: floors(asSent(listProcess(lists))) })),
  )
}
