import { expect, test } from 'vitest'
import { getDateRang } from './getDateRang'

test.each([
  ['Wednesday', 3, '2024-01-19'],
  ['Thursday', 4, '2024-01-20'],
  ['Friday', 5, '2024-01-22'],
  ['Saturday', 6, '2024-01-23'],
  ['Sunday', 7, '2024-01-23'],
  ['Monday', 8, '2024-01-24'],
])('a problem of a %s in Hong Kong has 14 working days', (_, day, deadline) => {
  expect(getDateRang(14, new Date(2024, 0, day, 23, 59))).toBe(deadline)
})
