// The life of owner-supplied materials. A contractor files a requisition, and somebody of the owner approves it or sends
// it back. Suppliers deliver what was approved; contractor, supervisor and owner's engineer confirm each delivery in turn.
//
//   materialsOf(world).decide(gcs, { orderId, status: 2, comment: '数量与图纸不符' })
//   materialsOf(world).receive(sgy, { receiveId, sureDetailsList })
//   materialsOf(world).refuse(gcs, { receiveId, rejectReason: '颜色不符' })

import type { MaterialItem } from '../src/contract/materials'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { todosOf, type NewMessage } from './todos'
import { part, type World } from './world'

export interface MaterialOrder {
  id: string
  projectId: string
  stage: string
  /** Accounts of who has filed it, and of who decides. */
  account: string
  approver: string
  /** The sub-type of the to-do. */
  servparm: number
  /** It came over the ordering channel, and so do its deliveries. */
  isFromChannel: boolean
  items: MaterialItem[]
  needDate: string
  time: string
  /** 0 waits, 1 approved, 3 sent back. */
  status: 0 | 1 | 3
  comment: string
}

export interface Delivery {
  id: string
  order: MaterialOrder
  supplier: string
  /** Who has brought it, and the number, if known. */
  driver: [name: string, mobile: string]
  /** Accounts of those who confirm it, in turn. */
  parties: string[]
  /** How many of them have. */
  turn: number
  items: MaterialItem[]
  time: string
  /** Why it was voided. */
  rejectReason: string
  /** Its record doesn't say for which order it is. */
  isAnonymous: boolean
}

/** Whose turn it is, and the to-do that tells them. */
const turns = [
  { party: '施工方', servparm: 8 },
  { party: '监理方', servparm: 6 },
  { party: '甲方工程师', servparm: 9 },
]

class Materials {
  readonly orders: MaterialOrder[] = []
  readonly deliveries: Delivery[] = []

  constructor(private readonly world: World) {}

  file(order: Omit<MaterialOrder, 'status' | 'comment'>): MaterialOrder {
    const filed: MaterialOrder = { ...order, status: 0, comment: '' }
    this.orders.push(filed)
    const { approver, servparm, time } = filed
    this.ask(filed, approver, { servparm, messagetitle: '要货单待审批' }, time)
    return filed
  }

  /** `status` 1 approves, 2 sends back. */
  decide(person: Person, { orderId, status, comment = '' }: Fields, time = this.world.date()): void {
    const order = this.findOrder(orderId)
    if (order.status !== 0) throw new Refusal('该要货单已审批')
    if (order.approver !== person.account) throw new Refusal(`该要货单待${this.nameOf(order.approver)}审批`)
    const isGood = Number(status) === 1
    if (!isGood && !comment) throw new Refusal('请填写退回原因')
    Object.assign(order, { status: isGood ? 1 : 3, comment })
    todosOf(this.world).close(order.id)
    this.tell(order, order.account, { servparm: 2, messagetitle: isGood ? '要货单已审批' : '要货单已退回' }, time)
  }

  deliver(delivery: Omit<Delivery, 'turn' | 'rejectReason'>): Delivery {
    const shipped: Delivery = { ...delivery, turn: 0, rejectReason: '' }
    this.deliveries.push(shipped)
    this.askNext(shipped, shipped.time)
    return shipped
  }

  /** Without `sureDetailsList` the quantities stay as they are. */
  receive(person: Person, { receiveId, sureDetailsList }: Fields, time = this.world.date()): void {
    const delivery = this.findDelivery(receiveId)
    this.checkTurn(delivery, person)
    if (sureDetailsList) delivery.items = confirmed(delivery.items, sureDetailsList as Fields[])
    delivery.turn++
    todosOf(this.world).close(delivery.id)
    this.askNext(delivery, time)
  }

  /** The owner's engineer doesn't take it. */
  refuse(person: Person, { receiveId, rejectReason }: Fields, time = this.world.date()): void {
    const delivery = this.findDelivery(receiveId)
    if (delivery.turn < 2) throw new Refusal(`该收货单${waitsFor(delivery)}，暂不能作废`)
    this.checkTurn(delivery, person)
    if (!rejectReason) throw new Refusal('请填写作废原因')
    delivery.rejectReason = rejectReason
    todosOf(this.world).close(delivery.id)
    this.tell(delivery, delivery.supplier, { servparm: 11, messagetitle: '收货单已作废' }, time)
  }

  findOrder(id: unknown): MaterialOrder {
    const found = this.orders.find(order => order.id === id)
    if (!found) throw new Refusal('该要货单不存在或已删除')
    return found
  }

  findDelivery(id: unknown): Delivery {
    const found = this.deliveries.find(delivery => delivery.id === id)
    if (!found) throw new Refusal('该收货单不存在或已删除')
    return found
  }

  /** Those that count; a voided one can only be read. */
  deliveriesOf(order: MaterialOrder): Delivery[] {
    return this.deliveries.filter(delivery => delivery.order === order && !delivery.rejectReason)
  }

  /** Everybody of a party's company may act for it. */
  private checkTurn(delivery: Delivery, { companyId }: Person): void {
    const { turn, parties, rejectReason } = delivery
    if (rejectReason) throw new Refusal('该收货单已作废')
    if (turn === turns.length) throw new Refusal('该收货单已确认完成')
    if (this.world.findPerson(parties[turn])!.companyId !== companyId)
      throw new Refusal(`该收货单${waitsFor(delivery)}`)
  }

  private askNext(delivery: Delivery, time: string): void {
    const next = turns[delivery.turn]
    if (!next) return
    const { servparm } = next
    this.ask(delivery, delivery.parties[delivery.turn]!, { servparm, messagetitle: '到货待确认' }, time)
  }

  private ask(about: MaterialOrder | Delivery, account: string, todo: Told, time: string): void {
    todosOf(this.world).add({ ...messageOf(about), ...todo, account, createtime: time })
  }

  private tell(about: MaterialOrder | Delivery, account: string, notification: Told, time: string): void {
    todosOf(this.world).notify({ ...messageOf(about), ...notification, account, createtime: time })
  }

  private nameOf(account: string): string {
    return this.world.findPerson(account)!.userName
  }
}

type Told = Pick<NewMessage, 'servparm' | 'messagetitle'>

export const materialsOf = part(world => new Materials(world))

/** What a list says of an order, or of a delivery. */
export function subjectOf([first, ...others]: MaterialItem[]): string {
  return first!.materielName + (others.length > 0 ? `等${others.length + 1}种` : '')
}

function waitsFor({ turn }: Delivery): string {
  return `待${turns[turn]!.party}确认`
}

function messageOf(about: MaterialOrder | Delivery) {
  const { id, items } = about
  const [{ needCount, factCount, materielUnit }] = items as [MaterialItem]
  const quantity = items.length === 1 ? ` ${factCount ?? needCount} ${materielUnit}` : ''
  const { projectId } = 'order' in about ? about.order : about
  return { servtype: 3, servid: id, projectId, messagecontent: `${id} ${subjectOf(items)}${quantity}` }
}

/** Nobody can receive more than was shipped. */
function confirmed(items: MaterialItem[], sure: Fields[]): MaterialItem[] {
  return items.map((item, index) => {
    const count = String(sure[index]?.receiveCount ?? '')
    const isGood = /^\d+(\.\d{1,4})?$/.test(count) && Number(count) <= Number(item.factCount ?? Infinity)
    if (!isGood || sure[index]!.materielName !== item.materielName) throw new Refusal('收货数量有误，请核对')
    return { ...item, receiveCount: Number(count) }
  })
}
