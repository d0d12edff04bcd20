// Reads the catalogue of problem categories that belongs to the current project.

import type { CategoryRow } from '@/contract/categories'
import { SQLite_selSql } from '../storage/database'
import { currentProject } from './projects'

/** Read as a whole: then every level and a search are there at once, whatever is written to the table meanwhile. */
export interface CategoryTree {
  /** The first level. */
  first: CategoryRow[]
  below: (node: CategoryRow) => CategoryRow[]
  above: (node: CategoryRow) => CategoryRow | undefined
  /** The categories themselves, that is nodes of the fourth level, with a path that contains the text. */
  search: (text: string) => CategoryRow[]
}

/**
 * The whole catalogue in the server's order, or by its numbers, beginning with the first level of one kind of problem.
 * @param bugTypes "1" problem check, "2" patrol
 */
export async function readCategories(bugTypes?: string): Promise<CategoryTree> {
  const { companyId = '', projectType = '' } = currentProject() ?? {}
  const rows = await SQLite_selSql<CategoryRow>(
    'SELECT * FROM questionKindFromInfo WHERE lineCompanyId = ? AND templetType = ? ORDER BY rowid',
    [companyId, projectType],
  )
  if (bugTypes === undefined) return categoryTree(rows)
  const byNumber = rows.sort((one, other) => Number(one.typeorder) - Number(other.typeorder))
  return templateTree(byNumber, bugTypes)
}

function categoryTree(rows: CategoryRow[]): CategoryTree {
  const nodes = new Map(rows.map(row => [row.id, row]))
  const children = new Map<string, CategoryRow[]>()
  for (const row of rows) {
    const siblings = children.get(row.parentid)
    if (siblings) siblings.push(row)
    else children.set(row.parentid, [row])
  }
  const categories = rows.filter(({ level }) => level === '4')
  return {
    first: rows.filter(({ level }) => level === '1'),
    below: ({ id }) => children.get(id) ?? [],
    above: ({ parentid }) => nodes.get(parentid),
    search(text) {
      const wanted = text.toLowerCase()
      return categories.filter(({ allName }) => allName.toLowerCase().includes(wanted))
    },
  }
}

/** The templates share what lies below first-level nodes of the same name. */
function templateTree(rows: CategoryRow[], bugTypes: string): CategoryTree {
  const tree = categoryTree(rows)
  const first = tree.first.filter(row => row.bugTypes === bugTypes)
  const second = rows.filter(({ level }) => level === '2')
  const below = ({ name }: CategoryRow) => second.filter(({ allName }) => allName.startsWith(`${name.trim()}>`))
  return { ...tree, first, below: node => (node.level === '1' ? below(node) : tree.below(node)) }
}
