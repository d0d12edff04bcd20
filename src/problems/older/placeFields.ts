// How the older place pickers tell each other what kind of places they show, and which field names one.

import type { NamedPlace } from '@/contract/problemPlaces'

/** By the kind of place that a problem list asks for. */
export const placeFields: Record<string, { searchFlag: string; field: Exclude<keyof NamedPlace, 'id'> }> = {
  10: { searchFlag: '0', field: 'roomnumber' },
  20: { searchFlag: '2', field: 'pilename' },
  30: { searchFlag: '1', field: 'areaname' },
  40: { searchFlag: '3', field: 'areaname' },
  50: { searchFlag: '5', field: 'photoName' },
  60: { searchFlag: '6', field: 'bugdesc' },
}
