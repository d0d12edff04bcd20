// The page's side of the local database: hands jobs to the worker that holds the files, and knows whether another tab
// has them.

import { shallowRef } from 'vue'
import type { Row, Step, Value } from './databaseEngine'

export type { Row, Step, Value }

/** A statement that didn't work out, or a database that can't be opened. */
export class DatabaseFailure extends Error {
  override name = 'DatabaseFailure'
  constructor(
    message: string,
    /** SQLite's own number, where it has one. */
    readonly code?: number,
  ) {
    super(message)
  }
}

type Job = { kind: 'select'; sql: string; values?: Value[] } | { kind: 'run'; steps: Step[] }
export type DatabaseRequest = (Job & { id: number }) | { kind: 'takeOver' }
export type DatabaseNews =
  { id: number; result?: Row[] | void; failure?: { message: string; code?: number } } | { state: DatabaseState }

/** `elsewhere`: another tab has the database; `takenOver`: another tab has taken it from this one. */
export type DatabaseState = 'closed' | 'open' | 'elsewhere' | 'takenOver'
export const databaseState = shallowRef<DatabaseState>('closed')

const waiting = new Map<number, { resolve: (rows: Row[]) => void; reject: (failure: DatabaseFailure) => void }>()
let worker: Worker | undefined
let count = 0

export function selectRows(sql: string, values?: Value[]): Promise<Row[]> {
  return ask({ kind: 'select', sql, values })
}

export async function runSteps(steps: Step[]): Promise<void> {
  await ask({ kind: 'run', steps })
}

function ask(job: Job): Promise<Row[]> {
  if (import.meta.env.MODE === 'test') return askMemory(job)
  worker ??= startWorker()
  const id = ++count
  worker.postMessage({ ...job, id } satisfies DatabaseRequest)
  return new Promise((resolve, reject) => waiting.set(id, { resolve, reject }))
}

function startWorker(): Worker {
  const started = new Worker(new URL('./database.worker.ts', import.meta.url), { type: 'module', name: 'database' })
  started.onmessage = ({ data }: MessageEvent<DatabaseNews>) => {
    if ('state' in data) return void (databaseState.value = data.state)
    const job = waiting.get(data.id)
    waiting.delete(data.id)
    if (data.failure) job?.reject(new DatabaseFailure(data.failure.message, data.failure.code))
    else job?.resolve(data.result ?? [])
  }
  started.onerror = event => {
    worker = undefined
    for (const { reject } of waiting.values()) reject(new DatabaseFailure(event.message))
    waiting.clear()
  }
  return started
}

let memory: Promise<import('./databaseEngine').Engine> | undefined

/** Unit tests have neither workers nor files. */
async function askMemory(job: Job): Promise<Row[]> {
  memory ??= Promise.all([import('@sqlite.org/sqlite-wasm'), import('./databaseEngine')]).then(
    async ([{ default: initialise }, { createEngine }]) => {
      const sqlite = await initialise()
      return createEngine(sqlite, new sqlite.oo1.DB(':memory:'))
    },
  )
  const { select, run } = await memory
  try {
    if (job.kind === 'select') return select(job.sql, job.values)
    run(job.steps)
    return []
  } catch (error) {
    throw new DatabaseFailure((error as Error).message, (error as { resultCode?: number }).resultCode)
  }
}
