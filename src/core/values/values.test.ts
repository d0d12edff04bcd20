import { expect, test } from 'vitest'
import { isDefine, isEmpty, toStr } from './values'

test.each([
  ['absent', undefined, false],
  ['null', null, false],
  ['the number 0', 0, false],
  ['false', false, false],
  ['the empty text', '', false],
  ['a text that stands for null', '(null)', false],
  ['the empty list', [], false],
  ['a list of nothing', [null], false],
  ['a list of a text that stands for null', ['null'], false],
  ['the text 0', '0', true],
  ['a blank', ' ', true],
  ['NaN', NaN, true],
  ['an empty record', {}, true],
  ['a list of the number 0', [0], true],
])('isDefine: %s', (_, value, expected) => {
  expect(isDefine(value)).toBe(expected)
})

test('the texts that stand for null are values for isEmpty only', () => {
  expect([isEmpty('null'), isEmpty(''), isEmpty([]), isEmpty(0), isEmpty({})]).toEqual([false, true, true, true, false])
  expect([toStr('undefined'), toStr(0), toStr(null)]).toEqual(['', 0, ''])
})
