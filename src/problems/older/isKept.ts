import { DatabaseFailure } from '@/core/storage/database'
import { t } from '@/core/texts/language'
import type { AppWindow } from '@/core/window/AppWindow'

/** Waits until work is written down that the user sends later, and tells when that fails. */
export async function isKept(win: AppWindow, keeping: Promise<void>): Promise<boolean> {
  try {
    await keeping
    return true
  } catch (error) {
    if (!(error instanceof DatabaseFailure)) throw error
    await win.alert({ title: t('ID_NOTIFICATION'), text: t('ID_NSERT_DATA_FAILED'), buttons: [t('ID_CONFIRM')] })
    return false
  }
}
