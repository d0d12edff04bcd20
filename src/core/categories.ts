// Reads the catalogue of problem categories that belongs to the current project.

import type { CategoryRow } from '@/contract/categories'
import { SQLite_selSql } from './database'
import { currentProject } from './projects'

/** Read as a whole: then every level and a search are there at once, whatever is written to the table meanwhile. */
export interface CategoryTree {
  /** The first level; the others are below each node. */
  first: CategoryRow[]
  below: (node: CategoryRow) => CategoryRow[]
  /** Categories, that is nodes of the fourth level, whose path contains the text. */
  search: (text: string) => CategoryRow[]
}

/** @param bugTypes only the templates of this kind: "1" problem check, "2" patrol */
export async function readCategories(bugTypes?: string): Promise<CategoryTree> {
  const { companyId = '', projectType = '' } = currentProject() ?? {}
  const kind = bugTypes === undefined ? '' : ' AND bugTypes = ?'
  return categoryTree(
    await SQLite_selSql<CategoryRow>(
      `SELECT * FROM questionKindFromInfo WHERE lineCompanyId = ? AND templetType = ?${kind} ORDER BY CAST(typeorder AS REAL)`,
      [companyId, projectType, ...(bugTypes === undefined ? [] : [bugTypes])],
    ),
  )
}

/** @param rows with siblings in their order */
export function categoryTree(rows: CategoryRow[]): CategoryTree {
  const level = (number: string) => rows.filter(row => row.level === number)
  const [second, types] = [level('2'), level('4')]
  const children = new Map<string, CategoryRow[]>()
  for (const row of rows) {
    const siblings = children.get(row.parentid)
    if (siblings) siblings.push(row)
    else children.set(row.parentid, [row])
  }

  return {
    first: level('1'),
    below(node) {
      // Templates of one kind share the nodes below first-level nodes of the same name.
      if (node.level === '1') return second.filter(({ allName }) => allName.startsWith(`${node.name.trim()}>`))
      return children.get(node.id) ?? []
    },
    search(text) {
      const wanted = text.toLowerCase()
      return types.filter(({ allName }) => allName.toLowerCase().includes(wanted))
    },
  }
}
