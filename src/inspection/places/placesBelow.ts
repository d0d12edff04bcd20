// What a picker lists, level by level. Around the buildings of a stage lie piles, basements and landscape areas: they stand
// first among the buildings, and in place of units.

import { generalLayoutEntry, kindsAround, type PlaceEntry } from '@/components/places/aroundBuildings'
import { readPlaces } from '@/core/projects/places'
import type { Picker } from './pickers'

/** @returns nothing below the places */
export function placesBelow({ way, purpose }: Picker, path: readonly PlaceEntry[]): Promise<PlaceEntry[]> | undefined {
  const level = way[path.length]
  if (!level) return undefined
  const [stage, building, kind] = path
  const hasLayout = way.includes('room')
  if (level === 'building' && hasLayout) return withLayout(stage!, purpose === 'report')
  if (building?.level === 'sitePlan')
    return kind ? readPlaces({ level: kind.level, parent: stage!.id }) : Promise.resolve(kindsAround())
  return readPlaces({ level, parent: path.at(-1)?.id })
}

async function withLayout(stage: PlaceEntry, alsoAlone: boolean): Promise<PlaceEntry[]> {
  const buildings = await readPlaces({ level: 'building', parent: stage.id })
  if (buildings.length === 0 && !alsoAlone) return []
  return [generalLayoutEntry(), ...buildings]
}
