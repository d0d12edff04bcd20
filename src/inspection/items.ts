// The acceptance items of a step, as the phone holds them.

import type { AcceptanceItem } from '@/contract/acceptance'
import type { InspectionItem } from '@/contract/inspection'
import { fetchNodeItems } from '@/core/reference/processNodes'
import { isDefine, isSame, toStr } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'

export interface Items {
  /** Judged by eye. */
  main: InspectionItem[]
  /** Measured. */
  general: InspectionItem[]
}

export function hasAny({ main, general }: Items): boolean {
  return main.length + general.length > 0
}

/**
 * A step has its own items, or those that process acceptance checks at it. Where the phone has none of the project, as after
 * its cache was cleared, the server is asked for them.
 */
export async function readItems(win: AppWindow, nodeTypeId: string, projectId: string): Promise<Items> {
  const items = await readStored(win, nodeTypeId, projectId)
  if (hasAny(items) || !navigator.onLine || (await hasItems(win, projectId))) return items
  return (await fetchNodeItems({ projectId })) ? readStored(win, nodeTypeId, projectId) : items
}

async function hasItems(win: AppWindow, projectId: string): Promise<boolean> {
  const sql = 'SELECT id FROM new_relnodeitem_list WHERE projectId = ? LIMIT 1'
  return (await win.SQLite_selSql(sql, [projectId])).length > 0
}

async function readStored(win: AppWindow, nodeTypeId: string, projectId: string): Promise<Items> {
  const sql = 'SELECT * FROM nodeFromInfo WHERE nodeid = ? ORDER BY CAST(termorder AS REAL)'
  const own = await win.SQLite_selSql<InspectionItem>(sql, [nodeTypeId])
  const items = own.length > 0 ? own : await readShared(win, nodeTypeId, projectId)
  return {
    main: items.filter(({ termtype }) => isSame(termtype, 0)),
    general: items.filter(({ termtype }) => isSame(termtype, 1)),
  }
}

type SharedItem = AcceptanceItem & { projectId: string; relNodeTypeId: string }

async function readShared(win: AppWindow, nodeTypeId: string, projectId: string): Promise<InspectionItem[]> {
  // Owners sample in projects whose data isn't on their phone: the step is the same in all of them.
  const sql = 'SELECT * FROM new_relnodeitem_list WHERE nodeTypeId = ? ORDER BY projectId = ? DESC, rowid'
  const items = await win.SQLite_selSql<SharedItem>(sql, [nodeTypeId, projectId])
  // Each stage has it in a plan of its own.
  const isOfFirst = (item: SharedItem) =>
    item.projectId === items[0]!.projectId && item.relNodeTypeId === items[0]!.relNodeTypeId
  return items.filter(isOfFirst).map(inspectionItem)
}

function inspectionItem({ nodeItemId, itemName, isMainControl, unitType, low, high }: SharedItem): InspectionItem {
  const hasRange = isDefine(String(low)) && isDefine(String(high))
  return {
    id: nodeItemId,
    termtype: isSame(isMainControl, 1) ? 0 : 1,
    termtitle: '',
    termname: itemName,
    unittype: toStr(unitType ?? ''),
    comparetype: hasRange ? '=><=' : '',
    low: String(toStr(low)),
    high: String(toStr(high)),
    vdesc: hasRange ? `${low}~${high}` : '',
  }
}
