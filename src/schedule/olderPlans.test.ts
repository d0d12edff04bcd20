import { expect, test } from 'vitest'
import type { AutomaticNode, ChartNode, CheckType, NodeDetail, PlanType } from '@/contract/olderPlans'
import { olderPlans, placeRows, planOf, reachedPlace, stateOf } from './olderPlans'
import { chartColumns } from './planChart'

test('pages that several plans share follow the type that was opened', () => {
  const opened = [
    planOf('administrativeDescList', '0'),
    planOf('administrativeDescList', '3'),
    planOf('administrativeDescList', ''),
    planOf('ele_administrativeDescList', ''),
    planOf('gar_administrativeDescList', '0'),
    planOf('decorateBuildingDesc', '1'),
  ]
  expect(opened.map(({ type }) => type)).toEqual(['0', '3', '3', '1', '2', '3'])
})

test('each plan finds the places of a node where its reply has them', () => {
  const at = (name: string) => ({
    checkStatus: '1',
    statusId: '0',
    statusName: '状态',
    endDate: '完',
    maxDate: '限',
    [name]: name,
  })
  const detail = {
    ...{ nodeFloorList: [at('floorName')], nodeRoomList: [at('floorName'), at('floorName')] },
    ...{
      nodeAreaList: [{ ...at('areaName'), checkType: '3' }],
      nodeProStageList: [{ ...at('proStageName'), checkType: '7' }],
    },
    ...{ nodeBuildWallList: [at('buildWallName')], nodePileList: [at('areaName')], nodeBuildList: [at('buildName')] },
    nodeBasementList: [{ nodeBasementList: [at('areaName')] }, { nodeBasementList: [at('areaName'), at('areaName')] }],
  } as NodeDetail
  const rows = (type: PlanType, checkType: CheckType, replied?: CheckType) =>
    placeRows(olderPlans[type], { checkType } as AutomaticNode, { ...detail, checkType: replied })
      .map(({ name, date, state }) => [name, date, state?.kind].join(' '))
      .join()

  const [decoration, other] = ['限 plain', '完 good']
  expect([rows('3', '0', '1'), rows('3', '0', '3'), rows('3', '0', '7')]).toEqual(
    ['floorName', 'areaName', 'proStageName'].map(name => `${name} ${decoration}`),
  )
  expect(rows('3', '0', '2')).toBe(`floorName ${decoration},floorName ${decoration}`)
  const civil = (['0', '1', '2', '3', '5', '6', '7'] as const).map(type => rows('0', type))
  expect(civil).toEqual(
    ['floorName', 'floorName', 'buildWallName', 'floorName', 'areaName', 'buildName', 'proStageName'].map(
      name => `${name} ${other}`,
    ),
  )
  expect(rows('0', '4').split(',')).toHaveLength(3)
  expect([rows('1', '0'), rows('2', '0', '3')]).toEqual([`proStageName ${other}`, `areaName ${other}`])
  expect(placeRows(olderPlans[0], { checkType: '4' } as AutomaticNode)).toEqual([])
})

test('an unknown state has no text, and a node names the place that it should have reached', () => {
  expect([stateOf('-2', '暂无计划')?.kind, stateOf('3', '逾期完成')?.kind, stateOf('6' as never, '未知')]).toEqual([
    'bad',
    'warn',
    undefined,
  ])
  expect(reachedPlace({ checkType: '5', maxAreaName: 'Z1', maxFloorName: '3层' } as AutomaticNode)).toBe('Z1')
})

test('rooms take the colours of their states, and two of them bear dates', () => {
  const room = (roomId: string, checkStatus: string | null) => ({ roomId, checkStatus })
  const node = {
    nodeName: '墙面抹灰',
    ...{ roomId: 'R1', endDate: '2026-05-07', unfinishedId: 'R3', unfinishedStartDate: '2026-04-01' },
    nodeFloorList: [
      { floorId: 'F1', checkStatus: '1', nodeRoomList: [room('R1', '1'), room('R2', '2'), room('R3', '0')] },
      { floorId: 'F2', checkStatus: '1', nodeRoomList: [room('R4', '9'), room('R5', null), room('R6', '7')] },
      { floorId: 'F3', checkStatus: '-2', nodeRoomList: [room('R7', null), room('R8', '5')] },
    ],
  } as unknown as ChartNode
  const fills = (node: ChartNode, byRoom = true) =>
    chartColumns([node], byRoom)[0]!.floors.map(cells => cells.map(cell => cell?.fill))

  expect(fills(node)).toEqual([
    ['pale', 'blue', 'peach'],
    ['orange', 'green'],
    ['rust', 'grey'],
  ])
  // One place can't bear both; without its date it looks like any other.
  expect(fills({ ...node, unfinishedId: 'R1' })[0]).toEqual(['pale', 'blue', 'grey'])
  expect(fills({ ...node, endDate: null })[0]).toEqual(['green', 'blue', 'peach'])
  expect(fills({ ...node, floorId: 'F3' }, false)).toEqual([['green'], ['green'], ['red']])
})
