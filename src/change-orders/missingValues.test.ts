import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/windowKey'
import changeOrderConf from './changeOrderConf.vue'
import instructionSheetDetail from './instructionSheetDetail.vue'
import statisticalTable from './statisticalTable.vue'

enableAutoUnmount(afterEach)

const item = { id: '1', reviseItemId: '变更项1', rechangeRecordFiles: null, rechangeRecordAttachments: null }

test.each([
  [instructionSheetDetail, { logList: null, rechangeRecordDetails: [item] }, /变更项1.*工程附件：暂无/],
  [changeOrderConf, { rechangeRecordDetails: [item] }, /变更项1.*工程附件暂无/],
  [
    statisticalTable,
    { startDate: null, endDate: null, detailList: [{ receivetime: null, changeStyle: '风管改线', serialType: 0 }] },
    /风管改线/,
  ],
])('an order shows although the server leaves lists and dates null: %#', async (page, reply, shown) => {
  const place = { name: 'order', page: 'order', query: '', root: false, slides: false, restored: false }
  const win = new AppWindow(place)
  win.post_default = vi.fn(async () => ({ ok: true, reply: { result: '200', ...reply } })) as never
  const order = mount(page, { global: { provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  expect(order.text()).toMatch(shown)
})
