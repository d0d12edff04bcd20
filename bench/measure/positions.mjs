// How smoothly the position picker of a process report brings up a building with 20,000 storeys, scrolls and takes a tap.

import { positionsOf } from '../../server/positions'

const many = 20_000

export default async ({ phone }) => {
  const positions = positionsOf('P001')
  const [storey] = [...positions.values()].filter(({ kind }) => kind === 'DX05')
  for (let index = 0; index < many; index++) {
    const [id, name] = [`${storey.parentId}-L${1000 + index}`, `第 ${index} 层`]
    positions.set(id, { ...storey, id, name })
  }

  const sgy = await phone('sgy')
  await sgy.open('quoteAcceptance')
  for (const name of ['分期', /^一期$/, '工序', '钢筋绑扎', '验收部位']) await sgy.tap(name)
  await sgy.page.locator('.cell-grid').waitFor()
  const frames = await sgy.page.evaluate(longestFrames, many)
  return frames.map(([what, value]) => ({ what, value, unit: 'ms', goal: 100 }))
}

/** For the page: the longest time between two frames while something happens. */
async function longestFrames(many) {
  const frame = () => new Promise(requestAnimationFrame)
  const cells = () => [...document.querySelectorAll('.cell-grid button')]
  const cell = name => cells().find(({ textContent }) => textContent.includes(name))

  async function watch(work) {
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
    cell('1#楼').click()
    while (!cell('待提报')) await frame()
  })
  const grid = document.querySelector('.cell-grid')
  const scrolls = await watch(async () => {
    for (let step = 0; step < 60; step++) {
      // Two screens at a time, as a quick finger does.
      grid.scrollTop += 1000
      await frame()
    }
  })
  const taps = await watch(async () => {
    for (const button of cells().slice(-5)) {
      button.click()
      await frame()
    }
  })
  return [
    [`Longest frame as ${many} positions come`, shows],
    ['... while they scroll', scrolls],
    ['... while some are chosen', taps],
  ]
}
