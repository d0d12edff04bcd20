// The older plans: a small one for each kind of works in each stage. People complete its items one by one; its nodes are done
// at some of their places, and stay so.

import type {
  AutomaticNode,
  ChartNode,
  CheckType,
  PlanItem,
  PlanItemRecord,
  PlanStatus,
  PlanType,
} from '../src/contract/olderPlans'
import type { PositionKind } from '../src/contract/acceptance'
import { Refusal, type Fields } from './operation'
import { floorsOf } from './operations/imageProgress'
import { photoAddress } from './photos'
import { positionsOf, type Position } from './positions'
import { part, type World } from './world'

interface NodePlan {
  id: string
  name: string
  at: CheckType
  /** At how many of ten places it is done. */
  done: number
}

interface Plan {
  title: string
  /** Each building has its items. */
  byBuilding?: boolean
  items: string[]
  nodes: NodePlan[]
}

export const plans: Record<PlanType, Plan> = {
  3: {
    title: '精装修施工计划',
    byBuilding: true,
    items: ['样板间确认', '公区精装完成', '分户验收完成'],
    nodes: [
      { id: 'c1509f232f954ce091d8ea7d9341672d', name: '土建移交精装', at: '0', done: 8 },
      { id: 'OP-3-2', name: '墙面抹灰', at: '0', done: 6 },
      { id: 'OP-3-3', name: '公区瓷砖铺贴', at: '1', done: 3 },
      { id: 'OP-3-4', name: '园区样板展示', at: '3', done: 10 },
    ],
  },
  0: {
    title: '土建施工计划',
    byBuilding: true,
    items: ['基坑验收', '地下室结构验收', '主体结构验收', '外架拆除确认'],
    nodes: [
      { id: 'ac44a839dfa44194b4d8be9c9dce03f9', name: '主体结构施工', at: '1', done: 9 },
      { id: 'OP-0-2', name: '砌体施工', at: '1', done: 5 },
      { id: 'OP-0-3', name: '室内抹灰', at: '0', done: 2 },
      { id: 'OP-0-4', name: '外墙涂料', at: '2', done: 4 },
      { id: 'OP-0-5', name: '地下室防水', at: '4', done: 7 },
      { id: 'OP-0-6', name: '桩基施工', at: '5', done: 10 },
      { id: 'f431c604ea364c599b5970699de77310', name: '拆架完成', at: '6', done: 5 },
      { id: '819a859334564d4abbac4b0b4d2dc1b5', name: '塔吊拆除', at: '6', done: 7 },
      { id: '9d03a2af1d42479389b400ae17c384fd', name: '人货梯拆除', at: '6', done: 0 },
      { id: 'OP-0-10', name: '竣工备案', at: '7', done: 0 },
    ],
  },
  1: {
    title: '机电施工计划',
    items: ['配电房移交', '消防联动调试'],
    nodes: [
      { id: 'OP-1-1', name: '外电施工', at: '7', done: 10 },
      { id: 'OP-1-2', name: '燃气工程', at: '7', done: 0 },
    ],
  },
  2: {
    title: '园建施工计划',
    items: ['苗木进场确认', '铺装样板确认'],
    nodes: [{ id: 'OP-2-1', name: '硬景铺装', at: '3', done: 5 }],
  },
}

/** Rooms are listed by their floors. */
const kinds: Record<CheckType, PositionKind> = {
  ...{ 0: 'DX05', 1: 'DX05', 2: 'DX07', 3: 'DX10' },
  ...{ 4: 'DX09', 5: 'DX08', 6: 'DX03', 7: 'DX02' },
}

const names: Record<PlanStatus, string> = { '-2': '暂无计划', 0: '未完成', 1: '已完成', 2: '提前完成', 3: '逾期完成' }
const isDone = (status: PlanStatus) => ['1', '2', '3'].includes(status)

type Item = PlanItem & PlanItemRecord

export class OlderPlans {
  private readonly completed = new Map<string, Partial<Item>>()

  constructor(private readonly world: World) {}

  /** The items of a building, or of a stage whose plan has no buildings. */
  itemsOf(type: PlanType, placeId: string): Item[] {
    return plans[type].items.map((planTitle, index) => {
      const id = `OI-${type}-${placeId}-${index + 1}`
      // The first was done in time; the last of many has no date yet.
      const status = index === 0 ? '1' : index === 3 ? '-2' : '0'
      const recorded: Partial<Item> = this.completed.get(id) ?? {
        statusId: status,
        checkDesc: isDone(status) ? `${planTitle}，资料齐全。` : '',
        checkDate: isDone(status) ? this.world.date(-40, 'yyyy-MM-dd') : '',
        checkPhotoList: isDone(status) ? [photoAddress('done')] : [],
      }
      const { statusId = '0', checkDesc = '', checkDate = '', checkPhotoList = [] } = recorded
      const endDate = this.world.date(-30 + index * 45, 'yyyy-MM-dd')
      const state = { statusId, checkStatus: statusId, statusName: names[statusId] }
      return { id, planTitle, endDate, checkDesc, checkDate, checkPhotoList, ...state }
    })
  }

  find(id: unknown): Item {
    const [, type, placeId = ''] = /^OI-(\d)-(.+)-\d+$/.exec(String(id)) ?? []
    const item = plans[type as PlanType] && this.itemsOf(type as PlanType, placeId).find(item => item.id === id)
    if (!item) throw new Refusal('该计划节点不存在')
    return item
  }

  complete({ id, checkDate, checkDesc, statusId, imgs = [] }: Fields): void {
    if (isDone(this.find(id).statusId)) throw new Refusal('该计划节点已完成')
    if (!checkDate) throw new Refusal('请输入完成时间')
    this.completed.set(id, { checkDate, checkDesc, statusId, checkPhotoList: imgs })
  }

  /** How many items and nodes of a plan are completed. */
  countsOf(type: PlanType, stageId: string): { total: number; done: number } {
    const owners = plans[type].byBuilding ? buildingsIn(stageId).map(({ id }) => id) : [stageId]
    const states = [
      ...owners.flatMap(owner => this.itemsOf(type, owner).map(({ statusId }) => statusId)),
      ...plans[type].nodes.map(({ done }) => (done === 10 ? '1' : '0') as PlanStatus),
    ]
    return { total: states.length, done: states.filter(isDone).length }
  }

  nodesOf(type: PlanType, placeId: string): AutomaticNode[] {
    return plans[type].nodes.map(node => {
      const places = this.placesOf(node, placeId)
      const name = (places.findLast(({ statusId }) => isDone(statusId)) ?? places[0])?.areaName
      const statusId = places.length === 0 ? '-2' : places.every(({ statusId }) => isDone(statusId)) ? '1' : '0'
      return {
        ...{ nodeId: node.id, planTitle: node.name, checkType: node.at },
        ...{ statusId, statusName: names[statusId], maxDate: places.at(-1)?.endDate ?? '' },
        ...{ maxFloorName: name, maxBuildWallName: name, maxAreaName: name, maxBuildName: name, maxProStageName: name },
      }
    })
  }

  /** How a node stands at each of its places, the lowest first; each has all the words that the replies have for it. */
  placesOf({ at, done }: NodePlan, placeId: string) {
    const places = placesIn(placeId, at)
    const finished = Math.floor((done * places.length) / 10)
    return places.map(({ id, name }, index) => {
      const statusId = statusAt(index, finished, places.length)
      const date = this.world.date(-60 + index * 7, 'yyyy-MM-dd')
      return {
        ...{ floorId: id, checkType: at, endDate: date, maxDate: date },
        ...{ floorName: name, areaName: name, proStageName: name, buildName: name, buildWallName: name },
        ...{ statusId, checkStatus: statusId as string, statusName: names[statusId] },
      }
    })
  }

  /** The same floor by floor, with the rooms of each, for the chart. */
  chartOf(type: PlanType, node: NodePlan, buildId: string): ChartNode {
    const floors = this.placesOf(node, buildId)
    const last = floors.findLast(({ statusId }) => statusId !== '-2')
    const next = floors.find(({ statusId }) => statusId === '0')
    const building = positionsOf(buildId.split('-')[0]!).get(buildId)
    const roomsOf = new Map(
      building && floorsOf(building).map(({ places: [floor, ...rooms] }) => [floor!.id, rooms.map(({ id }) => id)]),
    )
    const byRoom = type === '3'
    const markOf = (floor = '') => (byRoom ? roomsOf.get(floor)?.[3] : floor) ?? null
    return {
      ...{ nodeId: node.id, nodeName: node.name, minFloor: 1, maxFloor: floors.length },
      ...{ [byRoom ? 'roomId' : 'floorId']: markOf(last?.floorId), endDate: last?.endDate ?? null },
      ...{ unfinishedId: markOf(next?.floorId), unfinishedStartDate: next?.endDate ?? null },
      nodeFloorList: floors.map((floor, index) => ({
        ...floor,
        ...(byRoom && {
          nodeRoomList: roomsOf.get(floor.floorId)?.map((roomId, room) => ({
            roomId,
            checkStatus: roomCodes[floor.statusId][(index + room) % roomCodes[floor.statusId].length]!,
          })),
        }),
      })),
    }
  }
}

export const olderPlansOf = part(world => new OlderPlans(world))

/** Some were early, some late; nobody has planned the top of a high building yet. */
function statusAt(index: number, finished: number, count: number): PlanStatus {
  if (index >= finished) return index === count - 1 && count - finished > 4 ? '-2' : '0'
  return index % 5 === 3 ? '2' : index % 7 === 4 ? '3' : '1'
}

/** Rooms tell more exactly how they stand; of a floor without a plan only some have a state. */
const roomCodes: Record<PlanStatus, string[]> = {
  '-2': ['', '', '5'],
  0: ['0', '5', '4', '9'],
  1: ['1', '6', '7'],
  2: ['2'],
  3: ['3', '8'],
}

/** The places of a kind that belong to a building or, where they aren't part of one, to its stage. */
function placesIn(placeId: string, at: CheckType): Position[] {
  const stageId = placeId.split('-').slice(0, 2).join('-')
  const owner = ['0', '1', '2'].includes(at) ? placeId : stageId
  return [...positionsOf(stageId.split('-')[0]!).values()].filter(
    ({ id, kind, name }) =>
      kind === kinds[at] &&
      (id === owner || id.startsWith(`${owner}-`)) &&
      // Cellar and roof aren't part of the plan.
      (kind !== 'DX05' || /^\d+层$/.test(name)),
  )
}

function buildingsIn(stageId: string): Position[] {
  return placesIn(stageId, '6')
}
