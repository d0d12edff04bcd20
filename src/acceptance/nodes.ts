// The process nodes of a stage: three levels, of which the third is reported.

import type { ProcessNode } from '@/contract/acceptance'
import type { AppWindow } from '@/core/window/AppWindow'
import { orNothing } from '@/core/storage/database'
import { getNewRelPlanNodeType_URL } from '@/core/server/endpoints'
import { storeNodes, type StageNodes } from '@/core/reference/processNodes'
import { isSame, listProcess } from '@/core/values/values'
import { machineKinds } from './positions'

/** What somebody came to report: only hidden works, or only large machines. */
export interface Entry {
  hiddenWorks: boolean
  machinery: boolean
}

/**
 * The first level, with all that is under it; without the server as the phone knows it.
 * @returns nothing when it doesn't
 */
export async function readNodes(
  win: AppWindow,
  projectId: string,
  projectItemId: string,
): Promise<ProcessNode[] | undefined> {
  const place = { projectId, projectItemId }
  const stored = await orNothing(readStored(win, projectItemId))
  const { ok, reply } = await win.post_default<{ datas?: StageNodes[] }>(getNewRelPlanNodeType_URL, place, {
    quiet: !navigator.onLine,
    isKnown: Boolean(stored?.length),
  })
  if (!ok) return stored
  const stages = listProcess(reply.datas)
  void orNothing(storeNodes(place, stages))
  const { planId, data } = stages[0] ?? { planId: '' }
  return (listProcess(data) as unknown as ProcessNode[]).map(node => ({ ...node, planId }))
}

export async function readStored(win: AppWindow, projectItemId: string): Promise<ProcessNode[] | undefined> {
  const sql = 'SELECT nodeTypeData FROM new_relplan_nodetype_list WHERE projectItemId = ?'
  const [stored] = await win.SQLite_selSql<{ nodeTypeData: string }>(sql, [projectItemId])
  return stored && JSON.parse(stored.nodeTypeData)
}

export function isShown(node: ProcessNode, entry: Entry): boolean {
  const fits = !entry.hiddenWorks || isSame(node.isHiddenworks, 1)
  const { nodeLevel, children, acceptanceObject } = node
  if (isSame(nodeLevel, 3)) return fits && (!entry.machinery || machineKinds.includes(acceptanceObject!))
  const below = isSame(nodeLevel, 2) ? listProcess(children) : []
  return below.length > 0 ? below.some(node => isShown(node, entry)) : fits
}
