// Copies of what the older problem screens showed last: there at once, and without a network.

import type { DelayApplication } from '@/contract/olderProblems'
import type { BugDetail, BugListRow } from '@/contract/problems'
import { createStatement } from '@/contract/tables'
import { getRecord, getText, setRecord, setText } from '@/platform/store'
import { orNothing, SQLite_selSql, SQLite_transaction } from '../storage/database'

/** What the rows of each list are. */
interface ListRows {
  quesAllList: BugListRow
  quesCorrectList: BugListRow
  quesVerifyList: BugListRow
  approveDelayList: DelayApplication
}
export type CachedList = keyof ListRows
type ListKey = `${CachedList}_locBugsList${string}`

declare module '@/contract/store' {
  interface StoredTexts {
    /** The project in which the list was shown. */
    [project: `projectOf_${ListKey}`]: string
  }
  interface StoredRecords {
    [list: ListKey]: ListRows[CachedList][]
  }
}

function keyOf(list: CachedList): ListKey {
  return `${list}_locBugsList${getRecord('userInfo')?.mobile ?? ''}`
}

/** The rows that the list showed last, if that was in the current project; also known as `handelData`. */
export function cachedRows<List extends CachedList>(list: List): ListRows[List][] {
  const project = getText(`projectOf_${keyOf(list)}`)
  if (project && project !== getText('currentProId')) return []
  return (getRecord(keyOf(list)) as ListRows[List][] | undefined) ?? []
}

/** Keeps the rows that the list shows, of all its pages; also known as `reFlashLoc`. */
export function cacheRows<List extends CachedList>(list: List, rows: readonly ListRows[List][]): void {
  setText(`projectOf_${keyOf(list)}`, getText('currentProId'))
  setRecord(keyOf(list), [...rows])
}

const details = { key: 'id', columns: ['id', 'bugid', 'messageid', 'data', 'remark'] }

/**
 * Keeps a problem; also known as `cacheQuesDetailToSql`.
 * @param messageid of the message that the detail was opened from
 */
export async function cacheProblem(detail: BugDetail, messageid = ''): Promise<void> {
  await orNothing(
    SQLite_transaction([
      { sql: createStatement('quesDetailLocalData', details) },
      {
        sql: 'INSERT OR REPLACE INTO quesDetailLocalData VALUES (?, ?, ?, ?, ?)',
        values: [detail.bugid, detail.bugid, messageid, JSON.stringify(detail), ''],
      },
    ]),
  )
}

/** The copy of a problem, to be shown until the server's detail is there; also known as `loadCacheQuesDetail`. */
export async function cachedProblem(bugid: string): Promise<BugDetail | undefined> {
  const sql = 'SELECT data FROM quesDetailLocalData WHERE bugid = ?'
  const rows = await orNothing(SQLite_selSql<{ data: string }>(sql, [bugid]))
  try {
    return rows?.[0] && JSON.parse(rows[0].data)
  } catch {
    return undefined
  }
}
