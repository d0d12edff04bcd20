import { expect, test } from 'vitest'
import { filterEqualArr, isWithoutGap, listSortBy, orderByTime } from './lists'

test('listSortBy sorts by the text of the field and keeps each record with its own values', () => {
  const rows = [750, 1080, 1242].map(size => ({ size }))
  expect(listSortBy(rows, 'size', 'asc').map(row => row.size)).toEqual([1080, 1242, 750])
  expect(listSortBy(rows, 'size').map(row => row.size)).toEqual([750, 1242, 1080])
  const times = [{ at: '10:30' }, { at: '09:15' }]
  expect(listSortBy(times, 'at', 'asc')).toEqual([{ at: '09:15' }, { at: '10:30' }])
})

test('orderByTime turns the order round and leaves rows without a time where they are', () => {
  const rows = ['2026-01-02 10:00:00', '', '2026-01-02 12:00:00.5', '2026-01-02 11:00:00'].map(createtime => ({
    createtime,
  }))
  const hours = (order: string) => orderByTime(rows, order).map(({ createtime }) => createtime.slice(11, 13))
  expect(hours('asc')).toEqual(['12', '', '11', '10'])
  expect(hours('desc')).toEqual(['10', '', '11', '12'])
})

test('filterEqualArr keeps the order of the longer list, of the second when both are equally long', () => {
  expect(filterEqualArr(['a', 'b', 'c'], ['c', 'a'])).toEqual(['a', 'c'])
  expect(filterEqualArr(['a', 'b'], ['b', 'a'])).toEqual(['b', 'a'])
})

test.each([
  [['3', '1'], [1, 2, 3], false],
  [[2, 1], ['1', '2', '3'], true],
  [[], [1], true],
  [[1, 2], [1], false],
  [undefined, [1], true],
  [['2层', '1层'], ['10层', '1层', '2层'], true],
  [['1层', '10层'], ['10层', '1层', '2层'], false],
  [['1层', '地下室'], ['地下室', '2层', '1层'], true],
])('isWithoutGap(%j, %j)', (chosen, open, expected) => {
  expect(isWithoutGap(chosen, open)).toBe(expected)
})
