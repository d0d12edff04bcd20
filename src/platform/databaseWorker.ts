// The worker that reads and writes the database file. Jobs end in the order in which they were asked for.

import initialise, { type Sqlite3Static } from '@sqlite.org/sqlite-wasm'
import { createEngine, type Engine, type Found, type PackedStep } from './databaseEngine'
import type { Value } from './packedRows'
import { answerCalls, type Call } from './workerCalls'

const file = '/dbKeldoMobile4'
const patience = 5000

let opened: Promise<Engine> | undefined

export const work = {
  async select(_call: Call, sql: string, values?: Value[]): Promise<Found> {
    return (await engine()).select(sql, values)
  },

  async run(_call: Call, steps: PackedStep[]): Promise<void> {
    const { run } = await engine()
    run(steps)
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

/** A failed opening is tried again with the next job. */
function engine(): Promise<Engine> {
  opened ??= open().catch(error => {
    opened = undefined
    throw error
  })
  return opened
}

async function open(): Promise<Engine> {
  const sqlite = await initialise()
  // Unit tests have no files.
  if (import.meta.env.MODE === 'test') return createEngine(sqlite, new sqlite.oo1.DB(':memory:'))
  const pool = await openFiles(sqlite)
  // SQLite makes its six files only where there are none: a first start that was cut off has left too few for a journal.
  await pool.reserveMinimumCapacity(6)
  return createEngine(sqlite, new pool.OpfsSAHPoolDb(file), { whenClosed: () => pool.pauseVfs() })
}

/** After a reload the page before may hold the files for another moment. */
async function openFiles(sqlite: Sqlite3Static) {
  const end = Date.now() + patience
  const options = {
    name: 'kestrin',
    // Or a failed attempt would delete the files.
    preserveOnInitFailure: true,
    forceReinitIfPreviouslyFailed: true,
    verbosity: 0,
  }
  for (;;) {
    try {
      return await sqlite.installOpfsSAHPoolVfs(options)
    } catch (error) {
      if ((error as Error).name !== 'NoModificationAllowedError' || Date.now() > end) throw error
      await new Promise(resolve => setTimeout(resolve, 100))
    }
  }
}
