// How often somebody was called from the older contacts page, in a table of its own.

import type { PersonRecord } from '@/contract/people'
import { createStatement } from '@/contract/tables'
import { SQLite_transaction } from '@/core/storage/database'
import type { AppWindow } from '@/core/window/AppWindow'

const table = { key: 'account', columns: ['account', 'clickN'] }

/** Each of them once, also when they work in several projects; also known as `SQLiteQuery_favoriteContacts_fun`. */
export function frequentContacts(win: AppWindow): Promise<PersonRecord[]> {
  return win.SQLite_selSql(
    `SELECT account, userName, roleName, companyName, isKeldo FROM projectPersonData
     WHERE account IN (SELECT account FROM favoriteContacts) GROUP BY account`,
  )
}

/** Also known as `sum_favoriteContacts_fun`. */
export function countCall(account: string): Promise<void> {
  const sql = `INSERT INTO favoriteContacts VALUES (?, '1') ON CONFLICT (account) DO UPDATE SET clickN = clickN + 1`
  return SQLite_transaction([{ sql: createStatement('favoriteContacts', table) }, { sql, values: [account] }])
}
