import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { newWorkScopegetArea_URL } from '@/core/server/endpoints'
import { windowKey } from '@/platform/window/windowKey'
import BuildingPicker from './BuildingPicker.vue'
import type { ScopePlace } from './scope'

const scope: ScopePlace = {
  ...{ areaId: 'A2', areaName: '', lineCompanyId: 'L1', lineCompanyName: '东江公司' },
  ...{ projectId: 'P1', projectName: '云栖花园', projectItemId: 'S1', projectItemName: '一期' },
  ...{ workingRange: 'B3,B9,B1', workingRangeName: '3#,9#,1#' },
}

/** Stands on a stage of which only these buildings are left. */
async function open(floorList: { floorId: string | number; floorName: string }[], place = scope) {
  const areas = ['北方区域', '上海区域'].map((areaName, index) => ({ areaId: `A${index + 1}`, areaName }))
  const win = {
    ...{ name: 'form', addLayer: () => () => {}, onClosed: () => {}, toast: vi.fn(), openToastText: vi.fn() },
    post_default: async (url: string) => ({
      ok: true,
      reply: url === newWorkScopegetArea_URL ? { data: areas } : { floorList },
    }),
  }
  const page = mount(BuildingPicker, {
    props: { companyId: 'C1', scope: place, refills: true },
    global: { provide: { [windowKey as symbol]: win } },
  })
  await page.setProps({ modelValue: true })
  await flushPromises()
  const confirm = () => page.findAll('button').at(-1)!.trigger('click')
  return { win, page, confirm }
}

test('an authority opens with the name of its area, and hands back those of its buildings that there still are', async () => {
  const { page, confirm } = await open(['1#', '2#', '3# '].map((floorName, i) => ({ floorId: `B${i + 1}`, floorName })))
  expect(page.findAll('[role=tab]').map(tab => tab.text())).toEqual([
    '上海区域',
    '东江公司',
    '云栖花园',
    '一期',
    '楼栋',
  ])
  await confirm()
  expect(page.emitted('choose')).toEqual([
    [{ ...scope, areaName: '上海区域', workingRange: 'B1,B3', workingRangeName: '1#,3#' }],
  ])
})

test('buildings whose ids are numbers stay in their authority', async () => {
  const numbers = { areaId: 2, lineCompanyId: 1, projectId: 1, projectItemId: 1, workingRange: 3 } as object
  const { page, confirm } = await open([{ floorId: 3, floorName: '3#' }], { ...scope, ...numbers })
  await confirm()
  expect(page.emitted('choose')).toMatchObject([[{ projectItemId: '1', workingRange: '3', workingRangeName: '3#' }]])
})

test('a stage without buildings says so, and can’t be chosen with those of before', async () => {
  const { win, page, confirm } = await open([])
  expect(win.toast).toHaveBeenCalledWith('当前项目分期下没有楼栋数据！', { time: 1500 })
  await confirm()
  expect(win.openToastText).toHaveBeenCalledWith('ID_SELECT_THE_BUILDING', 1500)
  expect(page.emitted('choose')).toBeUndefined()
})
