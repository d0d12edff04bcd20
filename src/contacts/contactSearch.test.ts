import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import SearchBox from '@/components/SearchBox.vue'
import { keepContacts, type Contact } from '@/core/reference/projectPeople'
import { AppWindow } from '@/core/window/AppWindow'
import { setText } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import page from './contactSearch.vue'

test('who stands in the project with two roles is listed as often after the search is narrowed', async () => {
  const people = [
    ['he', '何松'],
    ['lin', '林松'],
    ['lin', '林松'],
    ['wang', '王松'],
  ].map(([account, name]) => ({ account, name, companyid: 'C1' }) as Contact)
  await keepContacts('P1', people)
  setText('currentProId', 'P1')
  const win = new AppWindow({ name: 'x', page: 'x', query: '', root: false, slides: false })
  const search = mount(page, { global: { provide: { [windowKey as symbol]: win } } })
  const find = async (text: string) => {
    search.getComponent(SearchBox).vm.$emit('update:modelValue', text)
    await vi.waitFor(() => expect(search.find('mark').text()).toBe(text))
    return search.findAll('.person').map(row => row.text())
  }

  expect(await find('松')).toHaveLength(4)
  expect(await find('林松')).toHaveLength(2)
})
