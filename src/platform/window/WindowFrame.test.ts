import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, h, ref } from 'vue'
import { addPages } from './pages'
import { PlatformWindow } from './PlatformWindow'
import WindowFrame from './WindowFrame.vue'

test('a page on screen outlives a failed tap, and goes when it can no longer be drawn', async () => {
  const count = ref(0)
  const fail = () => {
    throw new Error('failed')
  }
  const row = defineComponent(() => () => (count.value === 1 ? fail() : h('i', 'Order')))
  const page = defineComponent(() => () => h('main', [h(row), h('button', { onClick: fail }, 'Confirm')]))
  addPages({ order: async () => ({ default: page }) })
  const place = { name: 'order', page: 'order', query: '', root: false, slides: false }
  const frame = mount(WindowFrame, {
    props: {
      window: new PlatformWindow(place),
      ...{ level: 0, front: true, covered: false, leaving: false, aside: false },
    },
    slots: { failure: ({ retry }: { retry: () => void }) => h('button', { onClick: retry }, 'Try again') },
    global: { config: { errorHandler: () => {} } },
  })
  vi.spyOn(console, 'error').mockReturnValue()
  await flushPromises()

  await frame.get('button').trigger('click')
  expect(frame.text()).toBe('OrderConfirm')
  count.value++
  await flushPromises()
  expect(frame.text()).toBe('Try again')
  count.value++
  await frame.get('button').trigger('click')
  await flushPromises()
  expect(frame.text()).toBe('OrderConfirm')
})
