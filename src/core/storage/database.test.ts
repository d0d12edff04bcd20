import { beforeEach, expect, test } from 'vitest'
import { DatabaseFailure, SQLite_exeSql, SQLite_selSql, SQLite_transaction } from './database'

beforeEach(async () => {
  await SQLite_transaction([
    { sql: 'DROP TABLE IF EXISTS room' },
    { sql: 'CREATE TABLE room (id text PRIMARY KEY, name)' },
  ])
})

const rooms = () => SQLite_selSql('SELECT * FROM room ORDER BY rowid')

test('every value comes back as it was written, also after thousands of others', async () => {
  const names = ['', '101室', 'é🏗️x', '\u0000a\u0000', '\ufeffmark', `'); DROP TABLE room; --`, null, 7, 1.5]
  const rows = Array.from({ length: 9000 }, (_, index) => [`R${index}`, names[index % names.length]!])
  rows.push(['long', 'x'.repeat(200_000)])
  await SQLite_transaction([{ sql: 'INSERT INTO room VALUES (?, ?)', rows }])
  expect(await rooms()).toEqual(rows.map(([id, name]) => ({ id, name })))
})

test('a transaction that fails leaves nothing behind, and the next one works', async () => {
  const insert = 'INSERT INTO room VALUES (?, ?)'
  const failing = SQLite_transaction([
    { sql: insert, values: ['R1', 'one'] },
    {
      sql: insert,
      rows: [
        ['R2', 'two'],
        ['R1', 'again'],
      ],
    },
  ])
  await expect(failing).rejects.toMatchObject({ name: 'DatabaseFailure', code: '1555' })
  expect(await rooms()).toEqual([])
  await SQLite_exeSql(insert, ['R1', 'one'])
  expect(await rooms()).toEqual([{ id: 'R1', name: 'one' }])
})

test('a table that does not exist yet has no rows; any other failure is told', async () => {
  expect(await SQLite_selSql('SELECT * FROM nowhere')).toEqual([])
  await expect(SQLite_selSql('SELECT nothing FROM room')).rejects.toThrow(DatabaseFailure)
  await expect(SQLite_exeSql('INSERT INTO nowhere VALUES (1)')).rejects.toThrow(DatabaseFailure)
  // Rows that don't fit the statement would end up in the wrong columns.
  await expect(
    SQLite_transaction([{ sql: 'INSERT INTO room VALUES (?, ?)', rows: [['R1'], ['R2']] }]),
  ).rejects.toThrow()
})
