import { expect, test } from 'vitest'
import { createTable } from '@/contract/tables'
import { SQLite_selSql, SQLite_transaction } from './database'

test('a missing table has no rows', async () => {
  expect(await SQLite_selSql('SELECT * FROM roomInfo')).toEqual([])
  await SQLite_transaction([
    { sql: createTable('roomInfo') },
    { sql: 'INSERT INTO roomInfo VALUES (?,?,?,?,?,?,?)', rows: [['1', '2', '', '', '', '', '']] },
  ])
  expect(await SQLite_selSql('SELECT roomId FROM roomInfo')).toEqual([{ roomId: '1' }])
})
