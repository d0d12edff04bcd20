import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { later } from '@/platform/window/later'
import { addPages } from '@/platform/window/pages'
import { findWindow, openWindow, startWindows } from '@/platform/window/stack'
import { getRecord, getText } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import PhotoField from './PhotoField.vue'
import releasePicture from './releasePicture.vue'

vi.mock('./Photo.vue', () => ({ default: { template: '<i />' } }))

const page = async () => ({ default: {} })
addPages({ form: page, otherForm: page, releasePicture: page, annotatePhoto: page })
startWindows({ createWindow: place => new AppWindow(place), whenEmpty: () => {} })
enableAutoUnmount(afterEach)

type FieldOptions = Partial<InstanceType<typeof PhotoField>['$props']>

/** Everything that was asked for until now has happened. */
const settled = () => new Promise<void>(resolve => later(() => later(() => setTimeout(resolve))))

function openForm(photos: string[], { form = 'form', ...rules }: { form?: string } & FieldOptions = {}) {
  const win = openWindow(form) as AppWindow
  const field = mount(PhotoField, {
    props: {
      modelValue: photos,
      'onUpdate:modelValue': value => field.setProps({ modelValue: value }),
      ...rules,
    },
    global: { provide: { [windowKey as symbol]: win } },
  })
  return { win, field, photos: () => field.props('modelValue') }
}

beforeEach(() => localStorage.clear())

test('only the field that opened the preview takes its answer', async () => {
  const other = openForm(['x'], { form: 'otherForm' })
  const { win, field, photos } = openForm(['a', 'b', 'c'])
  const signs = mount(PhotoField, { props: { modelValue: ['s'] }, global: { provide: { [windowKey as symbol]: win } } })

  await field.findAll('.full')[1]!.trigger('click')
  expect(getRecord('messagePictureListDetail')).toEqual(['a', 'b', 'c'])
  expect([getText('messagePictureListDetailIndex'), getText('message_noticeMessageID')]).toEqual(['1', 'send'])

  const preview = findWindow('releasePicture')!
  preview.publish('messageSend_refresh', '["a","c"]')
  preview.close()
  await settled()
  expect([photos(), signs.props('modelValue'), other.photos()]).toEqual([['a', 'c'], ['s'], ['x']])

  win.publish('messageSend_refresh', '[]')
  await settled()
  expect(photos()).toEqual(['a', 'c'])
})

test('a quick second tap on "delete" doesn’t take the next photo, which nobody has seen', async () => {
  vi.useFakeTimers()
  const handOff = { messagePictureListDetail: ['a', 'b', 'c'], messagePictureListDetailIndex: '0' }
  const win = openWindow('releasePicture', { handOff: { ...handOff, message_noticeMessageID: 'send' } }) as AppWindow
  const PhotoPager = { template: '<i />', emits: ['shown'] }
  const preview = mount(releasePicture, {
    global: { stubs: { PhotoPager }, provide: { [windowKey as symbol]: win } },
  })
  const title = () => preview.get('h1').text()
  const remove = () => preview.get('.right button').trigger('click')
  await remove()
  await remove()
  expect(title()).toBe('1/2')
  preview.getComponent(PhotoPager).vm.$emit('shown')
  vi.advanceTimersByTime(300)
  await remove()
  expect(title()).toBe('1/1')
  vi.useRealTimers()
})

test('a photo belongs to the form before it is drawn on, which sending waits for, and stays when the drawing is given up', async () => {
  const { win, field, photos } = openForm(['a'])
  win.camera = async options => {
    options?.reads?.(1)
    return 'new'
  }
  win.choose = async ([camera]) => void camera!.run!()
  const take = async () => {
    await field.find('.empty').trigger('click')
    await settled()
  }

  await take()
  expect(photos()).toEqual(['a', 'new'])
  let isReady = false
  void win.hasWhatItNeeds().then(() => (isReady = true))
  await settled()
  expect(isReady).toBe(false)
  findWindow('annotatePhoto')!.answer('drawn')
  await settled()
  expect([photos(), isReady]).toEqual([['a', 'drawn'], true])

  await take()
  findWindow('annotatePhoto')!.back()
  await settled()
  expect(photos()).toEqual(['a', 'drawn', 'new'])
})

test('photos are drawn on one after the other, and a drawing that is finished stays when its page is left', async () => {
  const { win, field, photos } = openForm([])
  const taken = ['first', 'second']
  win.camera = async options => (options?.reads?.(1), taken.shift())
  win.choose = async ([camera]) => void camera!.run!()
  for (let shot = 0; shot < 2; shot++) {
    await field.find('.empty').trigger('click')
    await settled()
  }
  const page = findWindow('annotatePhoto')!
  expect(page.query).toBe('photo=first')
  let write = (_drawn: string) => {}
  page.promise(new Promise(resolve => (write = resolve)))
  page.back()
  await settled()
  expect(findWindow('annotatePhoto')!.query).toBe('photo=second')
  findWindow('annotatePhoto')!.back()
  write('drawn')
  await settled()
  expect(photos()).toEqual(['drawn', 'second'])
})

test('the tile for the next photo goes with the last one that fits', async () => {
  const { win, field, photos } = openForm(['a', 'b'], { max: 3 })
  const album = vi.spyOn(win, 'album').mockResolvedValue(['c'])
  win.choose = async choices => void choices[1]!.run!()
  await field.find('.empty').trigger('click')
  await settled()
  expect(album).toHaveBeenCalledWith(1, expect.objectContaining({ limit: 3, allOrNone: false }))
  expect([photos(), field.find('.empty').exists()]).toEqual([['a', 'b', 'c'], false])
})

test('photos that take a moment join what stands there by then, and the form waits for them', async () => {
  const { win, field, photos } = openForm(['a'])
  const arrivals: ((photos: string[]) => void)[] = []
  win.album = async (_, options) => {
    options?.reads?.(1)
    return new Promise(resolve => arrivals.push(resolve))
  }
  win.choose = async choices => void choices[1]!.run!()
  for (let choice = 0; choice < 2; choice++) await field.find('.empty').trigger('click')
  await settled()
  expect(field.findAll('.coming')).toHaveLength(2)
  let isReady = false
  void win.hasWhatItNeeds().then(() => (isReady = true))

  await field.find('.full').trigger('click')
  arrivals[1]!(['c'])
  await settled()
  const preview = findWindow('releasePicture')!
  preview.publish('messageSend_refresh', '[]')
  preview.close()
  await settled()
  expect([photos(), isReady]).toEqual([['c'], false])
  arrivals[0]!(['b'])
  await settled()
  expect([photos(), isReady, field.findAll('.coming')]).toEqual([['c', 'b'], true, []])
})

test('a form that waits for a photo which can’t be read isn’t sent, and goes out without it at the next try', async () => {
  const { win, field } = openForm([])
  let read = (_photos: string[]) => {}
  win.album = (_, options) => (options?.reads?.(2), new Promise(resolve => (read = resolve)))
  win.choose = async choices => void choices[1]!.run!()
  await field.find('.empty').trigger('click')
  const goesOut = win.hasWhatItNeeds()
  read(['a'])
  expect([await goesOut, await win.hasWhatItNeeds()]).toEqual([false, true])
})

test.each([
  ['slots', [3, 1, 3], ['photo2', '', 'photo3'], 3],
  ['growing', [1, 2, 1], ['photo3', 'photo2'], 3],
  ['growing', [1, 2, 3], ['photo1', 'photo2', 'photo3'], 3],
] as const)('with %s, taps on the places %j fill them so', async (layout, taps, filled, places) => {
  const { win, field, photos } = openForm([], { max: 3, layout })
  let count = 0
  win.album = async () => [`photo${++count}`]
  win.choose = async choices => void choices[1]!.run!()
  for (const place of taps) {
    await field.findAll('button')[place - 1]!.trigger('click')
    await settled()
  }
  expect([photos(), field.findAll('button').length]).toEqual([filled, places])
})
