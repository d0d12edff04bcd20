// The project with 30,000 rooms, from the tap to "synchronised": what the network, the phone and its database each take.

import Database from 'better-sqlite3'
import { join } from 'node:path'
import { projectTables } from '../../src/core/reference/projectTables'
import { replaceRows } from '../../src/core/reference/replaceRows'
import { unpackRows } from '../../src/platform/database/packedRows'
import { launchBrowser, startPhone, type Phone } from '../../tests/phone'
import { temporaryFolder } from '../../tests/startParts'
import { median, slowDown, type Line, type Site } from '../measure.ts'

const rounds = 5

interface Times {
  total: number
  network: number
  database: number
  frame: number
}

interface Step {
  sql: string
  all: (readonly unknown[])[]
}

export default async ({ server }: Site): Promise<Line[]> => {
  // On disk, as on a phone: a browser keeps the files of a private window in another way.
  const sgy = await startPhone(await launchBrowser(temporaryFolder('storage')), { server })
  await sgy.logIn('sgy')
  await slowDown(sgy.page)
  const steps = await readSteps(server.url, (await sgy.stored('token'))!)
  const native = new Database(join(temporaryFolder('native'), 'project.db'))
  const times: (Times & { native: number })[] = []
  // The first round finds nothing to replace; the page and the other database take turns on a busy machine.
  for (let round = 0; round < rounds; round++) {
    times.push({ ...(await download(sgy)), native: writeNatively(native, steps) })
  }
  await sgy.context.close()
  const of = (part: keyof (typeof times)[0]) => median(times.map(time => time[part]))
  return [
    { what: 'A project with 30,000 rooms is there', value: of('total'), unit: 'ms' },
    { what: '  of that the network', value: of('network'), unit: 'ms' },
    { what: '  of that reading the answer', value: median(times.map(readingOf)), unit: 'ms' },
    {
      what: '  of that the database',
      value: of('database'),
      unit: 'ms',
      goal: Math.round(2 * of('native')),
      beside: ['native SQLite', of('native')],
    },
    { what: '  the longest frame meanwhile', value: of('frame'), unit: 'ms', goal: 100 },
  ]
}

const readingOf = ({ total, network, database }: Times) => total - network - database

async function download(phone: Phone): Promise<Times> {
  // From elsewhere, so that the list starts afresh.
  await phone.open('dataDownload')
  await phone.open('myProjectList', { flag: 2 })
  await phone.front.locator('.fold', { hasText: '西岭公司' }).first().tap()
  const [request, times] = await Promise.all([
    phone.page.waitForEvent('requestfinished', request => request.url().includes('dataInProject')),
    phone.page.evaluate(tapAndWait, '千帆新城'),
  ])
  return { ...times, network: request.timing().responseEnd }
}

async function tapAndWait(name: string): Promise<Omit<Times, 'network'>> {
  const row = [...document.querySelectorAll('.project')].find(({ textContent }) => textContent.includes(name))!

  // The longest job of the database is the one with the rooms.
  let database = 0
  const { postMessage } = Worker.prototype
  Worker.prototype.postMessage = function (question, buffers) {
    const start = performance.now()
    const receive = ({ data }: MessageEvent) => {
      if (data.id !== question.id || 'progress' in data) return
      this.removeEventListener('message', receive)
      if (question.name === 'run') database = Math.max(database, performance.now() - start)
    }
    this.addEventListener('message', receive)
    return postMessage.call(this, question, buffers as StructuredSerializeOptions)
  }

  // What keeps the page from drawing.
  let frame = 0
  const observer = new PerformanceObserver(list => {
    for (const { duration } of list.getEntries()) frame = Math.max(frame, duration)
  })
  observer.observe({ type: 'longtask' })

  const start = performance.now()
  row.querySelector<HTMLElement>('.download')!.click()
  while (!row.querySelector('.done')) await new Promise(requestAnimationFrame)
  return { total: performance.now() - start, database, frame }
}

/** What the app would have its database do. */
async function readSteps(url: string, token: string): Promise<Step[]> {
  const body = JSON.stringify({ token, projectId: 'P005' })
  const response = await fetch(`${url}/keldoInterface/syn/dataInProject.do`, { method: 'POST', body })
  const reply = await response.json()
  const steps = projectTables.flatMap(({ table, records, sources }) =>
    replaceRows(table, { proId: 'P005' }, records(reply), sources),
  )
  return steps.map(step => {
    if (!('rows' in step)) return { sql: step.sql, all: [step.values ?? []] }
    const columns = Array.from({ length: step.rows[0]?.columns ?? 0 }, (_, index) => String(index))
    return { sql: step.sql, all: unpackRows(step.rows, columns).map(row => Object.values(row)) }
  })
}

function writeNatively(database: Database, steps: Step[]): number {
  const start = performance.now()
  database.exec('BEGIN')
  for (const { sql, all } of steps) {
    const statement = database.prepare(sql)
    for (const values of all) statement.run(values)
  }
  database.exec('COMMIT')
  return performance.now() - start
}
