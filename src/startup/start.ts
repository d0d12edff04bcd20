// What happens when the app starts, and what other windows can ask of it afterwards.

import { application } from '@/core/application'
import { userLoginBtn_URL } from '@/core/endpoints'
import { initLan } from '@/core/language'
import { firstWindow } from '@/core/session'
import { pageExists } from '@/platform/pages'
import { findWindow, openWindow, pageOfAddress } from '@/platform/stack'
import { getRecord, setText } from '@/platform/store'

export function start(): void {
  initLan()
  setText('userLoginBtn_URL', userLoginBtn_URL)
  application.subscribe('openNewWinOnRootPage', message => {
    if (message === 'login' && !findWindow('login')) application.open('login')
  })
  openFirstWindows()
}

/** The user's first main window, and over it the one that the address names; without a user, the login. */
export function openFirstWindows(): void {
  const user = getRecord('userInfo')
  if (!user) return application.open('login')
  const named = pageOfAddress(location.hash)
  const first = firstWindow(user)
  application.open(first)
  if (named && named.page !== 'login' && named.page !== first && pageExists(named.page))
    openWindow(named.page, { ...named.options, slides: false }, true)
}
