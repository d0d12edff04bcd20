// How much waits for the user.

import { getRecord } from '@/platform/store'
import { info_get_numbers_URL } from '../server/endpoints'
import type { AppWindow } from '../window/AppWindow'
import { countNotices } from './newNotices'
import { setTodoCount } from './todoCount'

export interface Counts {
  dealcount?: number | string
  notifycount?: number | string
  /** Overdue problems. */
  delaycount?: number | string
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
