// The life of a change. Supervisor and cost engineer agree to it; then the owner's engineer issues it to the contractor as
// an instruction. When the work is done, supervisor, owner's engineer and project manager approve it one after another.
// Who must act next has a to-do, and nobody else may.
//
//   changesOf(world).decide(jly, { serialId, status: 1, desc: '同意' })
//   changesOf(world).issue(gcs, { commandId, endDate: '2026-08-01' })
//   changesOf(world).confirm(jly, { sureId, status: 0, desc: '盖板未固定', imgs })

import type { ChangeItem } from '../src/contract/changeOrders'
import { Refusal, type Fields } from './operation'
import type { Person } from './people'
import { todosOf, type NewMessage } from './todos'
import { part, type World } from './world'

interface Order {
  id: string
  projectId: string
  /** The subject. */
  changeStyle: string
  items: ChangeItem[]
  /** Account of whoever must act now. */
  dealperson: string
  /** The last step waits as long as its status is 0. */
  log: Step[]
}

export interface Step {
  title: string
  account: string
  status: 0 | 1 | 2
  /** When it came to the person, and when it was done. */
  sent: string
  done: string
  remark: string
  photos: string[]
}

export interface Change extends Order {
  /** 0 site visa, 1 design change. */
  serialType: 0 | 1
  changeReason: string
  stage: string
  /** Each gets an instruction of its own. */
  buildings: string[]
  /** 0 waits, 1 agreed to, 2 returned. */
  status: 0 | 1 | 2
  /** Accounts of those who decide in turn. */
  approvers: string[]
}

export interface InstructionOrder extends Order {
  /** The id of its completion. */
  sureId: string
  change: Change
  /** The last step that it has reached, as in `contract/changeOrders`. */
  code: number
  /** The step that was returned. */
  returned?: number
  endtime: string
  /** Accounts of supervisor, owner's engineer, and whoever approves last. */
  approvers: string[]
}

/** Who asked for a change carries it out. */
export const contractorOf = ({ log }: Change) => log[0]!.account

export class Changes {
  readonly orders: Change[] = []
  readonly instructions: InstructionOrder[] = []
  /** By project: who raises the changes. */
  readonly initiators = new Map<string, string>()

  constructor(private readonly world: World) {}

  /** Somebody of the contractor asks for a change. */
  file(person: Person, change: Omit<Change, 'log' | 'status' | 'dealperson'>, time = this.world.date()): Change {
    const first = stepOf('提交变更申请', person.account, time)
    const order: Change = { ...change, status: 0, dealperson: '', log: [{ ...first, status: 1, done: time }] }
    this.orders.push(order)
    this.askNext(order, time)
    return order
  }

  /** The supervisor, then the cost engineer. */
  decide(person: Person, fields: Fields, time = this.world.date()): void {
    const order = this.findChange(fields.serialId)
    if (!this.act(order, person, fields, time)) {
      order.status = 2
      return this.tell(order, contractorOf(order), '变更单已退回', 5, time)
    }
    if (order.log.length <= order.approvers.length) return this.askNext(order, time)
    order.status = 1
    for (const building of order.buildings) this.instruct(order, building, time)
  }

  /** The owner's engineer issues it, from the older list of instructions: a to-do would lead to a window that only shows it. */
  private instruct(change: Change, building: string, time: string): void {
    const number = String(this.instructions.length + 1).padStart(3, '0')
    const { projectId, changeStyle, approvers } = change
    const order: InstructionOrder = {
      id: `ZL-2026-${number}`,
      sureId: `WG-2026-${number}`,
      change,
      projectId,
      changeStyle: `${changeStyle}（${building}）`,
      items: structuredClone(change.items),
      code: 60,
      endtime: '',
      approvers: [approvers[0]!, 'gcs', 'xmb'],
      dealperson: '',
      log: [],
    }
    this.instructions.push(order)
    this.expect(order, '指令下发', order.approvers[1]!, time)
  }

  issue(person: Person, { commandId, endDate = '' }: Fields, time = this.world.date()): void {
    const order = this.findInstruction({ commandId })
    if (order.endtime) throw new Refusal('该指令单已下发')
    if (!endDate) throw new Refusal('请选择要求完工时间')
    this.act(order, person, { status: 1 }, time)
    order.endtime = endDate
    this.leaveToContractor(order, time)
    this.tell(order, contractorOf(order.change), '指令单已下发', 2, time)
  }

  /** The contractor reports the work as done, outside the app. */
  report(order: InstructionOrder, finishDesc: string, time: string): void {
    Object.assign(order.log.at(-1)!, { status: 1, done: time, remark: finishDesc })
    for (const item of order.items) Object.assign(item, { finishDate: time, finishDesc })
    Object.assign(order, { code: 70, returned: undefined })
    this.askNextApproval(order, time)
  }

  /** Supervisor, owner's engineer and project manager, about finished work. */
  confirm(person: Person, fields: Fields, time = this.world.date()): void {
    const order = this.findInstruction(fields)
    if (order.code < 70 || order.code >= 100) throw new Refusal('该指令单当前无需审批')
    const isGood = this.act(order, person, fields, time)
    const step = order.code + 10
    if (isGood) {
      order.code = step
      return this.askNextApproval(order, time)
    }
    Object.assign(order, { code: 60, returned: step })
    this.leaveToContractor(order, time)
    this.tell(order, contractorOf(order.change), '完工确认已退回', 8, time)
  }

  findChange(serialId: unknown): Change {
    const found = this.orders.find(({ id }) => id === serialId)
    if (!found) throw new Refusal('该变更单不存在或已删除')
    return found
  }

  /** A to-do names an instruction by either id, and the app passes it on in either field. */
  findInstruction({ commandId, sureId }: Fields): InstructionOrder {
    const ids = [commandId, sureId].filter(Boolean)
    const found = this.instructions.find(order => ids.includes(order.id) || ids.includes(order.sureId))
    if (!found) throw new Refusal('该指令单不存在或已删除')
    return found
  }

  /** Whether the person agrees. */
  private act(order: Order, { account }: Person, { status, desc = '', imgs = [] }: Fields, time: string): boolean {
    if (order.dealperson !== account) throw new Refusal('该单据当前不由您处理，或已处理')
    const isGood = Number(status) === 1
    Object.assign(order.log.at(-1)!, { status: isGood ? 1 : 2, done: time, remark: desc, photos: imgs })
    order.dealperson = ''
    for (const id of idsOf(order)) todosOf(this.world).close(id)
    return isGood
  }

  private askNext(order: Change, time: string): void {
    const turn = order.log.length - 1
    const title = ['监理审批', '成本审批'][turn]!
    this.ask(order, title, order.approvers[turn]!, { servparm: 1, messagetitle: '变更单待审批' }, time)
  }

  private askNextApproval(order: InstructionOrder, time: string): void {
    const turn = (order.code - 70) / 10
    const account = order.approvers[turn]
    if (!account) return
    const title = ['监理审批', '甲方工程师审批', '甲方项目经理审批'][turn]!
    this.ask(order, title, account, { servparm: turn === 0 ? 3 : 4, messagetitle: '完工单待确认' }, time)
  }

  private ask(
    order: Order,
    title: string,
    account: string,
    todo: Pick<NewMessage, 'servparm' | 'messagetitle'>,
    time: string,
  ): void {
    this.expect(order, title, account, time)
    todosOf(this.world).add({ ...this.messageOf(order, Number(todo.servparm), time), ...todo, account })
  }

  private expect(order: Order, title: string, account: string, time: string): void {
    order.log.push(stepOf(title, account, time))
    order.dealperson = account
  }

  private leaveToContractor(order: InstructionOrder, time: string): void {
    order.log.push(stepOf('完工提报', contractorOf(order.change), time))
  }

  private tell(order: Order, account: string, messagetitle: string, servparm: number, time: string): void {
    todosOf(this.world).notify({ ...this.messageOf(order, servparm, time), account, servparm, messagetitle })
  }

  private messageOf(order: Order, servparm: number, createtime: string) {
    const isAboutCompletion = [3, 4, 8].includes(servparm)
    return {
      servtype: 2,
      servid: isAboutCompletion ? idsOf(order).at(-1)! : order.id,
      projectId: order.projectId,
      messagecontent: `${order.id} ${order.changeStyle}`,
      createtime,
    }
  }
}

export const changesOf = part(world => new Changes(world))

function stepOf(title: string, account: string, sent: string): Step {
  return { title, account, status: 0, sent, done: '', remark: '', photos: [] }
}

function idsOf(order: Order): string[] {
  return 'sureId' in order ? [order.id, String(order.sureId)] : [order.id]
}
