// The worker that holds the local database. Only one tab can have the files at a time: a lock says which.

import initialise from '@sqlite.org/sqlite-wasm'
import { createEngine, type Engine } from './databaseEngine'
import type { DatabaseNews, DatabaseRequest } from './database'

const name = 'dbKeldoMobile4'
const patience = 5000
const otherTabs = new BroadcastChannel(name)

let engine: Promise<Engine> | undefined
let releaseLock = () => {}
let lost = false

const tell = (news: DatabaseNews) => postMessage(news)

// Jobs run one after another, in the order in which they were asked for.
let queue: Promise<void> = Promise.resolve()
addEventListener('message', ({ data }: MessageEvent<DatabaseRequest>) => {
  if (data.kind === 'takeOver') return void takeOver()
  queue = queue.then(() => answer(data))
})

async function answer(job: Exclude<DatabaseRequest, { kind: 'takeOver' }>): Promise<void> {
  try {
    if (lost) throw new Error('Another tab has taken the database over')
    engine ??= open()
    const { select, run } = await engine
    tell({ id: job.id, result: job.kind === 'select' ? select(job.sql, job.values) : run(job.steps) })
  } catch (error) {
    const { message, resultCode } = error as Error & { resultCode?: number }
    tell({ id: job.id, failure: { message, code: resultCode } })
  }
}

async function open(): Promise<Engine> {
  try {
    await holdLock()
    const sqlite = await initialise()
    const pool = await installPool(sqlite)
    const opened = createEngine(sqlite, new pool.OpfsSAHPoolDb(`/${name}`))
    tell({ state: 'open' })
    return {
      ...opened,
      close() {
        opened.close()
        pool.pauseVfs()
      },
    }
  } catch (error) {
    engine = undefined
    releaseLock()
    throw error
  }
}

/** Waits until no other tab has the database; after a moment the user is told. */
function holdLock(steal = false): Promise<void> {
  return new Promise((resolve, reject) => {
    const slow = setTimeout(() => tell({ state: 'elsewhere' }), 1000)
    navigator.locks
      .request(name, { steal }, () => {
        clearTimeout(slow)
        resolve()
        return new Promise<void>(release => (releaseLock = release))
      })
      .catch(error => {
        reject(error)
        void giveUp()
      })
  })
}

/** After a reload the files may stay locked for a moment. */
async function installPool(sqlite: Awaited<ReturnType<typeof initialise>>) {
  const end = Date.now() + patience
  for (;;) {
    try {
      return await sqlite.installOpfsSAHPoolVfs({
        name: 'kestrin',
        // Without this a failed attempt would delete the files.
        preserveOnInitFailure: true,
        forceReinitIfPreviouslyFailed: true,
      } as Parameters<typeof sqlite.installOpfsSAHPoolVfs>[0])
    } catch (error) {
      if ((error as Error).name !== 'NoModificationAllowedError' || Date.now() > end) throw error
      await new Promise(resolve => setTimeout(resolve, 100))
    }
  }
}

async function giveUp(): Promise<void> {
  lost = true
  tell({ state: 'takenOver' })
  const opened = await engine?.catch(() => undefined)
  engine = undefined
  opened?.close()
  releaseLock()
}

function takeOver(): void {
  otherTabs.postMessage('release')
}

otherTabs.onmessage = () => engine && void giveUp()
