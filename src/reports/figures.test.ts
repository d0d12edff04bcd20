import { expect, test } from 'vitest'
import { formatSquare, heightsOf, heightsOfRates, labelOfSquare } from './figures'

test('areas read alike as numbers and as texts; a tiny one is seen, a missing one is 0', () => {
  expect([1_234_567, '5000', 40, 0, null, undefined].map(square => formatSquare(square))).toEqual(
    ['123.46', '0.50', '0.00', '0', '0', '0'], // prettier-ignore
  )
  expect([150_000, '80', '0', undefined].map(labelOfSquare)).toEqual(['15.00', '0.01', '0', '0'])
})

test('bars stand in proportion below their labels, and lie flat where there is nothing', () => {
  expect(heightsOf([300_000, '150000', 0, null])).toEqual([71, 36, 0, 0])
  expect(heightsOf([0, undefined])).toEqual([0, 0])
  expect(heightsOf([])).toEqual([])
  expect(heightsOfRates([100, '50', undefined])).toEqual([80, 40, 0])
})
