import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { getCompanyList_URL } from '@/core/server/endpoints'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import registerPersonalData from './registerPersonalData.vue'
import WayPicker from './WayPicker.vue'

test('each choice of a stage asks for its companies, and takes the one chosen before away', async () => {
  const place = { name: 'register2', page: 'register2', query: '', root: false, slides: false }
  const post_default = vi.fn(async (_url: string) => ({ ok: true, reply: {} }))
  const win = Object.assign(new AppWindow(place), { post_default, toast: vi.fn() })
  const page = mount(registerPersonalData, { global: { provide: { [windowKey as symbol]: win } } })
  const pickers = () => page.findAllComponents(WayPicker)
  const choice = (id: string) => ({ id, name: id })
  const chooseStage = async () => {
    pickers()[0]!.vm.$emit('choose', ['上海区域', '东江公司', '云栖花园', '一期'].map(choice))
    await flushPromises()
  }

  await chooseStage()
  pickers()[1]!.vm.$emit('choose', ['华筑', '白露'].map(choice))
  await flushPromises()
  expect(page.text()).toContain('白露')
  await chooseStage()
  expect(page.text()).not.toContain('白露')
  expect(post_default.mock.calls.filter(([url]) => url === getCompanyList_URL)).toHaveLength(2)
})
