import type { ReportForm } from '@/contract/acceptance'
import { ownText } from '@/core/texts/ownTexts'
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
  const sending = useSending()
  /** Its place is taken once. What waits since then stays, whatever the form goes on with. */
  let instead = savedId

  async function save() {
    win.toast('正在保存待提交数据，请稍候...')
    // A saved report that gets another place is copied; a sample only gets another name.
    await sending.save(reportQueue, reportRows(form), { instead: isLogistics(form) ? instead : undefined })
    win.toast('已保存至待提交列表！', { time: 3000 })
    win.open('pendingList')
    win.closeWindow('nodeManagement')
    win.close()
  }

  async function submit() {
    const names = positionsOf(form).map(({ name }) => name)
    const sent = await sending.submitAll(newReports, reportRows(form), { instead })
    instead = undefined
    if (sent.some(({ state }) => state !== 'accepted')) {
      form.subjectIdList = form.subjectIdList.filter((_, index) => sent[index]?.state !== 'accepted')
      await tellFailures(names, sent)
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

  return { save, submit }
}
