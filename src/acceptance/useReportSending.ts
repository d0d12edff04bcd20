import type { ReportForm } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { ownText } from '@/core/texts/ownTexts'
import { findRow, findSame } from '@/core/sending/queue'
import { discardRow } from '@/core/sending/submission'
import { useSending, type Sent } from '@/core/sending/useSending'
import { useWindow } from '@/core/window/useWindow'
import { reportRows } from './reportForm'
import { reportQueue } from './reportQueue'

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
  /** Rows of an attempt that failed; they wait in the pending list as long as the form holds their positions. */
  let waiting: QueuedReport[] = []

  async function save() {
    win.toast('正在保存待提交数据，请稍候...')
    const rows = reportRows(form)
    await sending.save(reportQueue, rows)
    await drop(waiting, rows)
    win.toast('已保存至待提交列表！', { time: 3000 })
    win.open('pendingList')
    win.closeWindow('nodeManagement')
    win.close()
  }

  async function submit() {
    const rows = reportRows(form)
    const saved = savedId && (await win.whileOpen(findRow(reportQueue, savedId)))
    await drop([...waiting, ...(saved ? [saved] : [])], rows)
    const sent = await sending.submitAll(reportQueue, rows)
    waiting = rows.filter((_, index) => sent[index]!.state !== 'accepted')
    if (waiting.length > 0) {
      await tellFailures(sent)
      return false
    }
    win.toast('提交成功！', { time: 3000 })
    win.close()
    return true
  }

  async function tellFailures(sent: Sent[]) {
    const positions = form.subjectIdList
    const names = new Map<string, string[]>()
    sent.forEach((sending, index) => {
      if (sending.state === 'accepted') return
      const reason = sending.state === 'kept' ? sending.reason : ''
      names.set(reason, [...(names.get(reason) ?? []), form.taskName || positions[index]!.name])
    })
    const reasons = [...names].map(([reason, places]) => {
      const place = places.join('、')
      return reason ? `${reason}(${place})` : `${place}提交失败！`
    })
    const isKept = sent.some(({ state }) => state === 'kept')
    form.subjectIdList = positions.filter((_, index) => sent[index]!.state !== 'accepted')
    const text = [...reasons, ...(isKept ? [ownText('keptForLater')] : [])].join('\n')
    await win.alert({ title: '提示', text, buttons: ['确定'] })
  }

  /** Takes away what waits for positions that are no longer in the form. */
  async function drop(waiting: QueuedReport[], rows: QueuedReport[]) {
    for (const row of waiting.filter(({ id }) => !rows.some(row => row.id === id))) {
      const kept = await win.whileOpen(findSame(reportQueue, row))
      if (kept) await win.whileOpen(discardRow(reportQueue, kept))
    }
  }

  return { save, submit }
}
