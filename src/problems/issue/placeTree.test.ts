import { expect, test } from 'vitest'
import type { ProblemStage } from '@/contract/problemPlaces'
import { entriesOn, findablePlaces, placeEntries } from './placeTree'

const stages: ProblemStage[] = [
  {
    id: 'A',
    itemname: '一期',
    pifloorlist: [
      {
        id: 'B',
        floorname: '1#楼',
        piunitlist: [{ id: 'U', unitname: '一单元', roomslist: [{ id: 'R', roomnumber: '101' }] }],
      },
    ],
    pibaseinfolist: [{ id: 'D', areaname: '设备用房' }],
  },
  {
    id: 'E',
    itemname: '二期',
    pipilelist: [{ id: 'P', pilename: 'Z1' }],
    piphotolist: [{ id: 'T', photoName: '总图' }],
  },
]

const climateOn = (...path: string[]) => entriesOn(path, placeEntries(stages)).at(-1)?.climate

test('a room is named with all that is above it, any other place with its stage', () => {
  expect(climateOn('A', '10', 'B', 'U', 'R')).toEqual({
    type: '10',
    projectitemid: 'A',
    projectitemfloor: 'B',
    projectitemunit: 'U',
    rooms: '["R"]',
  })
  expect(climateOn('A', '30', 'D')).toEqual({
    type: '30',
    projectitemid: 'A',
    projectitemfloor: '-1',
    projectitemunit: '',
    rooms: '["D"]',
  })
})

test('a path ends where the tree has changed', () => {
  expect(entriesOn(['A', '10', 'gone', 'U'], placeEntries(stages)).map(({ id }) => id)).toEqual(['A', '10'])
})

test('the search finds places of all stages, kind by kind', () => {
  expect(findablePlaces(stages).map(({ section, name, climate }) => [section, name, climate.rooms])).toEqual([
    ['桩基', '二期 > 总图 > 桩基 > Z1', 'P'],
    ['地下室', '一期 > 总图 > 地下室 >设备用房', 'D'],
    ['平面图', '二期 > 总图 > 总平面图 >总图', 'T'],
    ['楼栋', '一期 > 1#楼 > 一单元 > 101', 'R'],
  ])
})
