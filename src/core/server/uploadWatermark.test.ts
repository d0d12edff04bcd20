import { expect, test } from 'vitest'
import { addWatermark } from './uploadWatermark'

const saturday = new Date(2026, 0, 3, 14, 5)
const texts = { project: '云栖花园', user: '石大勇(施工员)' }

/** The lines as the image service reads them: text, size, and distance from the left and from the bottom. */
function linesOf(address: string) {
  const [, marks = ''] = address.replaceAll('@', '=').replaceAll('#', ',').split('?x-oss-process=image/')
  return marks
    .split('/')
    .filter(Boolean)
    .map(mark => {
      const value = (name: string) => new RegExp(`,${name}_([^,]+)`).exec(mark)?.[1] ?? ''
      const text = Buffer.from(value('text'), 'base64url').toString()
      return [text, Number(value('size')), Number(value('x')), Number(value('y'))]
    })
}

test('a photo of known width has four lines that fit it, each other one those of 1200 pixels', () => {
  const widths = new Map([['a.jpg', 1080]])
  const [known, other] = addWatermark(['http://f/a.jpg', 'http://f/b.jpg'], texts, widths, saturday) as string[]
  expect(linesOf(known!)).toEqual([
    ['云栖花园', 28, 30, 30],
    ['石大勇(施工员)', 28, 30, 72],
    ['2026-01-03 星期六', 28, 30, 118],
    ['14:05', 72, 30, 166],
  ])
  expect(linesOf(other!).map(([, size, , height]) => [size, height])).toEqual([
    [32, 34],
    [32, 82],
    [32, 134],
    [80, 189],
  ])
})

test('a process report has its position and node, too, also where addresses come in records', () => {
  const report = { ...texts, position: '1栋3层', nodeName: '梁板钢筋' }
  const [photo] = addWatermark([{ url: 'http://f/a.jpg' }], report, undefined, saturday) as [{ url: string }]
  expect(linesOf(photo.url).map(([text, , , height]) => [text, height])).toEqual([
    ['云栖花园', 34],
    ['石大勇(施工员)', 82],
    ['1栋3层', 134],
    ['梁板钢筋', 189],
    ['2026-01-03 星期六', 244],
    ['14:05', 299],
  ])
  expect(photo.url).toMatch(/^http:\/\/f\/a\.jpg\?x-oss-process@image\/watermark#image_[^=,]+\/$/)
})
