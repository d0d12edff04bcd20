import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { setText } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import messageSend from './messageSend.vue'

test('the type that was tapped is taken, also when the server has sent other ones since', async () => {
  setText('main_msg_type', '0')
  const win = new AppWindow({ name: '', page: '', query: '', root: false, slides: true })
  let arrive = (_answer: object) => {}
  let tap = (_position: number) => {}
  win.post_default = () => new Promise(resolve => (arrive = resolve as typeof arrive))
  win.choose = () => new Promise(resolve => (tap = resolve))
  const form = mount(messageSend, { global: { provide: { [windowKey as symbol]: win } } })
  const type = () => form.findAll('button').find(button => button.text().startsWith('类型：'))!
  await type().trigger('click')
  const list = ['复工公告', '项目公告'].map((class_type_name, at) => ({ type: 0, class_type: 3 - at, class_type_name }))
  arrive({ ok: true, reply: { list } })
  await flushPromises()
  expect(type().text()).toContain('复工公告')
  tap(1)
  await flushPromises()
  expect(type().text()).toContain('拉闸公告')
})
