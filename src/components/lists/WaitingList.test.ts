import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import type { WaitingRows } from './useWaitingRows'
import WaitingList from './WaitingList.vue'

test('waiting work that can’t be shown can still be sent and deleted, and keeps no other out of sight', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const rows = [{ key: '1' }, { key: '2', shown: { place: 'Room 7' } }]
  const tapped = vi.fn()
  const page = mount(WaitingList, {
    props: { waiting: { rows, reasonOf: () => 'Refused' } as unknown as WaitingRows<unknown>, empty: '' },
    attrs: { onTap: tapped },
    slots: { default: '<template #default="{ shown }">{{ shown.place }}</template>', swipe: '<i>Delete</i>' },
    global: { provide: { [windowKey as symbol]: new AppWindow({ name: 'list', page: 'list' } as never) } },
  })
  await flushPromises()
  const cards = page.findAll('.waiting')
  expect(cards.map(card => card.text())).toEqual(['这条数据无法显示Refused', 'Room 7Refused'])
  expect(page.findAll('i')).toHaveLength(2)
  await cards[0]!.trigger('click')
  expect(tapped).toHaveBeenCalledWith(rows[0])
})
