// What lies around the buildings of a stage, as the older location pickers list it: the general layout stands first among
// the buildings, and its kinds of place in place of units.

import type { Place } from '@/core/projects/places'
import { t } from '@/core/texts/language'

type Named = Pick<Place, 'level' | 'id' | 'name'>

export interface PlaceEntry extends Named, Partial<Omit<Place, keyof Named>> {}

export function generalLayoutEntry(): PlaceEntry {
  return { level: 'sitePlan', id: '', name: t('ID_GENERAL_LAYOUT_SECOND') }
}

export function kindsAround(): PlaceEntry[] {
  return [
    { level: 'pile', id: '', name: t('ID_PILE') },
    { level: 'basement', id: '', name: t('ID_BASEMENT') },
    { level: 'area', id: '', name: t('ID_LANDSCAPE') },
  ]
}
