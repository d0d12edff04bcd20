// What the older location picker lists, level by level: stages, buildings, units, rooms, and what lies around the buildings.

import { generalLayoutEntry, kindsAround, type PlaceEntry } from '@/components/places/aroundBuildings'
import { logisticsAreaTypes } from '@/contract/places'
import { readAreaTypes, readPlaces } from '@/core/projects/places'
import { t } from '@/core/texts/language'

/** Stands for places that nobody lists: they are described in words. */
const other = 'other'

/** How the older windows tell each other what kind of places they list; "4" is a place in words. */
export const searchFlags = { room: '0', basement: '1', pile: '2', area: '3', sitePlan: '5' } as const

export function isInWords(kind?: PlaceEntry): boolean {
  return kind?.id === other
}

/**
 * @param logistics around the buildings there are only areas, of the types that the stage has
 * @returns nothing below the places, and for those in words
 */
export function placesBelow(
  [stage, building, unit, place]: readonly PlaceEntry[],
  logistics: boolean,
): Promise<PlaceEntry[]> | undefined {
  if (!stage) return readPlaces({ level: 'stage' })
  if (!building) return withLayout(stage)
  if (!unit && building.id) return readPlaces({ level: 'unit', parent: building.id })
  if (!unit) return logistics ? areaTypes(stage) : Promise.resolve(kindsWithWords())
  if (place || isInWords(unit)) return undefined
  if (building.id) return readPlaces({ level: 'room', parent: unit.id })
  return readPlaces({ level: unit.level, parent: stage.id, type: unit.type })
}

async function withLayout({ id }: PlaceEntry): Promise<PlaceEntry[]> {
  const buildings = await readPlaces({ level: 'building', parent: id })
  return buildings.length > 0 ? [generalLayoutEntry(), ...buildings] : []
}

async function areaTypes({ id }: PlaceEntry): Promise<PlaceEntry[]> {
  const types = await readAreaTypes(id)
  return types.map(({ type }) => ({ level: 'area', id: '', type, name: logisticsAreaTypes[type] ?? '' }))
}

function kindsWithWords(): PlaceEntry[] {
  return [
    ...kindsAround(),
    { level: 'sitePlan', id: '', name: t('ID_GENERAL_LAYOUT') },
    { level: 'area', id: other, name: t('ID_OTHER') },
  ]
}

/** The oldest picker knows only rooms, and leaves out stages without buildings. */
export function roomsBelow([stage, building, unit, room]: readonly PlaceEntry[]): Promise<PlaceEntry[]> | undefined {
  if (!stage) return stagesWithBuildings()
  if (!building) return readPlaces({ level: 'building', parent: stage.id })
  if (!unit) return readPlaces({ level: 'unit', parent: building.id })
  return room ? undefined : readPlaces({ level: 'room', parent: unit.id })
}

async function stagesWithBuildings(): Promise<PlaceEntry[]> {
  const stages = await readPlaces({ level: 'stage' })
  const buildings = await Promise.all(stages.map(({ id }) => readPlaces({ level: 'building', parent: id })))
  return stages.filter((_, index) => buildings[index]!.length > 0)
}
