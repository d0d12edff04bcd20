// Owner-supplied materials: requisitions, and the receipts of what is delivered for them.

import type { Receipt, ReceiptRow, Requisition, RequisitionRow, Shipment } from '../../src/contract/materials'
import { materialsOf, subjectOf, type Delivery, type MaterialOrder } from '../materials'
import { pageOf, type Fields, type Operations } from '../operation'
import type { Person } from '../people'
import { addSampleMaterials } from '../sampleMaterials'
import { todosOf } from '../todos'
import type { World } from '../world'

export const seed = addSampleMaterials

/**
 * Decisions, receipts and refusals are handed whole to `materialsOf`, which holds the orders and
 * deliveries; the other handlers shape these into rows. Rows are made before `listed` filters
 * them, because the status it compares is worked out with the row.
 */
export default {
  'afw/approval/list': ({ world, person, body }) => {
    const rows = materialsOf(world)
      .orders.filter(order => order.projectId === body.R_projectid && mayRead(world, person, order))
      .map(order => requisitionRow(world, order))
    return { orderList: listed(rows, body) }
  },

  'afw/approval/details': ({ world, person, body }) => {
    todosOf(world).read(person, body.messageid, body.orderId)
    return { details: requisition(world, materialsOf(world).findOrder(body.orderId)) }
  },

  'afw/approval/detail/list': ({ world, body }) => ({
    detailList: pageOf(materialsOf(world).findOrder(body.orderId).items, body),
  }),

  'afw/approval': ({ world, person, body }) => materialsOf(world).decide(person, body),

  'afw/receive/list': ({ world, person, body }) => {
    // A refused delivery disappears from this list, though `receipt` can still present one with
    // its reason.
    const rows = materialsOf(world)
      .deliveries.filter(({ order, rejectReason }) => order.projectId === body.R_projectid && !rejectReason)
      .filter(({ order }) => mayRead(world, person, order))
      .map(delivery => receiptRow(world, delivery))
    return { receiveList: listed(rows, body) }
  },

  /** `status` beside the record says whose turn it is. */
  'afw/receive/details': ({ world, person, body }) => {
    todosOf(world).read(person, body.messageid, body.receiveId)
    const delivery = materialsOf(world).findDelivery(body.receiveId)
    return { details: receipt(world, delivery), status: String(delivery.turn) }
  },

  'afw/receive/detail/list': ({ world, body }) => ({
    detailList: pageOf(materialsOf(world).findDelivery(body.receiveId).items, body),
  }),

  'afw/receive': ({ world, person, body }) => materialsOf(world).receive(person, body),

  'afw/receive/refuse': ({ world, person, body }) => materialsOf(world).refuse(person, body),

  'afw/receive_info': ({ world, body }) => {
    const order = materialsOf(world).findOrder(body.orderId)
    return { desc: '处理成功', orderId: order.id, ...supplyOf(world, order) }
  },

  /** Whether an order, or that of a receipt, came over the ordering channel. */
  'checkorderid/isfromb2b': ({ world, body }) => {
    const { orders, deliveries } = materialsOf(world)
    // A `receiveId` takes precedence over an `orderId`. If nothing is found, the answer is '0'.
    const order = body.receiveId
      ? deliveries.find(({ id }) => id === body.receiveId)?.order
      : orders.find(({ id }) => id === body.orderId)
    return { isFromB2B: order?.isFromChannel ? '1' : '0' }
  },
} satisfies Operations

/** Contractors see what they have asked for. */
function mayRead(world: World, { roleGroupList, companyId }: Person, { account }: MaterialOrder): boolean {
  // Contractors are compared by company, not by account, so colleagues see each other's orders.
  // Every other role group passes at once.
  return roleGroupList[0]![0] !== 'SGF' || world.findPerson(account)!.companyId === companyId
}

function listed<Row extends RequisitionRow | ReceiptRow>(rows: Row[], body: Fields): Row[] {
  const { submitDate, status } = body
  // Anything but 'asc' puts the newest first.
  const sign = submitDate === 'asc' ? 1 : -1
  // The status is compared as text. '0' is a non-empty text and does filter, while an empty or
  // missing status lets all rows through.
  const wanted = rows.filter(row => !status || String(row.status) === status)
  return pageOf(
    wanted.sort((one, other) => sign * one.submitDate.localeCompare(other.submitDate)),
    body,
  )
}

/**
 * An order of status 1 is shown as 2 once `deliveriesOf` finds a delivery for it. The order itself
 * is not changed.
 */
function requisitionRow(world: World, order: MaterialOrder): RequisitionRow {
  return {
    orderId: order.id,
    status: order.status === 1 && materialsOf(world).deliveriesOf(order).length > 0 ? 2 : order.status,
    submitDate: order.time,
    materielName: subjectOf(order.items),
    companyname: world.findPerson(order.account)!.companyName,
  }
}

/**
 * Builds on the row, so list and details show the same derived status. The order's account must
 * belong to a known person.
 */
function requisition(world: World, order: MaterialOrder): Requisition {
  const { userName, mobile } = world.findPerson(order.account)!
  const { stage, needDate, comment } = order
  return { ...requisitionRow(world, order), createUser: userName, mobile, proName: stage, needDate, comment }
}

function receiptRow(world: World, { id, order, turn, time, items, supplier }: Delivery): ReceiptRow {
  return {
    orderId: order.id,
    receiveId: id,
    status: turn === 3 ? 1 : 0,
    turn,
    submitDate: time,
    materielName: subjectOf(items),
    supplierName: world.findPerson(supplier)!.companyName,
  }
}

function receipt(world: World, delivery: Delivery): Receipt {
  const { order, items, parties, supplier, driver, rejectReason, isAnonymous } = delivery
  // `orderId` is taken out here so that it goes back in only if the delivery is not anonymous;
  // otherwise the key is absent. `status` is set aside because a refused receipt gets 1 whatever
  // its turn.
  const { orderId, status, ...row } = receiptRow(world, delivery)
  // The supplier comes before the other parties, and the driver is put ahead of them all. The
  // driver is a pair of name and number, not an account that could be looked up.
  const people = [supplier, ...parties].map(account => {
    const { roleName, userName, mobile } = world.findPerson(account)!
    return { roleName, userName, mobile }
  })
  return {
    ...row,
    ...(!isAnonymous && { orderId }),
    status: rejectReason ? 1 : status,
    proName: order.stage,
    contacts: [{ roleName: '送货司机', userName: driver[0], mobile: driver[1] }, ...people],
    detailList: items,
    rejectReason,
  }
}

/** Only what all three parties have confirmed counts as supplied. */
function supplyOf(world: World, order: MaterialOrder) {
  const deliveries = materialsOf(world).deliveriesOf(order)
  const closed = deliveries.filter(({ turn }) => turn === 3)
  const detailList = order.items.map(({ materielName, materielType, materielUnit, needCount }) => {
    // Name and type must both match, which keeps two types of one material apart.
    const received = closed
      .flatMap(({ items }) => items)
      .filter(item => item.materielName === materielName && item.materielType === materielType)
    const factReceiveQty = sum(received.map(({ receiveCount }) => receiveCount))
    // Rounded down, so 199 of 200 gives 99 and not 100. There is no upper limit: 12 received of 8
    // needed gives 150.
    const cnt = Math.floor((factReceiveQty / Number(needCount)) * 100)
    return { materielName, materielUnit, needCount, factReceiveQty, cnt }
  })
  // `shipment` numbers the deliveries by their index before the list is reversed. Three of them
  // thus appear as third, second, first; reversing earlier would number them the wrong way round.
  return { detailList, hisreceiveList: deliveries.map(shipment).reverse() }
}

function shipment({ id, time, items, turn }: Delivery, index: number): Shipment {
  // Received amounts stay 0 until turn 3, in the total and in each line alike, while `factCount`
  // is shown from the start.
  const received = (count: unknown) => (turn === 3 ? Number(count) : 0)
  return {
    receiveId: id,
    date: time.slice(0, 10),
    count: `第${index + 1}次发货`,
    factReceiveQty: received(sum(items.map(({ receiveCount }) => receiveCount))),
    receiveList: items.map(({ materielName, factCount, receiveCount }) => ({
      materielName,
      factCount: factCount as number | null,
      factReceiveQty: received(receiveCount),
    })),
  }
}

/**
 * Quantities may be text, and without `Number` the plus sign would join them: '2' and 3 make 5
 * here. An empty list gives 0.
 */
function sum(quantities: unknown[]): number {
  return quantities.reduce<number>((total, quantity) => total + Number(quantity), 0)
}
