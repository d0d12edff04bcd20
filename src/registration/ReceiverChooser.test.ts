import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { windowKey } from '@/platform/window/windowKey'
import ReceiverChooser from './ReceiverChooser.vue'

test('whoever asks again after a failure hears, too, that nobody can be chosen', async () => {
  const answers = [{ ok: false }, { ok: true, reply: { data: [] } }]
  const win = {
    ...{ name: 'form', addLayer: () => () => {}, onClosed: () => {}, back: () => {}, takeBack: () => {} },
    post_default: async () => answers.shift(),
    alert: vi.fn(async () => 0),
  }
  const page = mount(ReceiverChooser, {
    props: { url: '', fields: {}, nobody: '当前无可选人员' },
    global: { provide: { [windowKey as symbol]: win } },
  })
  await page.setProps({ modelValue: true })
  await flushPromises()
  expect(win.alert).not.toHaveBeenCalled()
  await page
    .findAll('button')
    .find(button => button.text().includes('重试'))!
    .trigger('click')
  await flushPromises()
  expect(win.alert).toHaveBeenCalledWith(expect.objectContaining({ text: '当前无可选人员' }))
  expect(page.emitted('update:modelValue')).toEqual([[false]])
})
