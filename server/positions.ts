// The positions at which the process steps of a project are accepted, in one list.

import type { PositionKind } from '../src/contract/acceptance'
import { publicAreaNames } from '../src/contract/places'
import { placesOf } from './places'
import { projects } from './projects'

/**
 * Flattens the separate lists of a project's places into one map of positions, each with its kind,
 * its parent and a readable address. makePositions goes from stages down to rooms and storeys,
 * because an address is built on that of the parent, which must be in the map already. positionsOf
 * keeps the finished map per project and hands the same one to every caller.
 */
export interface Position {
  id: string
  name: string
  kind: PositionKind
  /** What it is listed under: unit, building, machine or stage. */
  parentId: string
  /** Names from the project down, joined by ">". */
  address: string
}

const made = new Map<string, Map<string, Position>>()

/** By their ids, which begin with those of the places above. */
export function positionsOf(projectId: string): Map<string, Position> {
  const positions = made.get(projectId) ?? makePositions(projectId)
  made.set(projectId, positions)
  return positions
}

function makePositions(projectId: string): Map<string, Position> {
  const positions = new Map<string, Position>()
  const add = (kind: PositionKind, parentId: string, id: string, name: string) => {
    // A stage has no parent, so its address begins with the project's name: 一期 becomes the
    // project's name, ">" and 一期.
    const above =
      positions.get(parentId)?.address ?? projects.find(project => project.projectId === projectId)?.projectName
    positions.set(id, { id, name, kind, parentId, address: `${above}>${name}` })
  }
  const places = placesOf(projectId)
  for (const { itemId, itemName, floorData } of places.stages) {
    add('DX02', '', itemId, itemName)
    for (const { floorId, floorName, unitData } of floorData) {
      add('DX03', itemId, floorId, floorName)
      for (const { unitId, unitName } of unitData)
        if (!publicAreaNames.includes(unitName)) add('DX04', floorId, unitId, unitName)
    }
  }
  // Units of public areas were left out above, so their rooms find no parent and are left out too.
  for (const { roomId, roomName, unitId } of places.rooms)
    if (positions.has(unitId)) add('DX06', unitId, roomId, roomName)
  for (const { faceid, facename, floorid } of places.facades) add('DX07', floorid, faceid, facename)
  for (const { pileid, pilename, projectitem } of places.piles) add('DX08', projectitem, pileid, pilename)
  for (const { baseinfoid, areaname, projectitem } of places.basements) add('DX09', projectitem, baseinfoid, areaname)
  for (const { seaareaid, areaname, projectitem } of places.areas) add('DX10', projectitem, seaareaid, areaname)
  // The machine's own type serves as its kind. Machines must come before the storeys, which look
  // up their parent's kind.
  for (const { floorId, floorName, floorType, itemId } of places.machines) add(floorType, itemId, floorId, floorName)
  for (const { layerid, layername, projectitemfloorid } of places.storeys) {
    // Fails if a storey's building or machine isn't in the map yet.
    const above = positions.get(projectitemfloorid)!.kind
    add(above === 'DX12' ? 'DX13' : above === 'DX14' ? 'DX15' : 'DX05', projectitemfloorid, layerid, layername)
  }
  return positions
}
