import { shallowMount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import type { MaterialItem } from '@/contract/materials'
import { windowKey } from '@/platform/window/windowKey'
import { filterNumber } from './quantity'
import { useQuantities, type Quantities } from './useQuantities'

const malformed = '请输入不多于小数点后四位的数字'
const beyond = '请输入0到100之间的数字'

test.each([
  ['100', 100, undefined, '100'],
  ['0', '100', undefined, '0'],
  ['99.9999', 100, undefined, '99.9999'],
  ['007', 100, undefined, '7'],
  ['1.50', 100, undefined, '1.5'],
  ['100.5', '100.00', undefined, '100', beyond],
  ['12.34567', 100, undefined, '100', malformed],
  ['-1', 100, undefined, '100', malformed],
  ['4e1', 100, undefined, '100', malformed],
  ['', 100, 46, '100', '不能为空'],
  ['1', 0, undefined, '0', '请输入0到0之间的数字'],
  // Nobody says how many were shipped.
  ['5000', null, 20, '5000'],
  ['', null, 20, '20', '不能为空'],
  ['1,5', '', '20.0', '20', malformed],
  ['x', null, null, '', malformed],
])('"%s" of %s that were shipped, after %s, becomes "%s"', (entered, shipped, before, count, fault?: string) => {
  expect(filterNumber(entered, shipped, before)).toEqual({ count, fault })
})

test('a quantity that the server left empty is told of once, and then stands at what was shipped', async () => {
  const win = { name: 'receipt', alert: vi.fn(async () => 0) }
  const items = [{ materielName: '防火门', factCount: 12 }] as MaterialItem[]
  let quantities: Quantities
  shallowMount(
    { setup: () => ((quantities = useQuantities(reactive({ counts: {} }), () => items)), () => null) },
    { global: { provide: { [windowKey as symbol]: win } } },
  )
  expect([await quantities!.checks.check(), await quantities!.checks.check()]).toEqual([false, true])
  expect(win.alert).toHaveBeenCalledOnce()
  expect(quantities!.confirmed()).toMatchObject([{ receiveCount: '12' }])
})
