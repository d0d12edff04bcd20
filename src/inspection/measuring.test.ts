import { expect, test } from 'vitest'
import { filterNumber, fits, passRate } from './measuring'

test.each([
  ['=><=', '4', '8', ['4', '8', '8.9'], ['3', '9', '-5']],
  ['>=', '4', '', ['4', '5'], ['3.9']],
  ['<=', '', '8', ['8', '8.5', '-1'], ['9']],
  ['=', '', '8', ['0', '0.9', '-0.5'], ['1', '8']],
  ['><', '4', '8', ['5', '7.9'], ['4.5', '8']],
  ['>', '8', '', ['9'], ['8', '8.5']],
  ['<', '', '8', ['7.9'], ['8']],
  ['', '4', '8', ['3', '9'], []],
])('%s from %s to %s takes %j and not %j', (comparetype, low, high, good, bad) => {
  const range = { comparetype, low, high }
  expect([...good, ...bad].filter(value => fits(value, range))).toEqual(good)
})

test.each([
  [3, 3, '100%'],
  [2, 3, '66.67%'],
  [1, 6, '16.67%'],
  [1, 8, '12.5%'],
  [11, 20, '55%'],
  [0, 4, '0%'],
  [0, 0, '100%'],
])('%i of %i values that fit are %s', (good, all, rate) => {
  const values = Array.from({ length: all }, (_, index) => (index < good ? '1' : '9'))
  expect(passRate(['', ...values], { comparetype: '<=', low: '', high: '8' })).toBe(rate)
})

test('only what is written as a number is a value', () => {
  const numbers = ['12', '-3', '0.5', '12.75']
  const others = ['1.', '.5', '1-2', '--1', '1|2', '1,5', 'abc', '', '1e3']
  expect([...numbers, ...others].map(filterNumber).filter(Boolean)).toEqual(numbers)
})
