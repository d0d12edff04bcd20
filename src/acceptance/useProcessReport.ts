import { useRecord, type Loaded, type RecordOptions } from '@/components/useRecord'
import type { AcceptanceForm, ProcessReport, ProcessReportToOpen } from '@/contract/acceptance'
import { getNewRelPlanNodeManyDetail_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { isEmptyRecord } from '@/platform/http'
import { getRecord, getText } from '@/platform/store'

export interface OpenedReport {
  /** What this window was opened for; other windows may have written the key since. */
  opened: Partial<ProcessReportToOpen>
  projectId: string
  report: Loaded<ProcessReport>
  /** Opens another window for the same report. */
  openWith: (page: 'historicalRecord' | 'supervisorAcceptance') => void
}

/** The process report that the window was opened for, or that a saved form is about. */
export function useProcessReport(saved?: AcceptanceForm, record?: RecordOptions<ProcessReport>): OpenedReport {
  const win = useWindow()
  const opened: Partial<ProcessReportToOpen> = saved ? reportOf(saved) : (win.handOff('nodeParamsforDetails') ?? {})
  const projectId = opened.projectId || getText('currentProId')

  const report = useRecord(async options => {
    const { manyId, stastId, manyDetailType, messageId } = opened
    const fields = {
      ...{ projectId, manyId, stastId },
      roleCode: opened.roleCode || getRecord('userInfo')?.roleCode,
      ...(manyDetailType && { manyDetailType }),
      // The server marks the notification as read.
      ...(messageId && messageId !== 'record' && { messageId }),
    }
    const url = getNewRelPlanNodeManyDetail_URL
    const answer = await win.post_default<{ bean?: ProcessReport }>(url, fields, options)
    // Behind the camera a phone may end the page where there is no network: this very window shows the report again then.
    if (!answer.ok) return answer.failure && (JSON.parse(win.handed.seen ?? 'null') as ProcessReport | null)
    const { bean } = answer.reply
    if (!bean || isEmptyRecord(bean)) return undefined
    const found = { ...bean, newPlanTaskMany: bean.newPlanTaskMany ?? {} } as ProcessReport
    win.handed.seen = JSON.stringify(found)
    return found
  }, record)

  function openWith(page: 'historicalRecord' | 'supervisorAcceptance') {
    win.open(page, { handOff: { nodeParamsforDetails: opened as ProcessReportToOpen } })
  }

  return { opened, projectId, report, openWith }
}

function reportOf({ projectId, manyId, stastId, roleCode }: AcceptanceForm): ProcessReportToOpen {
  return { projectId, manyId, stastId, roleCode }
}
