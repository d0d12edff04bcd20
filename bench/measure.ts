// Runs the files in `measure/` one after another. Each answers with the lines to print:
//
//   export default async ({ phone }: Site): Promise<Line[]> => {
//     const gcs = await phone('gcs')                                        a slow phone, else as in tests/phone.ts
//     return [{ what: 'A list opens', value: median(times), unit: 'ms', goal: 50, beside: ['a plain box', median(others)] }]
//   }
//
// Machines differ, ratios hardly: `beside` names something measured in the same run to compare with.

import { chromium, type Page } from '@playwright/test'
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

const slowdown = 4
/** Those that take minutes run only when they are named. */
const long = ['faults']

export async function measure(chosen: string[]): Promise<void> {
  const { launchOptions, viewport, isMobile, hasTouch, locale, timezoneId } = config.use!
  const browser = await chromium.launch(launchOptions)
  console.log(`\nAt ${slowdown} times CPU throttling:\n`)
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
