import initialise from '@sqlite.org/sqlite-wasm'
import { expect, test } from 'vitest'
import { pageSize, readDamaged } from './damagedDatabase'
import { createEngine } from './databaseEngine'

const rows: (string | number | null)[][] = Array.from({ length: 24 }, (_, index) => [
  `R${index}`,
  '现场🏗️'.repeat(index * 90),
  [null, 0, 1, -7, 300, -70_000, 2 ** 40, 1.5, 'text'][index % 9]!,
])
rows.push(['long', 'x'.repeat(3 * pageSize), null])

async function writeFile(): Promise<Uint8Array<ArrayBuffer>> {
  const sqlite = await initialise()
  const database = new sqlite.oo1.DB(':memory:')
  const { run } = createEngine(sqlite, database)
  const insert = (values: (typeof rows)[number]) => ({ sql: 'INSERT INTO waiting VALUES (?, ?, ?)', values })
  run([{ sql: 'CREATE TABLE other (id text)' }, { sql: 'CREATE TABLE waiting (id text PRIMARY KEY, content, number)' }])
  run([...rows.map(insert), ...rows.map(([id, ...rest]) => insert([`sent ${id}`, ...rest]))])
  run([{ sql: `DELETE FROM waiting WHERE id LIKE 'sent%'` }, { sql: 'INSERT INTO other VALUES (1)' }])
  return sqlite.capi.sqlite3_js_db_export(database) as Uint8Array<ArrayBuffer>
}

const read = (file: Uint8Array) => readDamaged(file, name => name === 'waiting')

test.each([
  ['nothing', 0, 0],
  ['the header', 0, 100],
  ['the beginning of the first page', 0, 8192],
])('a file of which %s is overwritten still gives every row', async (_, start, end) => {
  const file = await writeFile()
  file.fill(0xa5, start, end)
  expect(read(file)).toEqual([{ name: 'waiting', sql: expect.stringContaining('CREATE TABLE waiting ('), rows }])
})

test('whichever page but the first is overwritten, only the rows on it are missing, and none comes back that was deleted', async () => {
  const whole = await writeFile()
  for (let start = pageSize; start < whole.length; start += pageSize) {
    const left = read(whole.slice().fill(0, start, start + pageSize))[0]!.rows
    expect(rows).toEqual(expect.arrayContaining(left))
    expect(left.length).toBeGreaterThan(rows.length / 2)
  }
})
