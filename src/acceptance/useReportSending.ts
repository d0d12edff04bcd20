import { ref, type Ref } from 'vue'
import type { ReportForm } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { ownText } from '@/core/ownTexts'
import { findRow, findSame, keepRows } from '@/core/queue'
import { discardRow, type Sending } from '@/core/submission'
import { useWindow } from '@/core/useWindow'
import { reportRows } from './reportForm'
import { reportQueue } from './reportQueue'

export interface ReportSending {
  /** Nothing else may start meanwhile. */
  isBusy: Ref<boolean>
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
  const isBusy = ref(false)
  /** Rows of an attempt that failed; they wait in the pending list as long as the form holds their positions. */
  let waiting: QueuedReport[] = []

  async function once(work: () => Promise<boolean>): Promise<boolean> {
    isBusy.value = true
    try {
      return await work()
    } finally {
      isBusy.value = false
    }
  }

  async function save() {
    win.toast('正在保存待提交数据，请稍候...')
    const rows = reportRows(form)
    await win.whileOpen(keepRows(reportQueue, rows))
    await dropWaiting(rows)
    win.toast('已保存至待提交列表！', { time: 3000 })
    win.open('pendingList')
    win.closeWindow('nodeManagement')
    win.close()
    return true
  }

  async function submit() {
    const rows = reportRows(form)
    await dropWaiting(rows)
    const sendings = await win.submitAll(reportQueue, rows, { form })
    const failed = rows.filter((_, index) => !isDone(sendings[index]!))
    if (failed.length > 0) {
      waiting = failed
      await tellFailures(sendings)
      return false
    }
    await dropSaved()
    win.toast('提交成功！', { time: 3000 })
    win.close()
    return true
  }

  async function tellFailures(sendings: Sending[]) {
    const positions = form.subjectIdList
    const name = (index: number) => positions[index]?.name || form.taskName
    const reasons = sendings.flatMap((sending, index) => {
      if (isDone(sending)) return []
      return sending.state === 'kept' ? `${sending.reason}(${name(index)})` : `${name(index)}提交失败！`
    })
    const isKept = sendings.some(({ state }) => state === 'kept')
    form.subjectIdList = positions.filter((_, index) => !isDone(sendings[index]!))
    const text = [...reasons, ...(isKept ? [ownText('keptForLater')] : [])].join('\n')
    await win.alert({ title: '提示', text, buttons: ['确定'] })
  }

  /** Positions that are no longer in the form are no longer to be reported. */
  async function dropWaiting(rows: QueuedReport[]) {
    const dropped = waiting.filter(({ id }) => !rows.some(row => row.id === id))
    waiting = []
    for (const row of dropped) {
      const kept = await win.whileOpen(findSame(reportQueue, row))
      if (kept) await win.whileOpen(discardRow(reportQueue, kept))
    }
  }

  /** The report has been sent from here, perhaps for another position. */
  async function dropSaved() {
    const row = savedId && (await win.whileOpen(findRow(reportQueue, savedId)))
    if (row) await win.whileOpen(discardRow(reportQueue, row))
  }

  return {
    isBusy,
    save: async () => void (await once(save)),
    submit: () => once(submit),
  }
}

function isDone({ state }: Sending): boolean {
  return state === 'accepted' || state === 'gone'
}
