import { beforeAll, expect, test } from 'vitest'
import { setRecord, setText } from '@/platform/store'
import { SQLite_transaction } from '../storage/database'
import { readAreaTypes, readPlaces } from './places'
import { replaceRows } from '../reference/replaceRows'

const names = async (question: Parameters<typeof readPlaces>[0]) => (await readPlaces(question)).map(({ name }) => name)

beforeAll(async () => {
  setText('currentProId', 'P1')
  const unit = (unitId: string) => ({ unitId, unitName: unitId, sort: 1 })
  const building = (floorId: string) => ({
    floorId,
    floorName: floorId,
    sort: 1,
    floorType: 'DX03',
    unitData: [unit(`${floorId}-U`)],
  })
  const stage = (itemId: string) => ({ itemId, itemName: itemId, status: 1, floorData: [building(`${itemId}-B`)] })
  const withoutBuildings = { ...stage('S0'), floorData: undefined as never }
  setRecord('projectInfo_P1', [withoutBuildings, stage('S1'), stage('S2')])
  const untidy = { itemId: 7, itemName: 2026, floorData: [{ floorId: 8, floorName: null, unitData: '' }] }
  setRecord('projectInfo_P2', [untidy as never])

  const room = (roomName: string, more = {}) => ({ roomId: roomName, roomName, unitId: 'S2-B-U', ...more })
  const rooms = [
    room('101', { md5: 'a' }),
    room('1002', { md5: null }),
    room('12A'),
    room('B1', { md5: '', apartmentId: '' }),
  ]
  const area = (areaId: string, type: string, sort: number) => ({
    areaId,
    name: areaId,
    projectitemId: 'S1',
    type,
    sort,
  })
  await SQLite_transaction([
    ...replaceRows('roomInfo', { proId: 'P1' }, rooms),
    ...replaceRows('projectAreaData', { proId: 'P1' }, [
      area('门卫', 'WL80', 10),
      area('北路', 'WL60', 9),
      area('东路', 'WL60', 11),
      area('空地', '', 12),
    ]),
  ])
})

test('each level lists what is below the place above it', async () => {
  expect(await names({ level: 'stage' })).toEqual(['S0', 'S1', 'S2'])
  expect(await names({ level: 'building', parent: 'S0' })).toEqual([])
  expect(await names({ level: 'building', parent: 'S2' })).toEqual(['S2-B'])
  expect(await names({ level: 'unit', parent: 'S2-B' })).toEqual(['S2-B-U'])
  expect(await names({ level: 'room', parent: 'S1-B-U' })).toEqual([])
})

test('numbers as ids and names, and missing names and lists, stop no level', async () => {
  const untidy = (question: object) => names({ projectId: 'P2', ...question } as Parameters<typeof names>[0])
  expect(await untidy({ level: 'stage' })).toEqual(['2026'])
  expect(await untidy({ level: 'building', parent: '7' })).toEqual([''])
  expect(await untidy({ level: 'unit', parent: '8' })).toEqual([])
})

test('rooms come by their number, and only a real drawing counts', async () => {
  const rooms = await readPlaces({ level: 'room', parent: 'S2-B-U' })
  expect(rooms.map(({ name, md5, undrawn }) => [name, md5, undrawn])).toEqual([
    ['B1', '', true],
    ['12A', '', false],
    ['101', 'a', false],
    ['1002', '', false],
  ])
})

test.each([
  [' b ', ['B1']],
  ['1%2', ['12A', '1002']],
  ['1_1', ['101']],
  ["'", []],
  ['', ['B1', '12A', '101', '1002']],
])('a search for "%s" finds a part of the name, with wildcards', async (search, found) => {
  expect(await names({ level: 'room', parent: 'S2-B-U', search })).toEqual(found)
})

test('logistics areas come by kind, in the order of the first of each', async () => {
  expect(await readAreaTypes('S1')).toEqual([
    { type: 'WL60', name: '室外道路' },
    { type: 'WL80', name: '门卫室' },
    { type: '', name: '' },
  ])
  expect(await names({ level: 'area', parent: 'S1', type: 'WL60' })).toEqual(['北路', '东路'])
  expect(await names({ level: 'area', parent: 'S1', type: '' })).toEqual(['空地'])
})
