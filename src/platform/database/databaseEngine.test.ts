import initialise from '@sqlite.org/sqlite-wasm'
import { expect, test } from 'vitest'
import { createEngine } from './databaseEngine'
import { unpackRows } from './packedRows'

test('a phone runs each change of a table once, and only where it has the table', async () => {
  const sqlite = await initialise()
  const database = new sqlite.oo1.DB(':memory:')
  const change = (table: string, column: string) => ({ table, sql: `ALTER TABLE ${table} ADD COLUMN ${column} text` })
  const first = [change('room', 'layer')]
  database.exec('CREATE TABLE room (id text)')

  createEngine(sqlite, database, { changes: first })
  // The second would fail if the first were run again.
  const engine = createEngine(sqlite, database, { changes: [...first, change('missing', 'x'), change('room', 'area')] })

  engine.run([{ sql: 'INSERT INTO room VALUES (?, ?, ?)', values: ['R1', '3', 'A'] }])
  const { rows, columns } = engine.select('SELECT * FROM room')
  expect(unpackRows(rows, columns)).toEqual([{ id: 'R1', layer: '3', area: 'A' }])
})
