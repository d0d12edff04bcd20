// Which overdue problems have been opened on this phone; a problem remembers who did so last.

import type { BugListRow } from '@/contract/problems'
import { createStatement } from '@/contract/tables'
import { orNothing, SQLite_selSql, SQLite_transaction } from '@/core/storage/database'
import { getText } from '@/platform/store'

const marks = { key: 'id', columns: ['id', 'account', 'title', 'content', 'time', 'jsonData'] }

/** Ids of the problems that this person has opened. */
export async function readProblems(): Promise<string[]> {
  const sql = 'SELECT id FROM overdueData WHERE account = ?'
  const rows = await orNothing(SQLite_selSql<{ id: string }>(sql, [getText('account')]))
  return rows?.map(({ id }) => id) ?? []
}

export async function markRead(problem: BugListRow): Promise<void> {
  const { bugid, roomdesc, bugtypedesc, createtime } = problem
  await orNothing(
    SQLite_transaction([
      { sql: createStatement('overdueData', marks) },
      {
        sql: 'INSERT OR REPLACE INTO overdueData VALUES (?, ?, ?, ?, ?, ?)',
        values: [bugid, getText('account'), roomdesc, bugtypedesc, createtime, JSON.stringify(problem)],
      },
    ]),
  )
}
