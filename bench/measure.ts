// Runs the files in `measure/` one after another. Each answers with the lines to print:
//
//   export default async ({ phone }: Site): Promise<Line[]> => {
//     const gcs = await phone('gcs')                                        a slow phone, else as in tests/phone.ts
//     return [{ what: 'A list opens', value: median(times), unit: 'ms', goal: 50, beside: ['a plain box', median(others)] }]
//   }
//
// Machines differ, ratios hardly: `beside` names something measured in the same run to compare with.

import { chromium, type Browser, type Page } from '@playwright/test'
import { readdirSync } from 'node:fs'
import config from '../playwright.config'
import { createServer } from '../server/createServer'
import { builtApp, letFunctionsIn, startPhone, type Fixtures as Site } from '../tests/phone'

export type { Site }

export interface Line {
  what: string
  value: number
  unit?: string
  goal?: number
  beside?: [what: string, value: number]
}

declare global {
  interface Window {
    painted: typeof painted
    watching: boolean
  }
}

/** By `speed`: what browsers take for a phone of the middle class where they calibrate their throttling. */
const phoneSpeed = 1000
let slowdown = 1
/** Those that take minutes run only when they are named. */
const long = ['faults']

export async function measure(chosen: string[]): Promise<void> {
  const { launchOptions, viewport, isMobile, hasTouch, locale, timezoneId } = config.use!
  const browser = await chromium.launch(launchOptions)
  slowdown = Math.max(1, (await findSpeed(browser)) / phoneSpeed)
  console.log(`\nOn a phone of the middle class, ${slowdown.toFixed(1)} times slower than this machine:\n`)
  for (const file of readdirSync(new URL('measure/', import.meta.url))) {
    const name = file.replace('.ts', '')
    if (chosen.length > 0 ? !chosen.includes(name) : long.includes(name)) continue
    const server = await createServer({ app: builtApp })
    const phone: Site['phone'] = async (account, options) => {
      const context = await browser.newContext({ viewport, isMobile, hasTouch, locale, timezoneId })
      await letFunctionsIn(context)
      const started = await startPhone(context, { server, ...options })
      if (account) await started.logIn(account, options)
      await slowDown(started.page)
      return started
    }
    const { default: run }: { default: (site: Site) => Promise<Line[]> } = await import(`./measure/${file}`)
    for (const line of await run({ phone, server })) console.log(describe(line))
    for (const context of browser.contexts()) await context.close()
    await server.close()
  }
  await browser.close()
}

/** The best of several tries: whatever else the machine does only slows it down. */
async function findSpeed(browser: Browser): Promise<number> {
  const context = await browser.newContext()
  await letFunctionsIn(context)
  const page = await context.newPage()
  const speeds: number[] = []
  for (let index = 0; index < 4; index++) speeds.push(await page.evaluate(speed))
  await context.close()
  return Math.max(...speeds)
}

/** For the page: how often it writes 10,000 letters, and copies 100,000 numbers, in a tenth of a second; the mean of both. */
function speed(): number {
  const numbers = [0, 1].map(() => Array.from({ length: 100_000 }, (_, index) => index)) as [number[], number[]]
  const letters = () => {
    let text = ''
    for (let index = 0; index < 10_000; index++) text += 'a'
    return text.length
  }
  const copies = () => {
    const [from, to] = numbers.reverse() as typeof numbers
    for (let index = 0; index < from.length; index++) to[index] = from[index]!
    return to.length
  }
  const inSecond = (work: () => number) => {
    const start = performance.now()
    let times = 0
    while (performance.now() - start < 500) if (work() > 0) times++
    return times / ((performance.now() - start) / 1000)
  }
  return (inSecond(letters) + inSecond(copies)) / 2 / 10
}

/** A page starts as fast as the machine; `phone()` has slowed its own down already. */
export async function slowDown(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page)
  await session.send('Emulation.setCPUThrottlingRate', { rate: slowdown })
}

export function median(values: number[]): number {
  return percentile(values, 50)
}

export function percentile(values: number[], percent: number): number {
  const sorted = [...values].sort((one, other) => one - other)
  return sorted[Math.ceil((percent / 100) * sorted.length) - 1]!
}

/** For the page: the moment at which an element has been painted, in milliseconds since the page's start. */
export function painted(selector: string): Promise<number> {
  return new Promise(resolve => {
    const look = () => {
      if (!document.querySelector(selector)) return requestAnimationFrame(look)
      const afterPaint = new MessageChannel()
      afterPaint.port1.onmessage = () => resolve(performance.now())
      afterPaint.port2.postMessage('')
    }
    requestAnimationFrame(look)
  })
}

/** The longest time between two frames of a page while something happens, in milliseconds. */
export async function longestFrame(page: Page, run: () => Promise<unknown>): Promise<number> {
  const counting = page.evaluate(async () => {
    let longest = 0
    let last = await new Promise<number>(requestAnimationFrame)
    for (window.watching = true; window.watching;) {
      const now = await new Promise<number>(requestAnimationFrame)
      longest = Math.max(longest, now - last)
      last = now
    }
    return longest
  })
  await run()
  await page.evaluate(() => (window.watching = false))
  return counting
}

function describe({ what, value, unit = '', goal, beside }: Line): string {
  const mark = goal === undefined ? ' ' : Math.round(value) <= goal ? '✓' : '✗'
  const target = goal === undefined ? '' : `goal ${goal} ${unit}`
  const ratio = beside ? `${(value / beside[1]).toFixed(2)} × ${beside[0]}` : ''
  return `${mark} ${what.padEnd(44)}${`${Math.round(value)} ${unit}`.padStart(9)}   ${target.padEnd(14)}${ratio}`
}
