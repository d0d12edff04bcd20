// How the older place pickers tell each other what kind of places they show, and which field names one.

import type { NamedPlace } from '@/contract/problemPlaces'
import type { LanguageKey } from '@/core/texts/language'

interface PlaceKind {
  searchFlag: string
  field: Exclude<keyof NamedPlace, 'id'>
  /** Of what lies around the buildings. */
  label?: LanguageKey
}

/** By the kind of place that a problem list asks for. */
export const placeFields: Record<string, PlaceKind> = {
  10: { searchFlag: '0', field: 'roomnumber' },
  20: { searchFlag: '2', field: 'pilename', label: 'ID_PILE' },
  30: { searchFlag: '1', field: 'areaname', label: 'ID_BASEMENT' },
  40: { searchFlag: '3', field: 'areaname', label: 'ID_LANDSCAPE' },
  50: { searchFlag: '5', field: 'photoName', label: 'ID_GENERAL_LAYOUT' },
  60: { searchFlag: '6', field: 'bugdesc', label: 'ID_OTHER' },
}
