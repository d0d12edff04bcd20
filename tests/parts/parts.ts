// Parts of the app on a page without screens: for what must hold under every form, and for measurements.

import { application, startApplication } from '@/core/window/application'
import { aes256 } from '@/core/user/cipher'
import * as database from '@/core/storage/database'
import * as endpoints from '@/core/server/endpoints'
import * as queue from '@/core/sending/queue'
import { queuedReport, reportQueue } from '@/acceptance/reportQueue'
import * as outbox from '@/core/sending/queueOutbox'
import { loginAuto } from '@/core/user/session'
import { aes256_key } from '@/core/server/settings'
import * as queueRun from '@/core/sending/queueRun'
import * as submission from '@/core/sending/submission'
import * as tables from '@/contract/tables'
import * as files from '@/platform/files/files'
import { switchProject } from '@/core/projects/projects'
import { setText } from '@/platform/store'
import { putBackMissed } from '@/platform/storeJournal'
import { delayAnswers } from './lateAnswers'
import { openForm } from './openForm'

await putBackMissed()
startApplication(() => {})

/** What the former user is still waiting for arrives afterwards. */
async function logIn(account: string): Promise<void> {
  const letIn = delayAnswers(false)
  await loginAuto(application, account, aes256.aesEncrypt('Site2022', aes256_key))
  letIn()
  setText('currentProId', 'P001')
  setText('currentProName', '云栖花园')
}

const parts = {
  ...{ application, logIn, queuedReport, reportQueue, switchProject, delayAnswers, openForm },
  ...{ ...database, ...endpoints, ...queue, ...queueRun, ...outbox, ...submission, ...tables, ...files },
}

declare global {
  interface Window {
    parts: typeof parts
  }
}
window.parts = parts
