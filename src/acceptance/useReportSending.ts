import type { ReportForm } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { ownText } from '@/core/texts/ownTexts'
import { orNothing } from '@/core/storage/database'
import { findRow, findSame } from '@/core/sending/queue'
import { discardRow } from '@/core/sending/submission'
import { useSending, type Sent } from '@/core/sending/useSending'
import { useWindow } from '@/core/window/useWindow'
import { isLogistics, positionsOf, reportRows } from './reportForm'
import { newReports, reportQueue } from './reportQueue'

export interface ReportSending {
  /** Lets the reports wait in the pending list, and closes the form. */
  save: () => Promise<void>
  /**
   * Sends a report for each position, and closes the form when the server has all.
   * @returns whether it has; the others stay in the form
   */
  submit: () => Promise<boolean>
}

/** @param savedId the row of the pending list from which the form was opened */
export function useReportSending(form: ReportForm, savedId?: string): ReportSending {
  const win = useWindow()
  const sending = useSending(form)
  /** The row in which the report waits already. A sample may get another name there; any other change makes a new one. */
  let waitingId = savedId

  async function save() {
    win.toast('正在保存待提交数据，请稍候...')
    await win.whileOpen(write(reportRows(form)))
    win.toast('已保存至待提交列表！', { time: 3000 })
    win.open('pendingList')
    win.closeWindow('nodeManagement')
    win.close()
  }

  async function submit() {
    const positions = positionsOf(form)
    const rows = reportRows(form)
    if (waitingId && !rows.some(({ id }) => id === waitingId)) await orNothing(write(rows))
    const sent = await sending.submitAll(newReports, rows, {
      async follow(sendings) {
        // What was opened from the list has gone out as a report of another position.
        if (savedId && sendings.some(({ state }) => state === 'accepted'))
          await discard(savedId, row => !isAmong(rows, row))
      },
    })
    const accepted = positions.filter((_, index) => sent[index]!.state === 'accepted').map(({ subjectId }) => subjectId)
    if (accepted.length < rows.length) {
      form.subjectIdList = form.subjectIdList.filter(({ subjectId }) => !accepted.includes(subjectId))
      if (isLogistics(form)) waitingId = (await orNothing(findSame(reportQueue, rows[0]!)))?.id
      await tellFailures(
        positions.map(({ name }) => name),
        sent,
      )
      return false
    }
    win.toast('提交成功！', { time: 3000 })
    win.close()
    return true
  }

  async function tellFailures(names: string[], sent: Sent[]) {
    const places = new Map<string, string[]>()
    sent.forEach((sending, index) => {
      if (sending.state === 'accepted') return
      const reason = sending.state === 'kept' ? sending.reason : ''
      places.set(reason, [...(places.get(reason) ?? []), names[index]!])
    })
    const reasons = [...places].map(([reason, names]) => {
      const place = names.join('、')
      return reason ? `${reason}(${place})` : `${place}提交失败！`
    })
    const isKept = sent.some(({ state }) => state === 'kept')
    const text = [...reasons, ...(isKept ? [ownText('keptForLater')] : [])].join('\n')
    await win.alert({ title: '提示', text, buttons: ['确定'] })
  }

  /** Writes them down, and only then takes away what has waited for the same position, also under another name. */
  async function write(rows: QueuedReport[]) {
    const before = waitingId && (await orNothing(findRow(reportQueue, waitingId)))
    await sending.write(reportQueue, rows)
    if (before) await discard(before.id, row => row.viewid_text === before.viewid_text && isAmong(rows, row))
  }

  async function discard(id: string, isOver: (row: QueuedReport) => boolean) {
    const row = await orNothing(findRow(reportQueue, id))
    if (row && isOver(row)) await orNothing(discardRow(reportQueue, row))
  }

  return { save, submit }
}

/** Whether one of these is about the same step at the same position. */
function isAmong(rows: QueuedReport[], row: QueuedReport): boolean {
  return rows.some(other => workOf(other) === workOf(row))
}

function workOf({ pamars }: QueuedReport): string {
  const { projectItemId, nodeTypeId, subjectIdList } = JSON.parse(pamars)
  return [projectItemId, nodeTypeId, ...subjectIdList].join()
}
