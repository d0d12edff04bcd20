// What lies around the buildings of a stage, as the older location pickers list it: the general layout stands first among
// the buildings, and its kinds of place in place of units.

import type { Place } from '@/core/projects/places'
import { t } from '@/core/texts/language'

type Named = Pick<Place, 'level' | 'id' | 'name'>

export interface PlaceEntry extends Named, Partial<Omit<Place, keyof Named>> {
  /** Its name in the description of a place, which is never translated. */
  written?: string
}

export function generalLayoutEntry(): PlaceEntry {
  return { level: 'sitePlan', id: '', name: t('ID_GENERAL_LAYOUT_SECOND'), written: '总图' }
}

export function kindsAround(): PlaceEntry[] {
  return [
    { level: 'pile', id: '', name: t('ID_PILE'), written: '桩基' },
    { level: 'basement', id: '', name: t('ID_BASEMENT'), written: '地下室' },
    { level: 'area', id: '', name: t('ID_LANDSCAPE'), written: '园林' },
  ]
}
