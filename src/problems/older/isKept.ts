import { DatabaseFailure, orNothing } from '@/core/storage/database'
import { t } from '@/core/texts/language'
import type { AppWindow } from '@/core/window/AppWindow'

/**
 * Waits until work is written down that the user sends later, and tells when that fails.
 * @param table the one that is made with its first row: the user is told when there still is none
 */
export async function isKept(win: AppWindow, keeping: Promise<void>, table?: string): Promise<boolean> {
  try {
    await keeping
    return true
  } catch (error) {
    if (!(error instanceof DatabaseFailure)) throw error
    if (table && !(await exists(win, table)))
      await win.alert({ title: '提示', text: `创建表${table}失败!`, buttons: ['确定'] })
    else await win.alert({ title: t('ID_NOTIFICATION'), text: t('ID_NSERT_DATA_FAILED'), buttons: [t('ID_CONFIRM')] })
    return false
  }
}

async function exists(win: AppWindow, table: string): Promise<boolean> {
  const found = await orNothing(win.SQLite_selSql('SELECT name FROM sqlite_master WHERE name = ?', [table]))
  return found !== undefined && found.length > 0
}
