import { computed, ref, type ComputedRef } from 'vue'
import type { AcceptanceItem, ReportForm } from '@/contract/acceptance'
import type { AppWindow } from '@/core/window/AppWindow'
import { orNothing } from '@/core/storage/database'
import { getNewRelPlanNodeItem_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { listProcess } from '@/core/values/values'
import { freshItem, isMainControl } from './items'

type Report = Pick<ReportForm, 'projectId' | 'relPlanNodeId' | 'Model_newRelPlanNodeItemList'>

export interface Items {
  /** Only 'loaded' items say what has to be checked: none may be among them. */
  state: ComputedRef<'none' | 'loading' | 'loaded' | 'failed'>
  load: () => Promise<void>
}

/** The acceptance items of the node in a report; they start afresh with every load. */
export function useItems(report: Report): Items {
  const win = useWindow()
  const hasFailed = ref(false)
  let latest = 0

  const state = computed(() => {
    if (!report.relPlanNodeId) return 'none'
    if (report.Model_newRelPlanNodeItemList.relPlanNodeId === report.relPlanNodeId) return 'loaded'
    return hasFailed.value ? 'failed' : 'loading'
  })

  async function load() {
    const { projectId, relPlanNodeId } = report
    const mine = ++latest
    hasFailed.value = false
    const stored = await readStored(win, projectId, relPlanNodeId)
    const { ok, reply } = await win.post_default<{ data?: AcceptanceItem[] }>(
      getNewRelPlanNodeItem_URL,
      { relNodeTypeId: relPlanNodeId },
      { quiet: !navigator.onLine, isKnown: Boolean(stored?.length) },
    )
    const items = ok ? listProcess(reply.data) : stored
    // Another node was chosen meanwhile, or the same one again.
    if (mine !== latest || relPlanNodeId !== report.relPlanNodeId) return
    hasFailed.value = !items
    if (!items) return
    report.Model_newRelPlanNodeItemList = {
      relPlanNodeId,
      nodeItemListMain: items.filter(isMainControl).map(freshItem),
      nodeItemListCommon: items.filter(item => !isMainControl(item)).map(freshItem),
    }
  }

  return { state, load }
}

/** Those of a project come together: nothing where the phone has none of any node. */
async function readStored(
  win: AppWindow,
  projectId: string,
  relPlanNodeId: string,
): Promise<AcceptanceItem[] | undefined> {
  const read = (where: string, id: string) =>
    orNothing(win.SQLite_selSql<AcceptanceItem>(`SELECT * FROM new_relnodeitem_list WHERE ${where}`, [id]))
  const items = await read('relNodeTypeId = ?', relPlanNodeId)
  return items?.length || (await read('projectId = ? LIMIT 1', projectId))?.length ? items : undefined
}
