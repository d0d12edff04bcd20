// The kinds of place in which a problem can lie. Their names are part of the stored description of a place.

import { readAreaTypes, type PlaceLevel } from '@/core/projects/places'
import { currentProject } from '@/core/projects/projects'

export interface PlaceKind {
  name: string
  /** What is listed; without it the place is described in words. */
  level?: PlaceLevel
  /** Only logistics areas of this type. */
  type?: string
}

const buildings: PlaceKind = { name: '楼栋', level: 'building' }

const kinds: PlaceKind[] = [
  buildings,
  { name: '桩基', level: 'pile' },
  { name: '地下室', level: 'basement' },
  { name: '园林', level: 'area' },
  { name: '总平面图', level: 'sitePlan' },
  { name: '其他' },
]

/** A logistics project has the types of area that the stage has in place of the general layout. */
export async function placeKinds(stageId: string): Promise<PlaceKind[]> {
  if (currentProject()?.projectType !== 'LX007') return kinds
  const types = await readAreaTypes(stageId)
  return [buildings, ...types.map(({ name, type }): PlaceKind => ({ name, type, level: 'area' }))]
}
