// The last record of each place and step on this phone, from which lists tell what was done, and forms go on.

import type { NodeInspectionInfo } from '@/contract/inspection'
import { createStatement } from '@/contract/tables'
import { orNothing } from '@/core/storage/database'
import type { AppWindow } from '@/core/window/AppWindow'
import { getText } from '@/platform/store'
import type { Results } from './findings'
import { nodeRoomRecordKey, remember } from './recordKeys'

type Place = Pick<NodeInspectionInfo, 'houseid' | 'typeid'>

export function save2LocStorage(record: NodeInspectionInfo, { main, general }: Results): void {
  const { houseid, typeid } = record
  remember(houseid, typeid, '', JSON.stringify(record))
  remember(houseid, typeid, 'normalPro', general ? '1' : '0')
  remember(houseid, typeid, 'majPro', main ? '1' : '0')
}

export function readSaved({ houseid, typeid }: Place): NodeInspectionInfo | undefined {
  const text = getText(nodeRoomRecordKey(houseid, typeid))
  return text ? JSON.parse(text) : undefined
}

// --- Self-checks, which are remembered also when their place has gone out with a list ------------------------------------

const table = 'houseNodeInfoTemp'

/** Without it the place can still be reported. */
export async function SQLiteStorage_saveNodeInfo_fun(win: AppWindow, record: NodeInspectionInfo): Promise<void> {
  const values = [nodeRoomRecordKey(record.houseid, record.typeid), JSON.stringify(record)]
  await orNothing(
    win.SQLite_transaction([
      { sql: createStatement(table, { columns: ['key', 'value'], key: 'key' }) },
      { sql: `INSERT OR REPLACE INTO ${table} VALUES (?, ?)`, values },
    ]),
  )
}

export async function readSelfCheck(
  win: AppWindow,
  { houseid, typeid }: Place,
): Promise<NodeInspectionInfo | undefined> {
  const sql = `SELECT value FROM ${table} WHERE key = ?`
  const [saved] = await win.SQLite_selSql<{ value: string }>(sql, [nodeRoomRecordKey(houseid, typeid)])
  return saved && JSON.parse(saved.value)
}
