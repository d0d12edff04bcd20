// A site where requests get lost, answers get lost and batteries die, all by a seed: the same one brings the same day.
//
//   const site = await openSite(1)
//   await site.let('gcs', () => window.parts.application.submit(...))     in the browser, on this person's phone
//   const waiting = await site.sendRest()                                 without faults

import type { Page } from '@playwright/test'
import { createServer } from '../server/createServer'
import type { Queue, QueueRow } from '../src/core/sending/queue'
import { cutPower } from '../tests/phone'
import { buildParts, startParts, temporaryFolder } from '../tests/startParts'

const work = /bugCreate|bugs\/(fix|check)|ManySave/

/** Runs on a phone, with what it is told. */
type Doing<A, R> = (about: A) => Promise<R>

export type Site = Awaited<ReturnType<typeof openSite>>

export async function openSite(seed: number) {
  const random = randomNumbers(seed)
  const count = { requests: 0, lost: 0, deaths: 0 }
  const phones = new Map<string, { storage: string; page: Page }>()
  let isBad = true
  // It passes with the requests: what depends on the time is the same in each run, too.
  let time = Math.floor(Date.now() / 1000) * 1000
  let batteryDies = (_dies: true) => {}

  const server = await createServer({ app: await buildParts(), now: () => time })
  server.faults.take = path => {
    time += 1000
    if (!isBad || !/Interface/.test(path) || /login/i.test(path)) return undefined
    count.requests++
    const isUpload = path.includes('imgUpload')
    const chance = random()
    const isLost = !isUpload && random() < 0.5
    if (chance < 0.18 && isLost && work.test(path)) count.lost++
    if (chance < 0.005) {
      count.deaths++
      batteryDies(true)
      return { silent: true, lost: isLost }
    }
    if (chance < 0.18) return isLost ? { lost: true } : chance < 0.1 ? { cut: true } : { html: 'Bad Gateway' }
    if (isUpload || chance > 0.22) return undefined
    return chance < 0.2 ? { expired: 'result' } : work.test(path) ? { result: '500', desc: '系统正在结算' } : undefined
  }

  async function start(account: string): Promise<Page> {
    const storage = phones.get(account)?.storage ?? temporaryFolder('phone')
    const page = await startParts(server.url, storage)
    await page.evaluate(account => window.parts.logIn(account), account)
    phones.set(account, { storage, page })
    return page
  }

  const site = {
    ...{ world: server.world, count },

    /** Does something on a person's phone, as far as its battery lasts; gives nothing when it doesn't. */
    async let<A, R>(account: string, doing: Doing<A, R>, about?: A): Promise<R | undefined> {
      const page = phones.get(account)?.page ?? (await start(account))
      const dies = new Promise<true>(resolve => (batteryDies = resolve))
      const done = page.evaluate(doing as Doing<unknown, R>, about)
      done.catch(() => {})
      if ((await Promise.race([done.then(() => false), dies])) !== true) return done
      await cutPower(page)
      await start(account)
      return undefined
    },

    passHours: (number: number) => (time += number * 3600_000),

    /** Everybody sends what waits, in a good network. */
    async sendRest(): Promise<number> {
      isBad = false
      let waiting = 0
      for (const account of phones.keys()) waiting += (await site.let(account, sendWaiting))!
      return waiting
    },

    async close(): Promise<void> {
      for (const { page } of phones.values()) await page.context().close()
      await server.close()
    },
  }
  return site
}

/** In the browser: sends what waits, or what waits with these ids, and tells how much is left. */
export async function sendWaiting(ids?: string[]): Promise<number> {
  const { application, problemOutbox, ownRows, queueRun, reportQueue } = window.parts
  const send = async <R extends QueueRow>(queue: Queue<R>) => {
    const rows = (await ownRows(queue)).filter(({ id }) => !ids || ids.some(wanted => id.includes(wanted)))
    return queueRun(queue).start(
      application,
      rows.map(({ id }) => id),
    )
  }
  return (await send(problemOutbox)) + (await send(reportQueue))
}

function randomNumbers(seed: number): () => number {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}
