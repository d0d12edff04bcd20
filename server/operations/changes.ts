// Change orders, and the instructions that follow from them.

import type {
  ChangeOrder,
  ChangeOrderRow,
  Completion,
  Instruction,
  InstructionRow,
  OrderLogEntry,
} from '../../src/contract/changeOrders'
import { changesOf, contractorOf, type Change, type InstructionOrder, type Step } from '../changes'
import { pageOf, Refusal, type Fields, type Operations } from '../operation'
import type { Person } from '../people'
import { peopleOf } from '../projectPeople'
import { projects } from '../projects'
import { addSampleChanges, file } from '../sampleChanges'
import { todosOf } from '../todos'
import type { World } from '../world'

export const seed = addSampleChanges

export default {
  'rechange/listinfo': ({ world, person, body }) => {
    const wanted = changesOf(world).orders.filter(
      order => order.projectId === body.projectId && isOfKind(order, body) && mayRead(world, person, order),
    )
    return { changelist: pageOf(inOrder(wanted, body.order), body).map(order => changeRow(world, order)) }
  },

  'rechange/detailinfo': ({ world, person, body }) => {
    todosOf(world).read(person, body.messageId, body.serialId)
    return changeRecord(world, changesOf(world).findChange(body.serialId))
  },

  'rechange/zcheck': ({ world, person, body }) => changesOf(world).decide(person, body),

  'rechange/commandlistinfo': ({ world, person, body }) => ({ commandlist: instructionPage(world, person, body) }),

  /** The same orders as confirmations of their completion, once that has been reported. */
  'rechange/checklistinfo': ({ world, person, body }) => ({
    commandlist: instructionPage(world, person, body, ({ code }) => code >= 70),
  }),

  'rechange/commanddetailinfo': ({ world, person, body }) => {
    todosOf(world).read(person, body.messageId)
    return instructionRecord(world, changesOf(world).findInstruction(body))
  },

  'rechange/fixdetailinfo': ({ world, person, body }) => {
    todosOf(world).read(person, body.messageId)
    return completionRecord(world, changesOf(world).findInstruction(body))
  },

  'rechange/commandsend': ({ world, person, body }) => changesOf(world).issue(person, body),

  'rechange/surecheck': ({ world, person, body }) => changesOf(world).confirm(person, body),

  /** `type` is a change order, and with an instruction beside it what came before. */
  'rechange/recordLogList': ({ world, body }) => {
    const changes = changesOf(world)
    const entries = body.type ? changes.findChange(body.type).log.map(step => logEntry(world, step)) : []
    if (body.commandId || body.sureId) {
      const { id, log } = changes.findInstruction(body)
      entries.push(...log.map(step => logEntry(world, step, id)))
    }
    return { rechangeRecordLog: entries, rechangeRecordLogList: entries }
  },

  /** Whoever may raise the changes of a project: people of a contractor. */
  'rechange/choosePersonlist': ({ world, person, body }) => ({
    data: colleaguesOf(world, person, body.projectId).map(({ account, userName }) => ({
      userId: account,
      name: userName,
      project_id: body.projectId,
      alter_flag: changesOf(world).initiators.get(body.projectId) === account ? 1 : 0,
    })),
  }),

  'rechange/choosePerson': ({ world, person, body }) => {
    const isColleague = colleaguesOf(world, person, body.projectId).some(({ account }) => account === body.userId)
    if (person.roleGroupList[0]![0] !== 'SGF' || !isColleague) throw new Refusal('只有施工方可以指定本单位的变更发起人')
    changesOf(world).initiators.set(body.projectId, body.userId)
  },
} satisfies Operations

// --- Lists ---------------------------------------------------------------------------------------------------------------

function instructionPage(world: World, person: Person, body: Fields, isListed = (_: InstructionOrder) => true) {
  const { recommandStatus, changeReason, isAbout } = body
  const wanted = changesOf(world).instructions.filter(
    order =>
      order.projectId === body.R_projectid &&
      isListed(order) &&
      isOfKind(order.change, body) &&
      mayRead(world, person, order.change) &&
      (!recommandStatus || order.code === Number(recommandStatus)) &&
      (!changeReason || order.change.changeReason === changeReason) &&
      (!Number(isAbout) || order.log.some(({ account }) => account === person.account)),
  )
  return pageOf(inOrder(wanted, body.order), body).map(order => instructionRow(world, order))
}

function isOfKind({ serialType }: Change, { type = '' }: Fields): boolean {
  return type === '' || type === null || serialType === Number(type)
}

/** Contractors see what is theirs. */
function mayRead(world: World, { roleGroupList, companyId }: Person, change: Change): boolean {
  return roleGroupList[0]![0] !== 'SGF' || world.findPerson(contractorOf(change))!.companyId === companyId
}

function inOrder<O extends Change | InstructionOrder>(orders: O[], order: unknown): O[] {
  const sign = order === 'asc' ? 1 : -1
  return orders.sort(
    (one, other) => sign * timeOf(one).localeCompare(timeOf(other)) || sign * one.id.localeCompare(other.id),
  )
}

function timeOf(order: Change | InstructionOrder): string {
  const { sent, done } = 'change' in order ? order.log.at(-1)! : order.log[0]!
  return (done || sent).slice(0, 16)
}

function changeRow(world: World, order: Change): ChangeOrderRow {
  return {
    serialId: order.id,
    status: order.status,
    statusDesc: ['', '已同意', '已退回'][order.status] || `待${order.log.at(-1)!.title}`,
    serialType: order.serialType,
    changeStyle: order.changeStyle,
    proName: order.stage,
    receivetime: timeOf(order),
    createUser: nameOf(world, contractorOf(order)),
  }
}

const reached: Record<number, string> = {
  60: '指令下发',
  70: '完工提报',
  80: '监理审批',
  90: '甲方工程师审批',
  100: '甲方项目经理审批',
  110: 'QVM结算中',
  130: '已结算',
}

/** How the status line marks a settlement that was refused, returned, or has failed. */
const refusals: Record<number, number> = { 122: 2, 124: 3, 126: 4 }

function instructionRow(world: World, order: InstructionOrder): InstructionRow {
  const { dealperson, code, endtime, returned } = order
  const next = dealperson ? `待${nameOf(world, dealperson)}处理` : code === 60 ? '施工方处理中' : ''
  const last = returned ? '已退回' : code === 60 && !endtime ? '' : (reached[code] ?? 'K2结算审批')
  return {
    commandId: order.id,
    sureId: order.sureId,
    serialId: order.change.id,
    recommandStatus: code,
    recommandStatusDesc: [last, next].filter(Boolean).join('，'),
    updateTime: timeOf(order),
    changeStyle: order.changeStyle,
    changeReason: order.change.changeReason,
  }
}

// --- One order -----------------------------------------------------------------------------------------------------------

export function changeRecord(world: World, order: Change): ChangeOrder {
  return {
    ...changeRow(world, order),
    ...planOf(world, order),
    dealperson: order.dealperson,
    pName: projects.find(({ projectId }) => projectId === order.projectId)!.projectName,
    changeReason: order.changeReason,
    changeDesc: '现场条件与原设计不符，经各方踏勘后提出变更。',
    qualityDesc: '按现行验收规范施工，隐蔽前通知监理。',
    rechangeRecordDetails: order.items,
  }
}

function instructionRecord(world: World, order: InstructionOrder): Instruction {
  const { change, approvers, items, code, returned } = order
  return {
    ...instructionRow(world, order),
    ...planOf(world, change),
    dealperson: order.dealperson,
    proName: change.stage,
    ownCheckName: nameOf(world, approvers[0]),
    lanshiIdName: nameOf(world, approvers[1]),
    projectManageName: nameOf(world, approvers[2]),
    sendtime: order.endtime && order.log[0]!.done,
    endtime: order.endtime,
    gcl: '风管 48 m，支吊架 22 副\n防火封堵 6 处',
    gclFiles: change.serialType === 1 ? [file('工程量计算书.pdf', '112 KB')] : [],
    rechangeRecordDetails: items,
    logList: [60, 70, 80, 90, 100, Math.max(code, 110)].map(step => ({
      step,
      logTitle: step >= 110 ? '结算' : reached[step]!,
      status: returned === step ? 2 : code < step ? 0 : (refusals[step] ?? 1),
    })),
  }
}

function completionRecord(world: World, order: InstructionOrder): Completion {
  const { id, change, items, changeStyle, dealperson } = order
  const { finishDesc, finishDate } = items[0]!
  return {
    ...changeRecord(world, change),
    changeStyle,
    dealperson,
    commandNo: id,
    statusDesc: instructionRow(world, order).recommandStatusDesc,
    finishDesc,
    rechangeRecordDetails: items.map(item => ({ ...item, finish_date: finishDate, status: order.code > 90 ? 1 : 0 })),
  }
}

function planOf(world: World, change: Change) {
  const { companyName } = world.findPerson(contractorOf(change))!
  return {
    companyname: companyName,
    contractName: `${companyName.slice(0, 4)}总承包合同`,
    changeStartTime: world.date(2, 'yyyy-MM-dd'),
    changeEndTime: world.date(24, 'yyyy-MM-dd'),
  }
}

function logEntry(
  world: World,
  { title, account, status, sent, done, remark, photos }: Step,
  id?: string,
): OrderLogEntry {
  const { userName, roleName, mobile, photo } = world.findPerson(account)!
  return {
    logTitle: title,
    logUser: userName,
    logUserRole: roleName,
    // The owner's cost engineer hasn't left a number.
    mobile: account === 'cb' ? '' : mobile,
    userPhoto: photo,
    status,
    statusDesc: ['待处理', '已完成', '已退回'][status],
    statusTimeStr: done,
    sendTimeStr: sent,
    remark,
    imagelist: photos.map(imagepath => ({ imagepath })),
    commandid: id,
  }
}

function nameOf(world: World, account?: string): string {
  return world.findPerson(account)?.userName ?? ''
}

function colleaguesOf(world: World, { roleGroupList, companyId }: Person, projectId: string) {
  const project = projects.find(project => project.projectId === projectId)
  const isContractor = roleGroupList[0]![0] === 'SGF'
  return (project ? peopleOf(world, project) : []).filter(person =>
    isContractor ? person.companyId === companyId : world.findPerson(person.account)!.roleGroupList[0]![0] === 'SGF',
  )
}
