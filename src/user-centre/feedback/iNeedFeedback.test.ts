import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import iNeedFeedback from './iNeedFeedback.vue'

vi.mock('@/core/window/application', () => ({ application: { post_default: vi.fn() } }))
vi.mock('@/core/server/upload', () => ({ post_multipart2: async () => ({ ok: true, reply: {} }) }))

function open(template: Promise<object>) {
  const place = { name: 'iNeedFeedback', page: 'iNeedFeedback', query: '', root: false, slides: false }
  const win = Object.assign(new AppWindow(place), {
    post_default: () => template,
    open: vi.fn(),
  })
  return { win, page: mount(iNeedFeedback, { global: { provide: { [windowKey as symbol]: win } } }) }
}

test('feedback that was sent doesn’t come back with an evaluation that arrives late', async () => {
  let arrive = (_: object) => {}
  const { win, page } = open(new Promise(resolve => (arrive = resolve)))
  await page.get('textarea').setValue('图纸打开很慢')
  await page.findAll('button').at(-1)!.trigger('click')
  await vi.waitFor(() => expect(win.open).toHaveBeenCalled())
  arrive({ ok: true, reply: { data: { id: 1, dimensions: [{ name: '易用性' }] } } })
  await flushPromises()
  expect(page.text()).toContain('易用性')
  expect(open(new Promise(() => {})).page.get('textarea').element.value).toBe('')
})
