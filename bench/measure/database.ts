// 100,000 rooms from the page into the local database, and the same rows into SQLite without a browser.

import Database from 'better-sqlite3'
import { join } from 'node:path'
import { createServer } from '../../server/createServer'
import { buildParts, startParts, temporaryFolder } from '../../tests/startParts'
import { median, type Line } from '../measure.ts'

const rounds = 9

declare global {
  interface Window {
    rooms: string[][]
  }
}

export default async (): Promise<Line[]> => {
  const server = await createServer({ app: await buildParts() })
  // On disk, as on a phone: a browser keeps the files of a private window in another way.
  const page = await startParts(server.url, temporaryFolder('storage'))
  await page.evaluate(`rooms = (${makeRooms})(); 0`)
  const rooms = makeRooms()
  const folder = temporaryFolder('native')
  const times: Record<'page' | 'native' | 'reading', number[]> = { page: [], native: [], reading: [] }
  // In turns, so that each has its share of a busy machine.
  for (let round = 0; round < rounds; round++) {
    const { writing, reading } = await page.evaluate(useDatabase)
    times.page.push(writing)
    times.reading.push(reading)
    times.native.push(writeNatively(join(folder, `${round}.db`), rooms))
  }
  await page.context().close()
  await server.close()
  const native = median(times.native)
  return [
    {
      what: '100,000 rooms into the database, unthrottled',
      value: median(times.page),
      unit: 'ms',
      goal: Math.round(1.5 * native),
      beside: ['native SQLite', native],
    },
    { what: '  and read again', value: median(times.reading), unit: 'ms' },
  ]
}

/** As a reply of the server brings them. */
function makeRooms(): string[][] {
  const rooms = Array.from({ length: 100_000 }, (_, index) => [
    `R${String(index).padStart(7, '0')}`,
    `${(index % 30) + 1}0${index % 4}室`,
    'd41d8cd98f00b204e9800998ecf8427e',
    `U${String(index >> 6).padStart(5, '0')}`,
    '0',
    `A${index % 40}`,
    'P005',
  ])
  return JSON.parse(JSON.stringify(rooms))
}

async function useDatabase() {
  const { SQLite_exeSql, SQLite_selSql, SQLite_transaction, createTable } = window.parts
  await SQLite_exeSql('DROP TABLE IF EXISTS roomInfo')
  const start = performance.now()
  await SQLite_transaction([
    { sql: createTable('roomInfo') },
    { sql: 'INSERT INTO roomInfo VALUES (?, ?, ?, ?, ?, ?, ?)', rows: window.rooms },
  ])
  const written = performance.now()
  await SQLite_selSql('SELECT * FROM roomInfo')
  return { writing: written - start, reading: performance.now() - written }
}

function writeNatively(file: string, rooms: string[][]): number {
  const database = new Database(file)
  const start = performance.now()
  database.transaction(() => {
    database.exec(
      'CREATE TABLE roomInfo (roomId text, roomName text, md5 text, unitId text, flag text, apartmentId text, proId text, PRIMARY KEY (roomId))',
    )
    const insert = database.prepare('INSERT INTO roomInfo VALUES (?, ?, ?, ?, ?, ?, ?)')
    for (const room of rooms) insert.run(room)
  })()
  const time = performance.now() - start
  database.close()
  return time
}
