import { expect, test } from 'vitest'
import { filterNumber } from './quantity'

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
