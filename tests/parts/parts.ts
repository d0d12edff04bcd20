// Parts of the app on a page without screens: for what must hold under every form, and for measurements.

import { application, startApplication } from '@/core/application'
import { aes256 } from '@/core/cipher'
import * as database from '@/core/database'
import * as endpoints from '@/core/endpoints'
import * as queue from '@/core/queue'
import * as outbox from '@/core/queueOutbox'
import { loginAuto } from '@/core/session'
import { aes256_key } from '@/core/settings'
import * as submission from '@/core/submission'
import * as tables from '@/contract/tables'
import * as files from '@/platform/files'
import { setText } from '@/platform/store'

startApplication(() => {})

async function logIn(account: string): Promise<void> {
  await loginAuto(application, account, aes256.aesEncrypt('Site2022', aes256_key))
  setText('currentProId', 'P001')
  setText('currentProName', '云栖花园')
}

const parts = { application, logIn, ...database, ...endpoints, ...queue, ...outbox, ...submission, ...tables, ...files }

declare global {
  interface Window {
    parts: typeof parts
  }
}
window.parts = parts
