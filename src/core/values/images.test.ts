import { describe, expect, it } from 'vitest'
import { aliThumbnail, base64toFile, reviveImageList, uprightImages } from './images'

const bare = 'http://files.test/a.jpg'
const stored = `${bare}?x-oss-process@image/watermark#text_a#size_30/`
const revived = `${bare}?x-oss-process=image/watermark,text_a,size_30/`

describe('the address of a thumbnail', () => {
  it.each([
    ['has a height of 160 by itself', bare, undefined, `${bare}?x-oss-process=image/resize,h_160`],
    ['takes a height given as text', bare, '200', `${bare}?x-oss-process=image/resize,h_200`],
    ['has no height of nothing', bare, 0, `${bare}?x-oss-process=image/resize,h_160`],
    ['joins the steps of a watermark', stored, 300, `${revived}/resize,h_300`],
    ['stays empty without a picture', '', 300, ''],
    ['keeps a text that stands for none', 'null', 300, 'null'],
    ['stays undefined', undefined, 300, undefined],
  ])('%s', (_, address, height, thumbnail) => {
    expect(aliThumbnail(address, height)).toBe(thumbnail)
  })
})

it('makes every text of a list of records usable', () => {
  const photos = [{ id: 'a@b', src: stored, size: { width: 3 } }]
  expect(reviveImageList(photos)).toEqual([{ id: 'a=b', src: revived, size: { width: 3 } }])
})

it('turns only pictures upright that the image service processes', () => {
  const upright = [`${revived}/auto-orient,1`, `${revived}/auto-orient,1`, bare, '?odd']
  expect(uprightImages([stored, { src: stored }, bare, '?odd'])).toEqual(upright)
})

it('makes a file of a data address', async () => {
  const file = base64toFile('data:image/png;base64,AP+A', 'plan')
  expect([file.name, file.type]).toEqual(['plan.png', 'image/png'])
  expect([...new Uint8Array(await file.arrayBuffer())]).toEqual([0, 255, 128])
})
