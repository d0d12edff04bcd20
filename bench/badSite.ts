// A site where requests get lost, answers get lost and batteries die, all by a seed: the same one brings the same day.
//
//   const site = await openSite(1)
//   await site.let('gcs', () => window.parts.keepAndSend(application, ...))     in the browser, on this person's phone
//   await site.endApp('gcs')                                              as phones do behind the camera
//   const waiting = await site.sendRest()                                 without faults

import type { Page } from '@playwright/test'
import { createServer } from '../server/createServer'
import { picturesOf } from '../server/operations/files'
import type { Queue, QueueRow } from '../src/core/sending/queue'
import { cutPower } from '../tests/phone'
import { buildParts, restartParts, startParts, temporaryFolder } from '../tests/startParts'

export const work = /bugCreate|bugs\/(fix|check)|ManySave/

/** Who uses the phone of somebody else. */
const lenders: Record<string, string> = { sgy2: 'sgy' }

interface Phone {
  storage: string
  page: Page
  /** Who is logged in. */
  account: string
}

/** Runs on a phone, with what it is told. */
type Doing<A, R> = (about: A) => Promise<R>

export type Site = Awaited<ReturnType<typeof openSite>>

export async function openSite(seed: number) {
  const random = randomNumbers(seed)
  const count = { requests: 0, lost: 0, deaths: 0 }
  const phones = new Map<string, Phone>()
  const people = new Set<string>()
  let isBad = true
  /** Milliseconds: each request takes a second more than on this machine. */
  let passed = 0
  let isDead = false
  let batteryDies = (_dies: true) => {}

  const server = await createServer({ app: await buildParts(), now: () => Date.now() + passed })
  server.faults.take = path => {
    passed += 1000
    if (!isBad || !/Interface/.test(path) || /login/i.test(path)) return undefined
    count.requests++
    const isUpload = path.includes('imgUpload')
    const chance = random()
    const isLost = !isUpload && random() < 0.5
    if (chance < 0.18 && isLost && work.test(path)) count.lost++
    if (chance < 0.005) {
      count.deaths++
      isDead = true
      batteryDies(true)
      return { silent: true, lost: isLost }
    }
    if (chance < 0.18) return isLost ? { lost: true } : chance < 0.1 ? { cut: true } : { html: 'Bad Gateway' }
    if (isUpload || chance > 0.22) return undefined
    return chance < 0.2 ? { expired: 'result' } : work.test(path) ? { result: '500', desc: '系统正在结算' } : undefined
  }

  async function start(name: string, account: string): Promise<Phone> {
    const storage = phones.get(name)?.storage ?? temporaryFolder('phone')
    const page = await startParts(server.url, storage)
    const phone = { storage, page, account: '' }
    phones.set(name, phone)
    await logIn(phone, account)
    return phone
  }

  async function logIn(phone: Phone, account: string): Promise<void> {
    await phone.page.evaluate(account => window.parts.logIn(account), account)
    phone.account = account
  }

  async function chargeBattery({ page }: Phone, account: string): Promise<Phone> {
    await cutPower(page)
    isDead = false
    return start(phoneOf(account), account)
  }

  const site = {
    ...{ world: server.world, arrived: server.arrived, count },

    /** Does something on a person's phone, as far as its battery lasts; gives nothing when it doesn't. */
    async let<A, R>(account: string, doing: Doing<A, R>, about?: A): Promise<R | undefined> {
      people.add(account)
      let phone = phones.get(phoneOf(account)) ?? (await start(phoneOf(account), account))
      // Something was still on its way.
      if (isDead) phone = await chargeBattery(phone, account)
      const dies = new Promise<true>(resolve => (batteryDies = resolve))
      if (phone.account !== account) await logIn(phone, account)
      const done = phone.page.evaluate(doing as Doing<unknown, R>, about)
      done.catch(() => {})
      if ((await Promise.race([done.then(() => false), dies])) !== true) return done
      await chargeBattery(phone, account)
      return undefined
    },

    /** Phones end the page, or the whole browser. */
    async endApp(account: string): Promise<void> {
      const phone = phones.get(phoneOf(account))!
      if (random() < 0.5) await restartParts(phone.page)
      else await chargeBattery(phone, account)
    },

    passHours: (number: number) => (passed += number * 3600_000),

    /** Everybody sends what waits, in a good network. */
    async sendRest(): Promise<number> {
      isBad = false
      let waiting = 0
      for (const account of people) waiting += (await site.let(account, sendWaiting))!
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
  const { application, delayAnswers, problemOutbox, ownRows, queueRun, reportQueue } = window.parts
  delayAnswers(false)()
  const send = async <R extends QueueRow>(queue: Queue<R>) => {
    const rows = (await ownRows(queue)).filter(({ id }) => !ids || ids.some(wanted => id.includes(wanted)))
    return queueRun(queue).start(
      application,
      rows.map(({ id }) => id),
    )
  }
  return (await send(problemOutbox)) + (await send(reportQueue))
}

/** The sample's pictures are texts. */
export function pictureAt({ world }: Site, address: string): string {
  const [path = ''] = address.split('?')
  return String(picturesOf(world).get(path.slice(path.lastIndexOf('/') + 1)))
}

function phoneOf(account: string): string {
  return lenders[account] ?? account
}

export function randomNumbers(seed: number): () => number {
  let state = seed
  return () => {
    state = (state + 0x6d2b79f5) | 0
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state)
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32
  }
}
