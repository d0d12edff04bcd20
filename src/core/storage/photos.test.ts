import { beforeEach, expect, it, test, vi } from 'vitest'
import { PlatformWindow } from '@/platform/window/PlatformWindow'
import { setText } from '@/platform/store'
import { initLan } from '../texts/language'
import { choosePhotos, takePhoto } from './photos'

const phone = vi.hoisted(() => ({ chosen: [] as string[], full: false, files: new Map<string, string>() }))

vi.mock('@/platform/files/media', () => ({
  choosePictures: async () => phone.chosen.map(name => new File([name], name)),
  makePicture: async (picture: File) => {
    if (picture.name === 'broken') throw new Error('No picture')
    return picture
  },
}))
vi.mock('@/platform/files/files', () => ({
  fileExists: async (path: string) => phone.files.has(path),
  writeFile: async (path: string, picture: Blob) => {
    if (phone.full) throw new DOMException('', 'QuotaExceededError')
    phone.files.set(path, await picture.text())
  },
}))

const toast = vi.fn()
const window = Object.assign(
  new PlatformWindow({ name: 'form', page: 'form', query: '', root: false, slides: false }),
  { toast },
)

beforeEach(() => {
  setText('LANGUAGE', 'zh_cn')
  initLan()
  Object.assign(phone, { chosen: [], full: false, files: new Map() })
  toast.mockClear()
})

it.each([
  { max: 3, chosen: 'abc', options: {}, kept: 'abc', told: undefined },
  { max: 2, chosen: 'abc', options: { limit: 3 }, kept: 'ab', told: '每次仅支持最多3张图片!' },
  { max: 2, chosen: 'abc', options: { allOrNone: true }, kept: '', told: '每次仅支持最多2张图片!' },
  { max: 2, chosen: '', options: {}, kept: '', told: undefined },
])('with room for $max of "$chosen", "$kept" are kept', async ({ max, chosen, options, kept, told }) => {
  phone.chosen = [...chosen]
  const photos = await choosePhotos(window, max, options)
  expect(photos.map(path => phone.files.get(path)).join('')).toBe(kept)
  expect(toast.mock.calls.map(([text]) => text)).toEqual(told ? [told] : [])
})

test('photos of one second have names of their own', async () => {
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.5).mockReturnValueOnce(0.5).mockReturnValueOnce(0.6)
  phone.chosen = ['a', 'b']
  expect(new Set(await choosePhotos(window, 9)).size).toBe(2)
  for (const path of phone.files.keys()) expect(path).toMatch(/^photo\/\d{14}-\d{1,5}\.jpg$/)
})

test('a picture that can’t be read leaves the others, and the user is told', async () => {
  phone.chosen = ['a', 'broken', 'c']
  expect(await choosePhotos(window, 9)).toHaveLength(2)
  expect(toast).toHaveBeenCalledOnce()
})

test('a full phone is told of, never a photo that isn’t there', async () => {
  phone.chosen = ['a']
  phone.full = true
  expect(await takePhoto(window)).toBeUndefined()
  expect(toast).toHaveBeenCalledOnce()
})
