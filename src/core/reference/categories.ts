// The four-level catalogue of problem categories. One table holds the templates of all companies; a project uses those
// whose `lineCompanyId` is its `companyId` and whose `templetType` is its `projectType`.

import { application } from '../window/application'
import { SQLite_transaction } from '../storage/database'
import { quesTypeInfo_URL } from '../server/endpoints'
import { getProjectByProjectId } from '../projects/projects'
import { post_default } from '../server/request'
import { listProcess, toStr } from '../values/values'
import { replaceRows, type Fields } from './replaceRows'

export interface CategoryTemplate {
  id: string
  companyCode: string
  lineCompanyId: string
  companyName: string
  templeName: string
  /** Project type. */
  type: string
  /** 1 problem check, which is also meant when there is none; 2 patrol. */
  bugTypes?: number | string
  list: CategoryNode[]
}

export interface CategoryNode {
  id: string
  /** 1 to 4. */
  level: number
  name: string
  parentid: string
  state: string
  typeorder: number
  severityLevel?: string | null
  childtrees?: CategoryNode[] | null
}

/**
 * Fetches the catalogue again: all of it, or what belongs to the company of one project. Also known as
 * `quesTypeDataSynchronous`.
 * @returns whether the table now holds what the server has
 */
export async function fetchCategories(projectId = ''): Promise<boolean> {
  const url = quesTypeInfo_URL
  const { ok, reply } = await post_default<{ newBugTypes?: CategoryTemplate[] }>(
    application,
    url,
    { projectId },
    { noToast: true },
  )
  if (ok) await storeCategories(listProcess(reply.newBugTypes), projectId)
  return ok
}

/** Also known as `questionSearchKindList`. */
export function storeCategories(templates: CategoryTemplate[], projectId = ''): Promise<void> {
  const lineCompanyId = getProjectByProjectId(projectId)?.companyId ?? ''
  const rows = templates.flatMap(template => rowsOf(template, listProcess(template.list)))
  return SQLite_transaction(
    replaceRows('questionKindFromInfo', projectId ? { lineCompanyId } : {}, rows, {
      // The reply brings templates of other companies, too, and each row belongs to its own.
      lineCompanyId: 'lineCompanyId',
    }),
  )
}

/** The nodes with all that is below them, each with its path: "一级>二级>三级☆四级". */
function rowsOf(template: CategoryTemplate, nodes: CategoryNode[], above = ''): Fields[] {
  const {
    companyCode,
    lineCompanyId,
    companyName,
    id: templetId,
    templeName: templetName,
    type: templetType,
  } = template
  const bugTypes = Number(template.bugTypes) ? template.bugTypes : '1'
  const shared = { companyCode, lineCompanyId, companyName, templetId, templetName, templetType, bugTypes }
  return nodes.flatMap(node => {
    const level = Number(node.level)
    const allName = above + (level === 4 ? '☆' : above && '>') + String(toStr(node.name)).trim()
    const children = level < 4 ? listProcess(node.childtrees) : []
    return [{ ...node, ...shared, name: toStr(node.name), allName }, ...rowsOf(template, children, allName)]
  })
}
