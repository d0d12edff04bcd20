// The owner-supplied materials of the sample: requisitions in every state, and deliveries at every turn, over the ordering
// channel and without it.

import type { MaterialItem } from '../src/contract/materials'
import { materialsOf, type MaterialOrder } from './materials'
import type { World } from './world'

/** Name, type, unit, and how many are asked for. */
const materials: [string, string, string, number][] = [
  ['外墙砖', '60×240 米白', '平方米', 1200],
  ['客梯', '1,000 kg 1.75 m/s', '台', 6],
  ['铝合金窗', 'C1515 断桥', '樘', 210],
  ['坐便器', '305 坑距', '套', 96],
  ['配电箱', 'AL-2 暗装', '台', 64],
  ['防火门', 'FM1221 乙级', '樘', 36],
  ['电缆', 'YJV 4×25', '米', 2400],
  ['外墙涂料', '浅灰 20 L', '桶', 320],
  ['抛光砖', '800×800', '平方米', 860.5],
  ['橱柜', '2.4 m 烤漆', '套', 52],
  ['洗面盆', '台下 580', '套', 96],
  ['木地板', '1210×165', '平方米', 1640],
  ['入户门', 'FM1021 甲级防火', '樘', 180],
]

const orderCount = 32
/** From the latest on: these wait, some of the others were sent back, and some haven't been delivered yet. */
const waiting = 9
const sentBack = [9, 14]
const undelivered = [10, 11]
const long = [1, 15]

/** The doors come in several deliveries: how many, after so many days, and how many parties have confirmed them. */
const doors = 12
const doorDeliveries: [count: number, days: number, turn: number][] = [
  [44, 5, 3],
  [44, 8, 3],
  [40, 10, 2],
  [48, 12, 0],
]
/** The same of the others. */
const turns = [0, 1, 2, 3, 0, 2, 1, 0]

const drivers: [string, string][] = [
  ['周远帆', '13900002001'],
  ['孟小川', ''],
  ['秦路遥', '13900002003'],
]

export function addSampleMaterials(world: World): void {
  for (let index = orderCount - 1; index >= 0; index--) addOrder(world, index)
}

function addOrder(world: World, index: number): void {
  const day = (days: number) => `${world.date(days - index - 1, 'yyyy-MM-dd')} 09:${10 + index}`
  const order = materialsOf(world).file({
    id: `YH-0${460 - index}`,
    // One to-do leads to another project.
    projectId: index === 5 ? 'P005' : 'P001',
    stage: index % 4 === 3 ? '二期' : '一期',
    account: index % 5 === 4 ? 'sgy2' : 'sgy',
    approver: index % 4 === 3 ? 'xmb' : 'gcs',
    servparm: [1, 3, 5, 10][index % 4]!,
    isFromChannel: index % 3 !== 1,
    items: itemsFrom(index, long.includes(index) ? 26 : 1 + (index % 3)),
    needDate: day(14).slice(0, 10),
    time: day(0),
  })
  if (index < waiting) return
  const comment = sentBack.includes(index) ? '数量与图纸不符，请按户型重新核对。' : ''
  const approver = world.findPerson(order.approver)!
  materialsOf(world).decide(approver, { orderId: order.id, status: comment ? 2 : 1, comment }, day(1))
  if (comment || undelivered.includes(index)) return
  if (index !== doors) return deliver(world, order, order.items, day(6), turns[index % turns.length]!)
  for (const [factCount, days, turn] of doorDeliveries)
    deliver(world, order, [{ ...order.items[0]!, factCount }], day(days), turn)
}

function deliver(world: World, order: MaterialOrder, items: MaterialItem[], time: string, turn: number): void {
  const materials = materialsOf(world)
  const number = materials.deliveries.length
  const delivery = materials.deliver({
    id: `SH-0${401 + number}`,
    order,
    supplier: 'gys',
    driver: drivers[number % drivers.length]!,
    parties: [order.account, 'jly', 'gcs'],
    items: items.map(({ needCount, ...item }, index) => {
      // Of some materials the supplier doesn't say how many there are.
      const factCount = item.factCount ?? (index === 1 && number % 2 === 1 ? null : needCount)
      return { ...item, factCount, receiveCount: factCount }
    }),
    time,
    isAnonymous: number % 7 === 4,
  })
  const sureDetailsList = delivery.items.map(item => ({ ...item, receiveCount: item.factCount ?? 20 }))
  for (const party of delivery.parties.slice(0, turn))
    materials.receive(world.findPerson(party)!, { receiveId: delivery.id, sureDetailsList }, time)
}

function itemsFrom(start: number, count: number): MaterialItem[] {
  return Array.from({ length: count }, (_, index) => {
    const [materielName, type, materielUnit, needCount] = materials[(start + index) % materials.length]!
    const materielType = index < materials.length ? type : `${type}（二期）`
    return { materielName, materielType, materielUnit, needCount }
  })
}
