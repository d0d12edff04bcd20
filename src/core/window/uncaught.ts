// What becomes of failures that nobody caught.

import { DatabaseFailure } from '@/platform/database/database'
import { databaseTab } from '@/platform/database/databaseTab'
import { WindowClosed } from '@/platform/window/PlatformWindow'
import { application } from './application'
import { ownText } from '../texts/ownTexts'

export function tellUncaught(error: unknown): void {
  // What a closed window was waiting for has nobody left to tell.
  if (error instanceof WindowClosed) return
  console.error(error)
  const told = databaseTab.value === 'taken'
  const isFull = error instanceof DOMException && error.name === 'QuotaExceededError'
  if (isFull || (error instanceof DatabaseFailure && !told))
    application.toast(ownText('databaseFailed'), { time: 4000 })
}
