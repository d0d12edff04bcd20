import { PlatformWindow } from '@/platform/PlatformWindow'
import type { DateOptions, DateParts } from '@/platform/dialogs'
import { SQLite_exeSql, SQLite_selSql, SQLite_transaction, type Step, type Value } from './database'
import { getString, type LanguageKey } from './language'
import { readQuery } from './query'
import { post_default, type Outcome, type RequestFields, type RequestOptions } from './request'

/**
 * What a screen has of the world outside: its window, other windows, channels, requests, toasts, timers. After the
 * window has closed, whatever it awaits rejects with `WindowClosed`.
 */
export class AppWindow extends PlatformWindow {
  /**
   * Asks the API server. The user is told of a failure before this answers, so a caller only has to stop:
   *
   *   const detail = await win.post_default<ProblemDetail>(newBugs_detail_URL, { bugid })
   *   if (!detail.ok) return
   */
  post_default<T>(url: string, param: RequestFields = {}, options?: RequestOptions): Promise<Outcome<T>> {
    return this.whileOpen(post_default<T>(this, url, param, options))
  }

  /** The rows of a query; a table that doesn't exist yet has none. Any other failure rejects with `DatabaseFailure`. */
  SQLite_selSql<T>(sql: string, values?: Value[]): Promise<T[]> {
    return this.whileOpen(SQLite_selSql<T>(sql, values))
  }

  /** Runs one statement; rejects with `DatabaseFailure`, which the user is told when nobody catches it. */
  SQLite_exeSql(sql: string, values?: Value[]): Promise<void> {
    return this.whileOpen(SQLite_exeSql(sql, values))
  }

  /** Runs all steps or, when one fails, none. It goes on to its end also when the window closes. */
  SQLite_transaction(steps: Step[]): Promise<void> {
    return this.whileOpen(SQLite_transaction(steps))
  }

  /** A parameter that the opener put into the query; the empty text when there is no query at all. */
  GetRequest(name: string): string | undefined {
    return this.query ? readQuery(this.query)[name] : ''
  }

  /** Shows a keyed text for a moment. */
  openToastText(key: LanguageKey, time = 2000): void {
    this.toast(getString(key), { time })
  }

  /** Shows a keyed text with a busy wheel until it is closed. */
  toastText(key: LanguageKey): void {
    this.toast(getString(key), { time: 0, busy: true })
  }

  override openDate(preset: DateOptions = {}): Promise<DateParts | undefined> {
    return super.openDate({ confirm: getString('ID_CONFIRM'), cancel: getString('ID_CANCEL'), ...preset })
  }
}
