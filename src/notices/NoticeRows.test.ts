import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import PagedList from '@/components/lists/PagedList.vue'
import type { Paged } from '@/components/lists/usePagedList'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import NoticeRows from './NoticeRows.vue'

vi.mock('@/components/lists/PagedList.vue', () => ({ default: { props: ['list'], template: '<i />' } }))

test('a list that is loaded again is searched for what stands in the field, and its next pages for the same', async () => {
  const win = new AppWindow({ name: 'list', page: 'list', query: '', root: false, slides: true })
  const ask = vi.fn(async (_url: string, { pagenum }: { pagenum: number; searchName: string }) => ({
    ...{ ok: true, reply: { list: [{ id: String(pagenum) }] } },
  }))
  win.post_default = ask as never
  const page = mount(NoticeRows, {
    props: { url: '/list.do', query: { type: '5' } },
    global: { provide: { [windowKey as symbol]: win } },
  })
  const { list } = page.findComponent(PagedList).props() as unknown as { list: Paged<object> }
  const asked = () => ask.mock.calls.map(([, { pagenum, searchName }]) => `${pagenum} ${searchName}`.trim())
  await flushPromises()

  await page.find('input').setValue('停电')
  await list.more()
  expect(asked()).toEqual(['1', '2'])
  await page.find('input').trigger('keydown', { key: 'Enter' })
  await vi.waitFor(() => expect(asked()).toEqual(['1', '2', '1 停电']))
  await flushPromises()

  await page.find('.empty').trigger('click')
  await list.more()
  await list.refresh()
  expect(asked().slice(3)).toEqual(['2 停电', '1', '2'])
})
