import { expect, test } from 'vitest'
import type { PositionKind } from '@/contract/acceptance'
import type { BuildingRecord, ImageProcess, ImageStep } from '@/contract/schedule'
import { readReply } from '@/platform/http'
import { buildingsOf, columnsOf, pageOf } from './imageProgress'
import { pictureOf } from './subjectPicture'

test('a node opens its buildings, what lies around them, or nothing', () => {
  const cases: [ImageStep['isSkip'], PositionKind[] | null, ReturnType<typeof pageOf>][] = [
    ['1', ['DX03', 'DX09'], 'vividProgress_position'],
    [1, ['DX09'], 'procedureSpeed'],
    ['1', null, 'procedureSpeed'],
    ['0', ['DX03'], undefined],
  ]
  const node = { planId: '', nodeTypeId: '', nodeName: '', twoLevelNodeCompletion: 0 }
  for (const [isSkip, acceptanceObject, page] of cases)
    expect(pageOf({ ...node, isSkip, acceptanceObject }), `${acceptanceObject}`).toBe(page)
})

const building = { projectItemId: 'S1', projectItemFoorId: 'B1', floorName: '1#楼', timeFloor: null }

test('buildings come floor by floor, or are done as a whole; the line for sales is found by its number', () => {
  const floors = ['地下一层', '1层', '2层'].map((layerName, index) => ({
    ...building,
    layerName,
    layerState: index < 2 ? '1' : 0,
    lineFloor: 2,
  }))
  const [byFloor, ...others] = buildingsOf([[], floors], ['DX05'])
  expect(others).toEqual([])
  expect(byFloor).toMatchObject({ floorName: '1#楼', done: 2 })
  expect(byFloor!.floors).toEqual([{ done: true }, { done: true }, { done: false, line: '2' }])

  const whole = { ...building, maxLayer: '3', lineFloor: '3层' }
  const lists = [[{ ...whole, floorState: 1 }], [{ ...whole, floorState: 0, lineFloor: null }]]
  expect(buildingsOf(lists, ['DX03']).map(({ done, floors }) => [done, floors.map(({ line }) => line)])).toEqual([
    [3, [undefined, undefined, '3']],
    [0, [undefined, undefined, undefined]],
  ])
})

test('each kind of place is listed in its own way, the lowest floor first', () => {
  const rooms = (floor: number) => ({ roomlists: [{ state: 4, roomNumber: `${floor}01` }] })
  const columns = columnsOf([
    { acceptanceObject: 'DX08', nodeName: '桩基', lists: [{ state: 2 }] },
    { acceptanceObject: 'DX06', nodeName: '抹灰', lists: [rooms(2), rooms(1)] },
    { acceptanceObject: 'DX07', nodeName: '涂料', lists: [{ state: 3, areaName: '南立面' }, { areaName: '北立面' }] },
    {
      acceptanceObject: 'DX05',
      nodeName: '砌筑',
      lists: [
        { state: '0', layerName: '2层' },
        { state: 1, layerName: '1层' },
      ],
    },
    {
      acceptanceObject: 'DX11',
      nodeName: '回填',
      lists: [
        {
          bulidingList: [{ state: 2 }],
          baseinfoList: [
            { state: 5, areaName: 'A 区' },
            { state: 0, areaName: 'B 区' },
          ],
        },
      ],
    },
  ])
  expect(columns).toEqual([
    { name: '砌筑', floors: [[{ fill: 'orange', text: '1层' }], [{ fill: 'grey', text: '2层' }]] },
    { name: '涂料', floors: [[{ fill: 'red', text: '南' }, { text: '北' }]] },
    { name: '抹灰', floors: [[{ fill: 'blue', text: '101' }], [{ fill: 'blue', text: '201' }]] },
    {
      name: '回填',
      floors: [
        [{ fill: 'green', floors: 2 }, { text: 'A 区' }],
        [undefined, { fill: 'grey', text: 'B 区' }],
      ],
    },
  ])
})

test('an empty floor or room keeps its place', () => {
  const floors = readReply('[[{},{"layerName":"2层","layerState":1,"floorName":"1#楼"}]]') as BuildingRecord[][]
  expect(buildingsOf(floors, ['DX05'])).toMatchObject([
    { floorName: '1#楼', floors: [{ done: false }, { done: true }] },
  ])
  const steps = readReply(
    '[{"acceptanceObject":"DX06","lists":[{"roomlists":[{},{"state":4}]},{},{"roomlists":[{"state":2}]}]}]',
  ) as ImageProcess[]
  expect(columnsOf(steps)[0]!.floors).toEqual([[{ fill: 'green' }], [], [{}, { fill: 'blue' }]])
})

test('only some works, buildings and steps have a picture', () => {
  expect(pictureOf('CKLX', 'WL10', 'TU017')).toBe('WL10')
  expect(pictureOf('PTLX', 'WL20', 'TU017')).toBe('plain')
  expect(pictureOf('CKLX', 'WL30', '')).toBe('plain')
  expect(pictureOf('CKLX', 'WL40', 'TU017')).toBeUndefined()
  expect(pictureOf('', 'WL10', 'TU017')).toBeUndefined()
})
