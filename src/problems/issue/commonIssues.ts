// The categories that a person chooses again and again.

import type { CategoryRow, CommonIssue } from '@/contract/categories'
import type { ProjectRecord } from '@/contract/records'
import { isSame } from '@/core/values/values'

const limit = 30

export type CommonIssueOrder = 'count' | 'time'

/** The most often, or the most recently, chosen first. */
export function sortIssues(list: readonly CommonIssue[], order: CommonIssueOrder): CommonIssue[] {
  return [...list].sort((one, other) => other[order] - one[order])
}

/** Each line company has a catalogue for each type of project. An entry that doesn't say whose it is belongs to all. */
export function isInCatalogueOf({ companyId, projectType }: Partial<ProjectRecord> = {}) {
  return ({ lineCompanyId = companyId, templetType = projectType }: Partial<CommonIssue>): boolean =>
    isSame(lineCompanyId, companyId) && isSame(templetType, projectType)
}

/** Counts one more choice of a category that is listed; it keeps its place. */
export function countIssue(list: readonly CommonIssue[], id: string, now = Date.now()): CommonIssue[] {
  return list.map(entry => (entry.id === id ? { ...entry, count: entry.count + 1, time: now } : entry))
}

/**
 * Counts the choice of a category from the catalogue. A new one comes first; a full list loses its last one.
 * @param path its nodes from the first level down
 */
export function addIssue(list: readonly CommonIssue[], path: readonly CategoryRow[], now = Date.now()): CommonIssue[] {
  const node = path.at(-1)!
  if (list.some(({ id }) => id === node.id)) return countIssue(list, node.id, now)
  const names = path.map(({ name }) => name)
  const entry = { ...node, count: 1, time: now, descName: names.slice(2).join('>'), allNamebyLevel: names.join('>') }
  return [entry, ...list.slice(0, limit - 1)]
}
