import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { windowKey } from '@/platform/window/windowKey'
import { floorAxis, placeCells } from './gridLayout'
import { filledBy, shareOf, type Rate } from './rates'
import StepSheet from './StepSheet.vue'

test('drawings end at their ends, and nothing is 0', () => {
  const filled: [Rate, number][] = [
    ['45.6', 45.6],
    [125, 100],
    [-3, 0],
    [null, 0],
    ['', 0],
    ['暂无', 0],
  ]
  expect(filled.map(([rate]) => filledBy(rate))).toEqual(filled.map(([, expected]) => expected))
  // 29 / 100 * 100 would be a little less than 29, and cut to 28.
  expect([shareOf(29, '100'), shareOf(0, 0), shareOf(null, 4), shareOf(5, 4)]).toEqual([29, 0, 0, 125])
})

test('floors of all columns are level, from the lowest up, also beside a cell that reaches over several', () => {
  const { columns, height, floorHeight } = placeCells([
    { name: '砌筑', floors: [[{ text: '1层' }], [{ text: '2层' }], [{ text: '3层' }]] },
    {
      name: '回填',
      floors: [
        [{ floors: 2 }, { text: 'A 区' }],
        [undefined, { text: 'B 区' }],
      ],
    },
  ])
  const tops = columns.map(({ cells }) => cells.map(({ top }) => (height - top) / floorHeight))
  expect(tops).toEqual([
    [1, 2, 3],
    [2, 1, 2],
  ])
  const [building, , above] = columns[1]!.cells
  expect([building!.height, above!.left]).toEqual([2 * floorHeight, building!.left + building!.width])
})

test('a tag covers no square and keeps to its column, and the floors beside it stay level', () => {
  const square = { fill: 'grey' } as const
  const tagged = { ...square, tag: { text: '2027-01-12', fill: 'blue' } } as const
  const { columns, gaps } = placeCells([
    { name: '防水', floors: [[square], [tagged, square, square, square, square, square], [square]] },
    { name: '吊顶', floors: [[square], [square], [square]] },
  ])
  const [lowest, cell, ...others] = columns[0]!.cells
  const tagBottom = cell!.top
  expect(gaps.map(Boolean)).toEqual([false, false, true, false])
  expect(others.at(-1)!.top + cell!.height).toBeLessThanOrEqual(tagBottom - 24)
  expect(lowest!.top).toBe(cell!.top + cell!.height)
  expect(cell!.left + cell!.width / 2 + cell!.tagShift).toBeGreaterThanOrEqual(columns[0]!.left + 40)
  expect(columns[1]!.cells.map(({ top }) => top)).toEqual([lowest!.top, cell!.top, others.at(-1)!.top])
})

test('every second floor has its number beside it', () => {
  expect(floorAxis(1, 6)).toEqual(['', '02', '', '04', '', '06'])
  expect(floorAxis(-2, 5)).toEqual(['', '-1', '', '01', ''])
  expect(floorAxis(1, 1)).toEqual([''])
})

test('steps go in the order of the list, never too many, and none changes nothing', async () => {
  const win = { addLayer: () => vi.fn(), alert: vi.fn(async () => 0), closeToast: vi.fn() }
  const choose = vi.fn()
  const steps = ['砌筑', '抹灰', '闭水'].map((name, index) => ({ id: `N${index + 1}`, name }))
  const sheet = mount(StepSheet, {
    props: { modelValue: true, steps, chosen: ['N3', 'N1', 'N2'], max: 2, tooMany: '最多选择两项', choose },
    global: { provide: { [windowKey as symbol]: win } },
  })
  const tap = async (text: string) => {
    await sheet
      .findAll('button')
      .find(button => button.text() === text)!
      .trigger('click')
    await flushPromises()
  }
  expect(sheet.text()).toContain('已选(3)')
  await tap('确认')
  expect(win.alert).toHaveBeenCalledExactlyOnceWith({ title: '提示', text: '最多选择两项', buttons: ['确定'] })
  await tap('抹灰')
  await tap('确认')
  expect(choose.mock.calls).toEqual([[['N1', 'N3']]])
  expect(sheet.emitted('update:modelValue')).toEqual([[false]])

  await sheet.setProps({ modelValue: false })
  // Steps of another list count until something is marked here.
  await sheet.setProps({ modelValue: true, chosen: ['X1', 'X2'] })
  expect(sheet.text()).toContain('已选(2)')
  await tap('确认')
  expect(choose).toHaveBeenCalledTimes(1)
})
