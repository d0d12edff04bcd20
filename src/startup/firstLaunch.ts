// The first launch on a phone: what an older installation left is removed before the user is welcomed.

import { dropAllSqliteTable } from '@/core/storage/clearing'
import { initLan } from '@/core/texts/language'
import { tellUncaught } from '@/core/window/uncaught'
import { emptyStore, getText, setText } from '@/platform/store'

const marker = 20181130

export function isFirstLaunch(): boolean {
  return Number(getText('isFristTime')) !== marker
}

export async function prepareFirstLaunch(): Promise<void> {
  await dropAllSqliteTable().catch(tellUncaught)
  emptyStore()
  setText('isFristTime', String(marker))
  initLan()
}
