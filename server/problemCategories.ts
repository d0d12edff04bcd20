// The categories under which problems are filed: the fourth level of the catalogue.

import type { CategoryNode } from '../src/core/reference/categories'
import { categoryTemplates } from './categories'

export interface Category {
  id: string
  /** From the first level down. */
  names: string[]
  /** 1 functional defect to 4 slight. */
  severityLevel: number
}

const byTemplate = new Map(categoryTemplates.map(({ id, list }) => [id, list.flatMap(node => categoriesIn(node))]))
const byId = new Map([...byTemplate.values()].flat().map(category => [category.id, category]))

export function findCategory(id: string): Category | undefined {
  return byId.get(id)
}

/** @param kind 1 problem check, 2 patrol */
export function categoriesOf(companyId: string, projectType: string, kind: 1 | 2): Category[] {
  return byTemplate.get(`${companyId}-${projectType}-${kind}`) ?? []
}

function categoriesIn({ id, name, severityLevel, childtrees }: CategoryNode, above: string[] = []): Category[] {
  const names = [...above, name]
  if (childtrees) return childtrees.flatMap(node => categoriesIn(node, names))
  return [{ id, names, severityLevel: Number(severityLevel) }]
}
