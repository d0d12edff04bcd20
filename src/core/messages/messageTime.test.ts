import { expect, test } from 'vitest'
import { messageDayAndTime } from './messageTime'

test.each([
  ['2026-03-01 09:05:33', '今天09:05'],
  ['2026-02-28 23:10:00', '02-28\u00a023:10'],
  ['2025-12-31 08:00:00', '2025-12-31\u00a008:00'],
  ['2026-2-07 23:10:00.0', '02-07\u00a023:10'],
  ['2026-03-01', '2026-03-01'],
  ['', ''],
])('on the 1st of March, %s reads %s', (createtime, expected) => {
  expect(messageDayAndTime(createtime, new Date(2026, 2, 1, 12))).toBe(expected)
})

test('yesterday is a word within the month', () => {
  expect(messageDayAndTime('2026-03-04 07:30:00', new Date(2026, 2, 5))).toBe('昨天07:30')
})
