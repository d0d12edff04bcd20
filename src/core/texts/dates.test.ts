import { expect, test } from 'vitest'
import { compareTime, formatDate } from './dates'

test.each([
  ['2019-01-04', undefined, '2019-01-04'],
  ['2019-01-04 09:05:07', 'M/d H:m:s', '1/4 9:5:7'],
  ['2019-01-04 09:05:07.0', 'yyyyMMddHHmmss', '20190104090507'],
  [new Date(2019, 10, 3, 14, 5), 'yyyy年MM月dd日 HH:mm', '2019年11月03日 14:05'],
  [new Date(2019, 0, 4), 'yy D', 'yy D'],
  [0, undefined, ''],
  ['', undefined, ''],
])('formatDate(%s, %s)', (date, format, expected) => {
  expect(formatDate(date, format)).toBe(expected)
})

test('compareTime takes equal dates, and nothing without a date', () => {
  expect([
    compareTime('2019-01-31', '2019-02-01'),
    compareTime('2019-01-31', '2019-01-31'),
    compareTime('2019-02-01', '2019-01-31'),
    compareTime('', '2019-01-31'),
  ]).toEqual([true, true, false, false])
})
