// The changes of the sample: asked for, returned, agreed to, and carried out up to every step.

import type { Attachment, ChangeItem } from '../src/contract/changeOrders'
import { changesOf, type Change, type InstructionOrder } from './changes'
import { documentAddress } from './documents'
import { photoAddress } from './photos'
import type { World } from './world'

/** Subject, and what is to be done. */
const subjects: [string, string][] = [
  ['地库通风管道改线', '风管避开新增设备基础，标高抬高 200 mm'],
  ['样板层门洞加宽', '入户门洞由 900 mm 加宽至 1,000 mm'],
  ['地库排水沟加盖板', '沿车道加铸铁盖板，承载力 D400'],
  ['屋面检修口移位', '检修口移至楼梯间正上方'],
  ['消防车道垫层加厚', '垫层由 200 mm 加厚至 300 mm'],
  ['外墙保温材料更换', '岩棉板改为 80 mm 厚，燃烧性能 A 级'],
  ['卫生间降板高度调整', '降板由 300 mm 调整为 350 mm'],
  ['电梯厅墙砖改色', '由浅灰改为米白，规格不变'],
  ['景观挡墙加高', '挡墙加高 400 mm，压顶随之调整'],
  ['阳台栏杆加固', '立杆间距调整为 110 mm，预埋件加密'],
  ['配电间增设排水', '增设地漏一处，接入集水井'],
  ['样板房吊顶标高调整', '客厅吊顶抬高 50 mm'],
  ['首层大堂地面抬高', '与室外高差调整为 15 mm，以便无障碍通行'],
]

/** The last stands for a reason that the app doesn't know. */
const reasons = ['001', '002', '003', '004', '005', '006', '007', '011', '012', '013', '014', '015', '016', '099']

/** What became of the latest orders; all before them were agreed to. */
const decisions: (0 | 1)[][] = [[], [], [1], [], [0], [1], [], [1, 0], [1], []]
const orderCount = 25

/** How far the instructions of the older orders are, in turn. */
const codes = [70, 60, 80, 90, 100, 110, 120, 122, 124, 126, 130]

/** So many days after the order was filed, at an hour. */
type Day = (days: number, hour: string) => string

export function addSampleChanges(world: World): void {
  for (let index = orderCount - 1; index >= 0; index--) addChange(world, index)
  // In another project, to which a to-do leads.
  addChange(world, 3, 'P005')
  changesOf(world).initiators.set('P001', 'sgy')
}

function addChange(world: World, index: number, projectId = 'P001'): void {
  const changes = changesOf(world)
  const [changeStyle, details] = turn(subjects, index)
  const day: Day = (days, hour) =>
    `${world.date(days - Math.floor(index * 1.7) - 1, 'yyyy-MM-dd')} ${hour}:${10 + index}`
  const order = changes.file(
    world.findPerson(index % 3 === 2 ? 'sgy2' : 'sgy')!,
    {
      id: `BG-2026-${(projectId === 'P001' ? 160 : 260) - index}`,
      projectId,
      changeStyle,
      items: itemsOf(index, changeStyle, details),
      serialType: index % 2 === 0 ? 1 : 0,
      changeReason: turn(reasons, index),
      stage: '一期',
      buildings: index < decisions.length ? ['1#楼'] : ['1#楼', '2#楼', '3#楼'],
      approvers: [index % 4 === 3 ? 'zj' : 'jly', 'cb'],
    },
    day(0, '08'),
  )
  const decided = decisions[index] ?? [1, 1]
  for (const [step, status] of decided.entries()) decide(world, order, status, day(0, step ? '15' : '10'))
  for (const instruction of changes.instructions.filter(({ change }) => change === order))
    carryOut(world, instruction, day)
}

function decide(world: World, order: Change, status: 0 | 1, time: string): void {
  const desc = status === 1 ? '情况属实，同意变更。' : '请补充现场照片和工程量清单。'
  const imgs = status === 1 ? [photoAddress('edge')] : []
  changesOf(world).decide(world.findPerson(order.dealperson)!, { serialId: order.id, status, desc, imgs }, time)
}

function carryOut(world: World, order: InstructionOrder, day: Day): void {
  const changes = changesOf(world)
  const number = changes.instructions.indexOf(order)
  const code = turn(codes, number)
  if (number % 22 === 3) order.approvers[2] = 'cb'
  // Not issued yet.
  if (number % 22 === 1) return
  const person = () => world.findPerson(order.dealperson)!
  changes.issue(person(), { commandId: order.id, endDate: day(20, '').slice(0, 10) }, day(1, '09'))
  if (code === 60) return
  changes.report(order, '已按变更内容完成，现场已清理。', day(6, '11'))
  const approval = { sureId: order.sureId, status: 1, desc: '符合要求', imgs: [photoAddress('done')] }
  while (order.code < Math.min(code, 100)) changes.confirm(person(), approval, day(7, '14'))
  // Settled outside the app.
  order.code = code
}

/** One to three, with no file, one, and several. */
function itemsOf(number: number, subject: string, details: string): ChangeItem[] {
  const files: Attachment[][] = [
    [
      file(`${subject}平面图.jpg`, '1.2 MB'),
      file(`${subject}说明.pdf`, '86 KB'),
      { ...file('旧版清单.pdf', '40 KB'), url: documentAddress('旧版清单.pdf', 'missing') },
    ],
    [file(`${subject}工程量清单.pdf`, '64 KB')],
    [],
  ]
  return Array.from({ length: (number % 3) + 1 }, (_, index) => ({
    id: `${number}-${index + 1}`,
    reviseItemId: `变更项${'ABC'[index]}`,
    reviseDetails: index === 0 ? details : ['', '相关管线同步调整', '恢复周边饰面'][index]!,
    rechangeRecordFiles: turn(files, index),
    ybgcDetail: index === 0 ? '隐蔽前已由监理旁站并拍照' : '',
    rechangeRecordAttachments: index === 0 ? [file('隐蔽工程验收.JPG', '2.1 MB')] : [],
  }))
}

export function file(attachmentName: string, kdFormatSize: string): Attachment {
  return { attachmentName, kdFormatSize, url: documentAddress(attachmentName) }
}

function turn<T>(list: readonly T[], index: number): T {
  return list[index % list.length]!
}
