// From the tap on a row until the simple window behind it is painted, also the first time.

import { median, painted, percentile } from '../measure.mjs'

export default async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.install()
  await gcs.open('personalCenter')
  await gcs.sees('系统语言')
  await gcs.page.evaluate(`window.painted = ${painted}`)
  const { windows, boxes } = await gcs.page.evaluate(openAndClose, 40)
  const beside = ['a plain box', median(boxes)]
  return [
    { what: 'A simple window opens, median', value: median(windows), unit: 'ms', goal: 50, beside },
    { what: 'A simple window opens, 95th percentile', value: percentile(windows, 95), unit: 'ms', goal: 100, beside },
  ]
}

async function openAndClose(times) {
  const rest = () => new Promise(resolve => setTimeout(resolve, 400))
  const row = [...document.querySelectorAll('[data-window=personalCenter] button')].find(({ textContent }) =>
    textContent.includes('系统语言'),
  )
  const windows = []
  const boxes = []
  for (let index = 0; index < times; index++) {
    const start = performance.now()
    row.click()
    windows.push((await window.painted('[data-window=systemLanguage] h1')) - start)
    await rest()
    document.querySelector('[data-window=systemLanguage] .back').click()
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
