// How much waits for the user. Every footer shows the number of open to-dos.

import { ref } from 'vue'
import { getRecord, getText, setText } from '@/platform/store'
import type { AppWindow } from './AppWindow'
import { info_get_numbers_URL } from './endpoints'
import { countNotices } from './newNotices'

export interface Counts {
  dealcount?: number | string
  notifycount?: number | string
  /** Overdue problems. */
  delaycount?: number | string
}

const count = ref(getText('todoListCount'))

/** The number of open to-dos, as text. */
export function todoCount(): string {
  return count.value
}

export function setTodoCount(number: number | string | undefined): void {
  setText('todoListCount', String(number || 0))
  count.value = getText('todoListCount')
}

/** Asks for the numbers afresh; nothing after a failure. */
export async function getInfoNums(window: AppWindow): Promise<Counts | undefined> {
  const user = getRecord('userInfo')
  if (!user) return undefined
  const param = { zcsprFlag: user.zcsprFlag, coopCompanyId: user.companyId }
  const { ok, reply } = await window.post_default<Counts>(info_get_numbers_URL, param, { noToast: true })
  if (!ok) return undefined
  setTodoCount(reply.dealcount)
  countNotices(reply.notifycount)
  return reply
}
