// What happens when the app starts, and what other windows can ask of it afterwards.

import { createTable } from '@/contract/tables'
import { application } from '@/core/window/application'
import { findInterrupted } from '@/core/sending/keptWork'
import { finishClearing, forgetDownloads } from '@/core/storage/clearing'
import { SQLite_exeSql, whenReplaced } from '@/core/storage/database'
import { userLoginBtn_URL } from '@/core/server/endpoints'
import { initLan, t } from '@/core/texts/language'
import { ownText } from '@/core/texts/ownTexts'
import { firstWindow, followOtherTabs } from '@/core/user/session'
import { appVersion } from '@/core/server/settings'
import { tellUncaught } from '@/core/window/uncaught'
import { removeForgottenPhotos } from '@/core/storage/unnamedPhotos'
import { endedWindow } from '@/platform/window/endedWindow'
import { findPage, pageExists } from '@/platform/window/pages'
import { within } from '@/platform/window/projectView'
import { findWindow, openWindow, pageOfAddress } from '@/platform/window/stack'
import { getRecord, setText } from '@/platform/store'
import { checkApploadingImg } from './bootImage'
import { serveBootPopups } from './bootPopups'
import { isFirstLaunch, prepareFirstLaunch } from './firstLaunch'

export async function start(): Promise<void> {
  initLan()
  serveLogin()
  followOtherTabs()
  serveBootPopups()
  // Only the version pages ask for it.
  application.subscribe('checkEmmUpdateChanel', async () => (await import('./updateCheck')).checkEmmUpdate())

  if (isFirstLaunch()) {
    await prepareFirstLaunch()
    application.open('startPage')
  } else {
    await finishClearing().catch(tellUncaught)
    openFirstWindows()
    // The start picture covers the first three seconds.
    if (findInterrupted()) application.toast(ownText('keptForLater'), { time: 9000 })
  }

  setText('userLoginBtn_URL', userLoginBtn_URL)
  setText('app_version', appVersion)
  // A package of drawings that was on its way has ended with the app.
  setText('downingPic', '0')
  void SQLite_exeSql(createTable('outbox'))
  void whenReplaced(tellReplaced)
  void checkApploadingImg()
  void removeForgottenPhotos()
}

async function tellReplaced(): Promise<void> {
  const title = t('ID_NOTIFICATION')
  await application.alert({ title, text: ownText('databaseReplaced'), buttons: [t('ID_CONFIRM')] })
  // Only now: a download that was under way has lost what it had written before.
  await forgetDownloads()
}

function serveLogin(): void {
  application.subscribe('openNewWinOnRootPage', message => {
    // The guide leads there by itself.
    if (message === 'login' && !findWindow('login') && !findWindow('startPage')) application.open('login')
  })
}

/** The user's first main window, or the login, and over it what was open when the app was ended, or where a link leads. */
export function openFirstWindows(): void {
  const user = getRecord('userInfo')
  const { address = '', handed, project, main } = endedWindow() ?? {}
  const named = pageOfAddress(address)
  // Whoever works in the older windows goes on there.
  const first = !user ? 'login' : main === 'index' ? main : firstWindow(user)
  application.open(first, { slides: first === 'workbench' && !named })
  if (!named || named.page === 'login' || !pageExists(named.page)) return
  const name = named.options.window ?? named.page
  if (name === first || !(user || findPage(named.page)?.withoutLogin)) return
  within({ project }, () => openWindow(named.page, { ...named.options, slides: false }, handed))
}
