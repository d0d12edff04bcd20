// From the tap on a row until the simple window behind it is painted, also the first time.

import { median, painted, percentile, type Line, type Site } from '../measure.ts'

export default async ({ phone }: Site): Promise<Line[]> => {
  const gcs = await phone('gcs')
  await gcs.install()
  await gcs.open('personalCenter')
  await gcs.sees('系统语言')
  await gcs.page.evaluate(`window.painted = ${painted}`)
  const { windows, boxes } = await gcs.page.evaluate(openAndClose, 40)
  const beside: Line['beside'] = ['a plain box', median(boxes)]
  return [
    { what: 'A simple window opens, median', value: median(windows), unit: 'ms', goal: 50, beside },
    { what: 'A simple window opens, 95th percentile', value: percentile(windows, 95), unit: 'ms', goal: 100, beside },
  ]
}

async function openAndClose(times: number) {
  const rest = () => new Promise(resolve => setTimeout(resolve, 400))
  const rows = document.querySelectorAll<HTMLElement>('[data-window=personalCenter] button')
  const row = [...rows].find(({ textContent }) => textContent.includes('系统语言'))!
  const windows: number[] = []
  const boxes: number[] = []
  for (let index = 0; index < times; index++) {
    const start = performance.now()
    row.click()
    windows.push((await window.painted('[data-window=systemLanguage] h1')) - start)
    await rest()
    document.querySelector<HTMLElement>('[data-window=systemLanguage] .back')!.click()
    await rest()

    const box = document.createElement('p')
    const before = performance.now()
    box.id = 'box'
    document.body.append(box)
    boxes.push((await window.painted('#box')) - before)
    box.remove()
  }
  return { windows, boxes }
}
