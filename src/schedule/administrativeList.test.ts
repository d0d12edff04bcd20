import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { Stage } from '@/contract/places'
import { windowKey } from '@/platform/window/windowKey'
import { getText, setRecord, setText } from '@/platform/store'
import administrativeList from './administrativeList.vue'

function openPage(win: object) {
  const page = mount(administrativeList, { global: { provide: { [windowKey as symbol]: win } } })
  const choose = async (name: string) => {
    await page.find('.tabs button').trigger('click')
    await page
      .findAll('fieldset button')
      .find(button => button.text() === name)!
      .trigger('click')
    await flushPromises()
  }
  return { page, choose }
}

test('plans belong to the stage that they are listed for, and forget the building of another one', async () => {
  setText('currentProId', 'P1')
  setRecord(
    'projectInfo_P1',
    ['A', 'B', 'C'].map(id => ({ itemId: id, itemName: `${id}期` }) as Stage),
  )
  setText('decorateBuildingDesc.stageId', 'A')
  setText('decorateBuildingDesc.floorId', 'A-1')

  const post_default = vi.fn(async (_url: string, { proStageId }: { proStageId: string }) => ({
    ok: proStageId !== 'B',
    reply: { planList: [{ planTitle: `计划 ${proStageId}`, planType: '0', statusId: '-2', statusName: '暂无计划' }] },
  }))
  const win = { post_default, toast: vi.fn(), open: vi.fn(), addLayer: () => () => {}, view: {} }
  const { page, choose } = openPage(win)
  const openPlan = async () => {
    await page.find('.plan-card').trigger('click')
    return win.open.mock.lastCall![1].handOff['decorateBuildingDesc.stageId']
  }

  await choose('A期')
  expect(page.text()).not.toMatch(/暂无计划|undefined/)
  expect([await openPlan(), getText('decorateBuildingDesc.floorId')]).toEqual(['A', 'A-1'])
  await choose('B期')
  expect(page.text()).not.toContain('计划 A')
  await choose('B期')
  expect(post_default).toHaveBeenCalledTimes(3)

  await choose('C期')
  await choose('分期')
  expect(win.toast).toHaveBeenLastCalledWith('请选择分期!')
  expect(page.text()).toContain('计划 C')
  expect([await openPlan(), getText('decorateBuildingDesc.floorId')]).toEqual(['C', ''])
})

test('on the way over the download another project may have been chosen: its plans are listed', async () => {
  setText('currentProId', 'P8')
  setText('currentProName', '望江台')
  const post_default = vi.fn(async () => ({ ok: true, reply: {} }))
  const win = {
    post_default,
    addLayer: () => () => {},
    view: {},
    toast() {},
    open() {},
    openToastText() {},
    onShownAgain: vi.fn(),
  }
  const { page, choose } = openPage(win)

  setText('currentProId', 'P9')
  setText('currentProName', '云栖花园')
  setRecord('projectInfo_P9', [{ itemId: 'D', itemName: 'D期' } as Stage])
  win.onShownAgain.mock.lastCall![0]()
  await choose('D期')
  expect(page.text()).toContain('云栖花园')
  expect(post_default).toHaveBeenCalledWith(
    expect.anything(),
    expect.objectContaining({ proId: 'P9' }),
    expect.anything(),
  )
})
