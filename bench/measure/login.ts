// What the login needs: how much there is to fetch, and how soon it is there without a network.

import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { gzipSync } from 'node:zlib'
import { builtApp } from '../../tests/phone'
import { median, painted, slowDown, type Line, type Site } from '../measure.ts'

declare global {
  interface Window {
    shown: Promise<number>
  }
}

export default async ({ phone, server }: Site): Promise<Line[]> => {
  const somebody = await phone()
  const { context } = somebody
  const page = await context.newPage()
  const needed: Promise<Buffer>[] = []
  page.on('response', response => /\.(js|css)$/.test(response.url()) && needed.push(response.body()))
  await page.goto(server.url)
  await page.locator('[name=account]').waitFor()
  await page.waitForLoadState('networkidle')
  const size = compressed(await Promise.all(needed))
  const all = readFileSync(join(builtApp, 'serviceWorker.js'), 'utf8').match(/assets\/[^"]+\.(js|css)(?=")/g)!

  await slowDown(page)
  await page.addInitScript(
    `addEventListener('DOMContentLoaded', () => { window.shown = (${painted})('[name=account]') })`,
  )
  const start = async () => {
    await page.goto('about:blank')
    await page.goto(server.url)
    return page.evaluate(() => window.shown)
  }
  const online = await repeat(10, start)
  await somebody.goOffline()
  const offline = await repeat(10, start)

  return [
    {
      what: 'Script and style of the login, compressed',
      value: size,
      unit: 'KB',
      goal: 95,
      beside: ['all', compressed(all.map(name => readFileSync(join(builtApp, name))))],
    },
    {
      what: 'Start to the login without a network',
      value: median(offline),
      unit: 'ms',
      goal: 1000,
      beside: ['with one', median(online)],
    },
  ]
}

function compressed(files: Buffer[]): number {
  return files.reduce((sum, file) => sum + gzipSync(file).length, 0) / 1024
}

async function repeat(times: number, run: () => Promise<number>): Promise<number[]> {
  const results: number[] = []
  for (let index = 0; index < times; index++) results.push(await run())
  return results
}
