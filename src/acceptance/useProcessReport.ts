import { useRecord, type Loaded, type RecordOptions } from '@/components/useRecord'
import type { AcceptanceForm, ProcessReport, ProcessReportToOpen } from '@/contract/acceptance'
import { useKeptForm } from '@/core/sending/keptForm'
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

/**
 * The process report that the window was opened for, or that a saved form is about.
 * @param isDecided the user decides about it here, with photos: behind the camera a phone may end the page where there is no
 *   network, and this very window shows the report again then
 */
export function useProcessReport(
  saved?: AcceptanceForm,
  { isDecided = false, ...record }: RecordOptions<ProcessReport> & { isDecided?: boolean } = {},
): OpenedReport {
  const win = useWindow()
  const opened: Partial<ProcessReportToOpen> = saved ? reportOf(saved) : (win.handOff('nodeParamsforDetails') ?? {})
  const projectId = opened.projectId || getText('currentProId')

  const fresh: { opened: object; report?: ProcessReport } = { opened }
  const seen = isDecided ? useKeptForm(fresh, `report/${opened.manyId}`) : fresh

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
    if (!answer.ok) return answer.failure && seen.report
    const { bean } = answer.reply
    if (!bean || isEmptyRecord(bean)) return undefined
    const found = { ...bean, newPlanTaskMany: bean.newPlanTaskMany ?? {} } as ProcessReport
    seen.report = found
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
