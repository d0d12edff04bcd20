import { expect, test } from 'vitest'
import type { StepInRooms, StructureProgress } from '@/contract/reports'
import { readReply } from '@/platform/http'
import { columnOf, ratesOf, stackOf, type RoomState } from './buildings'

test.each<[lineFloor: number | string | null, lines: (number | undefined)[]]>([
  [2, [undefined, 2, undefined]],
  ['1', [1, undefined, undefined]],
  // The roof is drawn as a roof.
  [3, [undefined, undefined, undefined]],
  [0, [undefined, undefined, undefined]],
  [null, [undefined, undefined, undefined]],
])('flats may be sold from floor %j on', (lineFloor, lines) => {
  const floors = stackOf({ layers: [{ status: 1 }, { status: '0' }, { status: 0 }], lineFloor })
  expect(floors.map(({ line }) => line)).toEqual(lines)
  expect(floors.map(({ done }) => done)).toEqual([true, false, false])
})

test('the roof keeps its colour, also with the number of the line beside it', () => {
  const floors = stackOf({ layers: [{ status: 1 }, { status: 0 }], lineFloor: '2' }, true)
  expect(floors.at(-1)).toEqual({ done: false, line: 2, keepsColour: true })
})

test('a step that the server leaves out, or without a figure, stands at 0, and unknown ones are ignored', () => {
  const found = [
    { nodetype: 'b', count: 45.5 },
    { nodetype: 'c', count: null },
    { nodetype: 'x', count: 9 },
  ]
  expect(ratesOf({ a: '乔木', b: '灌木', c: '草皮' }, found)).toEqual([
    { name: '乔木', rate: 0 },
    { name: '灌木', rate: 45.5 },
    { name: '草皮', rate: 0 },
  ])
})

test('a room is coloured once somebody has accepted it', () => {
  const rooms = [0, 1, 2, 3, '3', null].map(status => ({ status }))
  const states: RoomState[] = [
    ['2', 'teal', '监理已验'],
    ['3', 'blue', '甲方复验'],
    ['', 'grey', '未验收'],
  ]
  const [floor] = columnOf({ typeName: '吊顶验收', maxFloor: 1, layers: [{ rooms }] }, states).floors
  expect(floor!.map(cell => cell?.fill)).toEqual(['grey', 'grey', 'teal', 'blue', 'blue', 'grey'])
})

test('what the server says nothing about keeps its place on the floor and in the building, and is not done', () => {
  const step = readReply('{"layers":[{},{"rooms":[{},{"status":3},null]}]}') as StepInRooms
  const states: RoomState[] = [
    ['3', 'blue', '甲方复验'],
    ['', 'grey', '未验收'],
  ]
  expect(columnOf(step, states).floors.map(rooms => rooms.map(cell => cell?.fill))).toEqual([
    [],
    ['grey', 'blue', 'grey'],
  ])
  const building = readReply(
    '{"layers":[{"status":1},{},{"status":1},{"status":1}],"lineFloor":3}',
  ) as StructureProgress
  expect(stackOf(building).map(({ done, line }) => [done, line])).toEqual([
    [true, undefined],
    [false, undefined],
    [true, 3],
    [true, undefined],
  ])
})
