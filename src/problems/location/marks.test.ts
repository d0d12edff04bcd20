import { expect, test } from 'vitest'
import type { MarkedRegion, PointRecord } from '@/contract/drawings'
import { makeRegion, type Region } from '@/components/drawing/geometry'
import { addMark, markedRegions, restoreMarks } from './marks'

const zone = (id: string, left: number): Region => {
  const named = { type: '2', precinctsid: id, precinctsname: id, hotid: '', hotname: '' } as const
  return makeRegion(named, `${left}/2 0/2 ${left + 1}/2 0/2 ${left + 1}/2 1/2 ${left}/2 1/2`)!
}
const regions = [zone('living', 0), zone('dining', 1)]
const ceiling = { id: 'C1', name: '天花', precinctsId: 'living' }

test('a new mark takes the highest number plus one, also after another was deleted', () => {
  const marks = restoreMarks(
    [],
    [1, 2, 3].map((x): PointRecord => [x, 1, 100, 100]),
  )
  expect(addMark([marks[0]!, marks[2]!], [9, 9, 100, 100]).number).toBe(4)
  expect(addMark([], [9, 9, 100, 100]).number).toBe(1)
})

test('the same marks are known again when they are read again', () => {
  const points: PointRecord[] = [
    [1, 1, 100, 100],
    [2, 1, 100, 100],
  ]
  expect(restoreMarks([], points)).toEqual(restoreMarks([], points))
  expect(new Set(restoreMarks([], points).map(({ id }) => id)).size).toBe(2)
})

test('marks in zones come back as they were handed on, on any screen', () => {
  const marks = [
    { id: 'aaaaaa', number: 2, point: [10, 10, 100, 100] as PointRecord, slab: ceiling },
    { id: 'bbbbbb', number: 5, point: [60, 10, 100, 100] as PointRecord },
    { id: 'cccccc', number: 6, point: [90, 90, 100, 100] as PointRecord },
  ]
  const handedOn = markedRegions(marks, regions)
  expect(handedOn[0]).toEqual({
    precinctsid: 'living',
    precinctsname: 'living',
    type: '2',
    hotid: 'C1',
    hotname: '天花',
    location: [10, 10, 100, 100, '2'],
    pointid: 'aaaaaa',
    index: 2,
  })
  expect(restoreMarks(JSON.parse(JSON.stringify(handedOn)))).toEqual(marks.slice(0, 2))
})

test('a ceiling counts only in its own zone', () => {
  const moved = { id: 'a', number: 1, point: [60, 10, 100, 100] as PointRecord, slab: ceiling }
  expect(markedRegions([moved], regions)[0]).toMatchObject({ precinctsid: 'dining', hotid: '', hotname: '' })
})

test('marks of a recorded problem are numbered in their order, and one without a point is left out', () => {
  const recorded = { precinctsid: 'living', thermalId: 'C1', thermalName: '天花' }
  const marks = restoreMarks([{ ...recorded, location: [1, 2, 3, 4] }, recorded as unknown as MarkedRegion])
  expect(marks).toMatchObject([{ number: 1, point: [1, 2, 3, 4], slab: ceiling }])
})
