// How soon an empty phone holds the whole app, and so starts without a network.

import { readFileSync } from 'node:fs'
import { join } from 'node:path'
import { builtApp } from '../../tests/phone'
import { median, type Line, type Site } from '../measure.ts'

export default async ({ phone }: Site): Promise<Line[]> => {
  const times: number[] = []
  for (let round = 0; round < 7; round++) {
    const somebody = await phone()
    const start = performance.now()
    await somebody.install()
    times.push(performance.now() - start)
    await somebody.context.close()
  }
  const files = readFileSync(join(builtApp, 'serviceWorker.js'), 'utf8').match(/"assets\/[^"]+"/g)!
  return [
    { what: 'An empty phone can start offline', value: median(times), unit: 'ms', goal: 1000 },
    { what: '  files that it fetches for that', value: files.length, goal: 150 },
  ]
}
