// Announcements over the first main window: the to-do list and the work bench ask for them when they are shown.

import type { BootPopup } from '@/contract/startup'
import { application } from '@/core/window/application'
import { bootPage_getBootPopup_URL } from '@/core/server/endpoints'
import { isSame } from '@/core/values/values'
import { frontWindow } from '@/platform/stack'
import { getRecord, getText, removeKeys, setRecord, setText } from '@/platform/store'

export function serveBootPopups(): void {
  /** Whether the server has sent any since the start or the last login. */
  let hasShownBombBox = false

  application.subscribe('openNewWinOnRootPage', async message => {
    if (message === 'login') hasShownBombBox = false
    if (message === 'bombBox' && !hasShownBombBox && frontWindow()?.root) hasShownBombBox = await showBootPopups()
  })
}

/** Answers whether the server has sent any; also known as `getBootPopup_Fun`. */
async function showBootPopups(): Promise<boolean> {
  const account = getRecord('userInfo')?.account
  const url = bootPage_getBootPopup_URL
  const answer = await application.post_default<{ data?: BootPopup[] }>(url, {}, { quiet: true })
  // Somebody else may have logged in meanwhile.
  if (!account || getRecord('userInfo')?.account !== account) return false
  // Nobody is interrupted who has gone on meanwhile, or whose work a reload has brought back.
  if (!answer.ok || !answer.reply.data?.length || !frontWindow()?.root) return false
  setRecord('getBootPopupListData', answer.reply.data)
  if (areDue(account)) application.open('bombBox')
  return true
}

/** Whether the account has not had its announcements today; from now on it has. */
export function areDue(account: string, today = new Date()): boolean {
  const day = {
    timeOldYear: String(today.getFullYear()),
    timeOldMonth: String(today.getMonth()),
    timeOldDate: String(today.getDate()),
  }
  const keys = ['timeOldYear', 'timeOldMonth', 'timeOldDate'] as const
  if (keys.some(key => !isSame(getText(key), day[key]))) removeKeys('accountCache', 'isFirst')

  const accounts = getRecord('accountCache') ?? []
  if (accounts.includes(account) && getText('isFirst')) return false
  setRecord('accountCache', [...new Set([...accounts, account])])
  for (const key of keys) setText(key, day[key])
  setText('isFirst', 'val')
  return true
}
