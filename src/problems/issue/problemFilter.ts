// What the problem list can be narrowed by, beside the place.

import type { FilterGroup, FilterValue, FilterValues } from '@/components/FilterBar.vue'
import { t, type LanguageKey } from '@/core/texts/language'
import { problemFamilies, problemStates, severities } from '@/core/problems/problems'

/** No filter, in the fields of the list's request. */
export const allProblems: FilterValues = { bugstate: '', type: '', severityLevel: '', ifdelay: '' }

/** A question with "all" as its first answer. */
export function oneOf(field: string, options: (readonly [text: string, value: FilterValue])[]): FilterGroup {
  return { field, options: [[t('ID_All'), ''] as const, ...options].map(([text, value]) => ({ text, value })) }
}

type Family = (typeof problemFamilies)[keyof typeof problemFamilies]

export function problemFilterGroups({ categories }: Family = problemFamilies[1]): FilterGroup[] {
  const numbered = (labels: LanguageKey[]) => labels.map((label, index) => ({ text: t(label), value: index + 1 }))
  const states = [1, 2, 3] as const
  return [
    {
      field: 'bugstate',
      title: t('ID_STATUS'),
      options: states.map(state => ({ text: t(problemStates[state].label), value: String(state) })),
    },
    { field: 'type', title: t('ID_CATEGORY'), options: numbered(categories) },
    {
      field: 'severityLevel',
      title: t('ID_SEVERITY'),
      options: numbered(Object.values(severities).map(({ label }) => label)),
    },
    { field: 'ifdelay', title: t('ID_SCHEDULE'), options: numbered(['ID_OVERDUE', 'ID_NOT_YET_OVERDUE']) },
  ]
}
