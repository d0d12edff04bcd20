// Announcements over the first main window: the to-do list and the work bench ask for them when they are shown.

import { watchEffect } from 'vue'
import type { BootPopup } from '@/contract/startup'
import { mainWindows } from '@/contract/windows'
import { application } from '@/core/window/application'
import { bootPage_getBootPopup_URL } from '@/core/server/endpoints'
import { isSame } from '@/core/values/values'
import { frontWindow } from '@/platform/window/stack'
import { getRecord, getText, removeKeys, setRecord, setText } from '@/platform/store'

export function serveBootPopups(): void {
  /** Whether the server has sent any since the start or the last login. */
  let hasShownBombBox = false

  application.subscribe('openNewWinOnRootPage', async message => {
    if (message === 'login') hasShownBombBox = false
    if (message === 'bombBox' && !hasShownBombBox) hasShownBombBox = await fetchBootPopups()
  })
}

/** Answers whether the server has sent any; also known as `getBootPopup_Fun`. */
async function fetchBootPopups(): Promise<boolean> {
  const account = getRecord('userInfo')?.account
  const isStillHere = () => account !== undefined && getRecord('userInfo')?.account === account
  const url = bootPage_getBootPopup_URL
  const answer = await application.post_default<{ data?: BootPopup[] }>(url, {}, { quiet: true })
  if (!answer.ok || !answer.reply.data?.length || !isStillHere()) return false
  setRecord('getBootPopupListData', answer.reply.data)
  void mainWindowInFront().then(() => isStillHere() && areDue(account!) && application.open('bombBox'))
  return true
}

/** Nobody is interrupted who has gone on meanwhile, or whose work a reload has brought back. */
async function mainWindowInFront(): Promise<void> {
  let end = () => {}
  await new Promise<void>(resolve => {
    end = watchEffect(() => mainWindows.some(name => name === frontWindow()?.name) && resolve())
  })
  end()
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
