// The local database: one SQLite file, which a worker reads and writes.

import { databaseTab, holdDatabase } from './databaseTab'
import type { DatabaseWork } from './databaseWorker'
import { buffersOf, packRows, unpackRows, type PackedRows, type Row, type Value } from './packedRows'
import { callWorker } from '../workerCalls'

export type { Value }

/** One statement; with `rows` it runs once for each row of values. */
export type Step = { sql: string; values?: Value[] } | { sql: string; rows: Value[][] | PackedRows[] }

/** A statement that didn't work out, or a database that can't be opened. */
export class DatabaseFailure extends Error {
  override name = 'DatabaseFailure'

  /** SQLite's result code; without one its 1, for any error. */
  readonly code = /result code (\d+)/.exec(this.message)?.[1] ?? '1'
}

export function selectRows(sql: string, values?: Value[]): Promise<Row[]> {
  return whenOpen(sql, async () => {
    const { rows, columns } = await call('select', [sql, values])
    return unpackRows(rows, columns)
  })
}

/** All of the steps or, when one fails, none. Packed rows go to the worker for good. */
export function runSteps(steps: Step[]): Promise<void> {
  return whenOpen(steps[0]?.sql, () => {
    const packed = steps.map(packStep)
    return call('run', [packed], { transfer: buffersOf(packed) })
  })
}

function packStep(step: Step) {
  return 'rows' in step ? { sql: step.sql, rows: packRows(step.rows) } : step
}

async function whenOpen<T>(statement: string | undefined, work: () => Promise<T>): Promise<T> {
  try {
    await open()
    if (databaseTab.value === 'taken') throw new Error('Another tab has taken the database over')
    return await work()
  } catch (error) {
    throw new DatabaseFailure(`执行失败->${statement}: ${(error as Error).message}`, { cause: error })
  }
}

/**
 * Runs when a new database has taken the place of a damaged one: it has what only this phone knew, and nothing else. Until
 * the result of `tell` is there, the next start tells again.
 */
export async function whenReplaced(tell: () => Promise<unknown>): Promise<void> {
  await open()
  await call('replaced', [])
  await tell()
  await call('told', [])
}

let opened: Promise<void> | undefined

function open(): Promise<void> {
  opened ??= holdDatabase(() => call('close', [])).then(() => {
    // Or the browser may clear the files away when the phone is full.
    void navigator.storage?.persist()
  })
  return opened
}

const callFiles = callWorker<DatabaseWork>(
  () => new Worker(new URL('./databaseWorker.ts', import.meta.url), { type: 'module' }),
)

/** Unit tests have neither workers nor files: the same code runs in the page, over memory. */
const callMemory: typeof callFiles = async (name, args) => {
  const { work } = await import('./databaseWorker')
  return (work[name] as (...args: unknown[]) => never)(undefined, ...args)
}

const call = import.meta.env.MODE === 'test' ? callMemory : callFiles
