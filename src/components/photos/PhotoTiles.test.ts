import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { windowKey } from '@/platform/window/windowKey'
import { AppWindow } from '@/core/window/AppWindow'
import PhotoTiles from './PhotoTiles.vue'

const place = { name: 'post', page: 'post', query: '', root: false, slides: false }

function show(photos: string[], options: object) {
  const win = new AppWindow(place)
  let opened: string[] = []
  win.open = (_page, ...[options]) => void (opened = JSON.parse(Object(options?.query).list))
  const tiles = mount(PhotoTiles, {
    props: { photos, ...options },
    global: { provide: { [windowKey as symbol]: win } },
  })
  return { tiles, opened: () => opened, sources: () => tiles.findAll('img').map(image => image.attributes('src')) }
}

const size = (height: number) => `?x-oss-process=image/resize,h_${height}`

test('a post fetches a single photo in another size than several, and all of them small', () => {
  const options = { single: 350, height: 230 }
  expect(show(['/1.jpg'], options).sources()).toEqual([`/1.jpg${size(350)}`])
  expect(show(['/1.jpg', '/2.jpg'], options).sources()).toEqual([`/1.jpg${size(230)}`, `/2.jpg${size(230)}`])
  expect(show(['/1.jpg'], { single: 0 }).sources()).toEqual(['/1.jpg'])
})

test('addresses are made usable, unless they must stay as they are', async () => {
  const stored = '/1.jpg?x-oss-process@image/resize#h_9'
  const usual = show([stored], {})
  await usual.tiles.find('button').trigger('click')
  expect(usual.opened()).toEqual(['/1.jpg?x-oss-process=image/resize,h_9/auto-orient,1'])
  const untouched = show([stored], { untouched: true })
  await untouched.tiles.find('button').trigger('click')
  expect([untouched.sources(), untouched.opened()]).toEqual([[stored], [stored]])
})
