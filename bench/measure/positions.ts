// How smoothly the position picker of a process report, and the filter of the list of all, bring up a building with 20,000
// storeys, scroll, and take taps or a search.

import { placesOf } from '../../server/places'
import { positionsOf } from '../../server/positions'
import type { Phone } from '../../tests/phone'
import type { Line, Site } from '../measure.ts'

const many = 20_000

/** What is tapped, and then waited for; what is searched among them. */
interface Names {
  building: string
  storey: string
  search?: string
}

type Frames = Record<string, number>

export default async ({ phone }: Site): Promise<Line[]> => {
  const { storeys } = placesOf('P001')
  const positions = positionsOf('P001')
  const storey = storeys[0]!
  for (let index = 0; index < many; index++) {
    const [id, name] = [`${storey.projectitemfloorid}-L${1000 + index}`, `第 ${index} 层`]
    storeys.push({ ...storey, layerid: id, layername: name, sort: index })
    positions.set(id, { ...positions.get(storey.layerid)!, id, name })
  }

  const sgy = await phone('sgy')
  await sgy.open('quoteAcceptance')
  for (const name of ['分期', /^一期$/, '工序', '钢筋绑扎', '验收部位']) await sgy.tap(name)
  const picker = await measureGrid(sgy, { building: '1#楼', storey: '待提报' })

  await sgy.open('nodeManagement')
  await sgy.tap('位置')
  for (const name of ['一期', '楼栋', '1#楼'])
    await sgy.front.locator('.cell-grid').getByText(name, { exact: true }).tap()
  const filter = await measureGrid(sgy, { building: '楼层', storey: '层', search: '99' })
  return [...linesOf('picker', picker), ...linesOf('filter', filter)]
}

async function measureGrid({ page }: Phone, names: Names): Promise<Frames> {
  await page.locator('.cell-grid').waitFor()
  return page.evaluate(longestFrames, names)
}

function linesOf(where: string, frames: Frames): Line[] {
  return Object.entries(frames).map(([what, value]) => ({
    what: `Longest frame as the ${where} ${what}`,
    value,
    unit: 'ms',
    goal: 100,
  }))
}

/** For the page: the longest time between two frames while something happens. */
async function longestFrames({ building, storey, search }: Names): Promise<Frames> {
  const frame = () => new Promise<number>(requestAnimationFrame)
  const cells = () => [...document.querySelectorAll<HTMLElement>('[data-window]:not([inert]) .cell-grid button')]
  const cell = (name: string) => cells().find(({ textContent }) => textContent.includes(name))

  async function watch(work: () => Promise<void>) {
    let [running, longest, last] = [true, 0, await frame()]
    const watching = (async () => {
      while (running) {
        const now = await frame()
        longest = Math.max(longest, now - last)
        last = now
      }
    })()
    await work()
    // What the work has left to do counts, too.
    await new Promise(resolve => setTimeout(resolve, 1500))
    running = false
    await watching
    return longest
  }

  const shows = await watch(async () => {
    cell(building)!.click()
    while (!cell(storey) || cell(building)) await frame()
  })
  const grid = document.querySelector('[data-window]:not([inert]) .cell-grid')!
  const scrolls = await watch(async () => {
    for (let step = 0; step < 60; step++) {
      // Two screens at a time, as a quick finger does.
      grid.scrollTop += 1000
      await frame()
    }
  })
  const acts = await watch(async () => {
    const field = document.querySelector<HTMLInputElement>('.drop-panel input')
    if (field && search) {
      field.value = search
      field.dispatchEvent(new Event('input'))
      return
    }
    for (const button of cells().slice(-5)) {
      button.click()
      await frame()
    }
  })
  return { 'shows them': shows, scrolls, [search ? 'searches' : 'takes taps']: acts }
}
