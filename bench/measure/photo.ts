// A photo of 12 megapixels, from the picker until it is on the screen as one of the app's own.

import { median, type Line, type Site } from '../measure.ts'

export default async ({ phone }: Site): Promise<Line[]> => {
  const gcs = await phone('gcs')
  const buffer = Buffer.from(await gcs.page.evaluate(drawPhoto, { width: 4032, height: 3024 }), 'base64')
  const results: { time: number; frame: number }[] = []
  for (let index = 0; index < 5; index++) {
    await gcs.open('personalInformation')
    await gcs.page.locator('[data-window=personalInformation] .person-avatar').tap()
    const chooser = gcs.page.waitForEvent('filechooser')
    await gcs.tap('相册')
    const counting = gcs.page.evaluate(untilShown, '[data-window=cropPhoto] img')
    await (await chooser).setFiles({ name: 'photo.jpg', mimeType: 'image/jpeg', buffer })
    results.push(await counting)
    await gcs.back()
    await gcs.stands('personalInformation')
  }
  return [
    {
      what: 'A photo of 12 megapixels is there',
      value: median(results.map(({ time }) => time)),
      unit: 'ms',
      goal: 1000,
    },
    { what: '  the longest frame meanwhile', value: median(results.map(({ frame }) => frame)), unit: 'ms', goal: 100 },
  ]
}

/** Counts from the moment at which the picker hands the photo over. */
async function untilShown(selector: string) {
  const start = await new Promise<number>(resolve =>
    addEventListener('change', () => resolve(performance.now()), { capture: true, once: true }),
  )
  let frame = 0
  let last = start
  for (;;) {
    await new Promise(requestAnimationFrame)
    const now = performance.now()
    frame = Math.max(frame, now - last)
    last = now
    const photo = document.querySelector<HTMLImageElement>(selector)
    if (photo?.complete && photo.naturalWidth > 0) return { time: now - start, frame }
  }
}

/** With as much detail as a camera brings home. */
async function drawPhoto({ width, height }: { width: number; height: number }) {
  const canvas = new OffscreenCanvas(width, height)
  const drawing = canvas.getContext('2d')!
  for (let index = 0; index < 20_000; index++) {
    drawing.fillStyle = `hsl(${(index * 47) % 360} 30% ${(index * 31) % 90}% / 60%)`
    drawing.fillRect((index * 7919) % width, (index * 104_729) % height, 40 + (index % 90), 20 + (index % 50))
  }
  const bytes = new Uint8Array(await (await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.92 })).arrayBuffer())
  return btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''))
}
