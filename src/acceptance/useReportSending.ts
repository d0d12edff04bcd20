import { ref, type Ref } from 'vue'
import type { ReportForm } from '@/contract/acceptance'
import type { QueuedReport } from '@/contract/queues'
import { ownText } from '@/core/texts/ownTexts'
import { findRow, findSame, keepRows } from '@/core/sending/queue'
import { discardRow, type Sending } from '@/core/sending/submission'
import { useWindow } from '@/core/window/useWindow'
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
    await drop(waiting, rows)
    win.toast('已保存至待提交列表！', { time: 3000 })
    win.open('pendingList')
    win.closeWindow('nodeManagement')
    win.close()
    return true
  }

  async function submit() {
    const rows = reportRows(form)
    const saved = savedId && (await win.whileOpen(findRow(reportQueue, savedId)))
    await drop([...waiting, ...(saved ? [saved] : [])], rows)
    const sendings = await win.submitAll(reportQueue, rows, { form })
    waiting = rows.filter((_, index) => !isDone(sendings[index]!))
    if (waiting.length > 0) {
      await tellFailures(sendings)
      return false
    }
    win.toast('提交成功！', { time: 3000 })
    win.close()
    return true
  }

  async function tellFailures(sendings: Sending[]) {
    const positions = form.subjectIdList
    const names = new Map<string, string[]>()
    sendings.forEach((sending, index) => {
      if (isDone(sending)) return
      const reason = sending.state === 'kept' ? sending.reason : ''
      names.set(reason, [...(names.get(reason) ?? []), form.taskName || positions[index]!.name])
    })
    const reasons = [...names].map(([reason, places]) => {
      const place = places.join('、')
      return reason ? `${reason}(${place})` : `${place}提交失败！`
    })
    const isKept = sendings.some(({ state }) => state === 'kept')
    form.subjectIdList = positions.filter((_, index) => !isDone(sendings[index]!))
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

  return {
    isBusy,
    save: async () => void (await once(save)),
    submit: () => once(submit),
  }
}

function isDone({ state }: Sending): boolean {
  return state === 'accepted' || state === 'gone'
}
