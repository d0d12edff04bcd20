// The worker that reads and writes the database file. Jobs end in the order in which they were asked for.

import initialise, { type SAHPoolUtil, type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import { workTables } from '@/contract/queues'
import { tables } from '@/contract/tables'
import { readDamaged, type LeftTable } from './damagedDatabase'
import { createEngine, type Engine, type Found, type PackedStep } from './databaseEngine'
import { ContentInTheWay, keepContents, nameDatabase, replaceDatabase } from './databaseFiles'
import type { Value } from './packedRows'
import { answerCalls, type Call } from '../workerCalls'

const file = '/dbKeldoMobile4'
const patience = 5000

let opened: Promise<Engine> | undefined
let hasReplaced = () => {}
const replaced = new Promise<void>(resolve => (hasReplaced = resolve))

export const work = {
  select(_call: Call, sql: string, values?: Value[]): Promise<Found> {
    return attempt(engine => engine.select(sql, values))
  },

  run(_call: Call, steps: PackedStep[]): Promise<void> {
    return attempt(engine => engine.run(steps))
  },

  /** Answers once a new database stands in place of a damaged one, and nobody has said that they know. */
  replaced(): Promise<void> {
    return replaced
  },

  told(): Promise<void> {
    return attempt(engine => engine.run([{ sql: `PRAGMA ${untold} = 0` }]))
  },

  /** Lets go of the files, so that another tab can open them. */
  async close(): Promise<void> {
    const closing = opened
    opened = undefined
    const open = await closing?.catch(() => undefined)
    open?.close()
  },
}
export type DatabaseWork = typeof work
answerCalls(work)

/** A job that meets a damaged database is done in the one that takes its place; one whose files were lost opens them again. */
async function attempt<T>(job: (engine: Engine) => T): Promise<T> {
  const before = engine()
  const running = await before
  try {
    return job(running)
  } catch (error) {
    // Another job may have met the damage first, and closed the file.
    if (opened === before && (isDamage(error) || isLoss(error))) {
      running.close()
      opened = undefined
      return job(await engine({ isDamaged: isDamage(error) }))
    }
    if (!opened || opened === before) throw error
    return job(await engine())
  }
}

/** A failed opening is tried again with the next job. */
function engine(options?: OpenOptions): Promise<Engine> {
  opened ??= open(options).catch(error => {
    opened = undefined
    throw error
  })
  return opened
}

interface OpenOptions {
  isDamaged?: boolean
}

async function open({ isDamaged = false }: OpenOptions = {}): Promise<Engine> {
  // Unit tests have no files.
  if (import.meta.env.MODE === 'test') return openMemory()
  const sqlite = await initialise()
  const pool = await openPool(sqlite)
  const engine = (!isDamaged && tryFile(sqlite, pool)) || (await beginAnew(sqlite, pool))
  if (engine.select(`PRAGMA ${untold}`).rows[0]!.others.get(0) !== 0) hasReplaced()
  return engine
}

async function openMemory(): Promise<Engine> {
  const sqlite = await initialise()
  return createEngine(sqlite, new sqlite.oo1.DB(':memory:'))
}

const poolOptions = {
  name: 'kestrin',
  // Or a failed attempt would delete the files.
  preserveOnInitFailure: true,
  forceReinitIfPreviouslyFailed: true,
  verbosity: 0,
}

async function openPool(sqlite: Sqlite3Static): Promise<SAHPoolUtil> {
  const install = () => whenFree(() => sqlite.installOpfsSAHPoolVfs(poolOptions))
  const pool = await keepContents(install).catch(async error => {
    if (!(error instanceof ContentInTheWay)) throw error
    await nameDatabase(file)
    return install()
  })
  if (pool.getFileCount() > 0 && !pool.getFileNames().includes(file)) {
    pool.pauseVfs()
    await nameDatabase(file)
    await pool.unpauseVfs()
  }
  // SQLite makes its six files only where there are none: a first start that was cut off has left too few for a journal.
  await pool.reserveMinimumCapacity(6)
  return pool
}

/** How browsers say that another page holds a file: iPhones the second way. */
const held = ['NoModificationAllowedError', 'InvalidStateError']

/** After a reload the page before may hold the files for another moment. */
async function whenFree<T>(work: () => Promise<T>): Promise<T> {
  const end = Date.now() + patience
  for (;;) {
    try {
      return await work()
    } catch (error) {
      if (!held.includes((error as Error).name) || Date.now() > end) throw error
      await new Promise(resolve => setTimeout(resolve, 100))
    }
  }
}

function openFile(sqlite: Sqlite3Static, pool: SAHPoolUtil, name = file): Engine {
  const database = new pool.OpfsSAHPoolDb(name)
  try {
    return createEngine(sqlite, database, { whenClosed: () => pool.pauseVfs() })
  } catch (error) {
    database.close()
    throw error
  }
}

// --- A damaged database --------------------------------------------------------------------------------------------------

/** Set in a database that has replaced a damaged one, until the user has been told. */
const untold = 'application_id'

/** SQLite's codes for a file that isn't whole, and for one that is no database. */
function isDamage(error: unknown): boolean {
  return [11, 26].includes(((error as { resultCode?: number }).resultCode ?? 0) & 255)
}

/** SQLite's codes where files can't be read, written or opened: iPhones close them while the app is in the background. */
function isLoss(error: unknown): boolean {
  return [10, 14].includes(((error as { resultCode?: number }).resultCode ?? 0) & 255)
}

function tryFile(sqlite: Sqlite3Static, pool: SAHPoolUtil): Engine | undefined {
  try {
    return openFile(sqlite, pool)
  } catch (error) {
    if (!isDamage(error)) throw error
    return undefined
  }
}

/**
 * Puts the damaged file aside, and in its place a new one with all that can't be downloaded again. When the phone dies on
 * the way, the next start finds the one or the other.
 */
async function beginAnew(sqlite: Sqlite3Static, pool: SAHPoolUtil): Promise<Engine> {
  const isKept = (name: string) => !(name in tables) || workTables.some(table => table === name)
  const left = readDamaged(pool.exportFile(file), isKept)
  const name = `${file}-new`
  for (const old of [name, `${name}-journal`, `${file}-journal`]) pool.unlink(old)
  const fresh = openFile(sqlite, pool, name)
  for (const table of left) takeOver(fresh, table)
  fresh.run([{ sql: `PRAGMA ${untold} = 1` }])
  fresh.close()
  await replaceDatabase(file)
  await pool.unpauseVfs()
  await pool.reserveMinimumCapacity(6)
  return openFile(sqlite, pool)
}

function takeOver(engine: Engine, { name, sql, rows }: LeftTable): void {
  try {
    engine.run([{ sql }])
    const { columns } = engine.select(`SELECT * FROM "${name}"`)
    const insert = `INSERT OR REPLACE INTO "${name}" VALUES (${columns.map(() => '?')})`
    const whole = rows.filter(({ length }) => length <= columns.length)
    engine.run(whole.map(row => ({ sql: insert, values: columns.map((_, index) => row[index] ?? null) })))
  } catch (error) {
    console.warn(`The table ${name} could not be taken over`, error)
  }
}
