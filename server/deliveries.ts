// Batches of deliveries in one company, and the problems that buyers raised in them. The figures of a batch are counted
// from its problems.

import type { BatchProblem, DeliveryBatch } from '../src/contract/deliveries'
import { photoAddress } from './photos'
import { part, type World } from './world'

/**
 * The batch as the API describes it, with the problems that its counts are taken from.
 */
interface Batch extends DeliveryBatch {
  problems: BatchProblem[]
}

/** Projects with so many batches; the last one goes on over the page. */
const handOvers = { 云栖花园: 1, 望江台: 2, 枕溪里: 4, 听松苑: 6, 拾光里: 12 }
const openDays = { 云栖花园: 1, 望江台: 3 }

/** Where a problem may stand, by the field that counts it. */
const states = {
  xczgtg: '现场整改',
  dpd: '派单中',
  dzg: '待整改',
  ywc: '已整改',
  yqr: '已通过',
  yzf: '已作废',
  yth: '已退回',
  fzcgb: '非正常关闭',
}

const findings = [
  ['卫生间墙砖空鼓', '卫生间', '墙砖'],
  ['入户门锁开启不顺', '玄关', '入户门'],
  ['阳台推拉门划痕', '阳台', '推拉门'],
  ['厨房台面接缝开裂', '厨房', '台面'],
  ['主卧窗框渗水', '主卧', '窗框'],
] as const

export const companyWithDeliveries = 'KD01'

/**
 * The 25 batches of `handOvers` are of type 1, the four of `openDays` of type 0.
 */
export const batchesOf = part(world => [...batchesFrom(world, 1, handOvers), ...batchesFrom(world, 0, openDays)])

/** Nobody has dealt with it yet. */
export const isOverdue = ({ status }: BatchProblem) => [states.dpd, states.dzg, states.yth].includes(status)

/**
 * Lays out one batch per project and count. `number` starts again in each project and gives the
 * name, while `index` runs on through all of them and drives ids, dates and figures.
 */
function batchesFrom(world: World, piciType: 0 | 1, projects: Record<string, number>): Batch[] {
  return Object.entries(projects)
    .flatMap(([projectName, count]) => Array.from({ length: count }, (_, number) => ({ projectName, number })))
    .map(({ projectName, number }, index) => {
      // The type is part of the id, which keeps the two lists apart: PC1100 is the first handover,
      // PC0100 the first open day.
      const piciId = `PC${piciType}${100 + index}`
      // Five sizes in turn, among them a batch without problems and one with 60.
      const problems = Array.from({ length: [8, 0, 60, 5, 13][index % 5]! }, (_, place) =>
        problemOf(world, piciId, place, projectName),
      )
      // The second stays below the first for every index: 35 of 40 at index 0, 83 of 112 at index
      // 24.
      const [sumRoom, acutalNumber] = [40 + index * 3, 35 + index * 2]
      // Both are taken off `acutalNumber`, so the parts add up to it again: at index 0, 31 go
      // smoothly, 4 later and 0 refused, together 35.
      const [refused, later] = [index % 3, 4 + (index % 5)]
      const rate = acutalNumber / sumRoom
      // Each key of `states` becomes a field with the number of problems in that state, and these
      // add up to `totalProblem`. With eight problems every state occurs once, so `needHelp`,
      // which counts three of the states, is 3.
      return {
        piciId,
        piciName: `第${number + 1}批${piciType ? '交付' : '开放日'}`,
        piciType,
        projectSfid: `SF-${projectName}`,
        projectName,
        startDate: world.date(-9 * index - 12, 'yyyy.MM.dd'),
        endDate: world.date(-9 * index - 10, 'yyyy.MM.dd'),
        ...(piciType ? { deliveryRate: rate } : { visitingRate: rate }),
        sumRoom,
        acutalNumber,
        acceptHouse: acutalNumber - refused,
        shunliHouse: acutalNumber - refused - later,
        xjszchuliHouse: later,
        jjjsHouse: refused,
        needHelp: problems.filter(isOverdue).length,
        totalProblem: problems.length,
        ...Object.fromEntries(
          Object.entries(states).map(([field, state]) => [
            field,
            problems.filter(({ status }) => status === state).length,
          ]),
        ),
        problems,
      }
    })
}

/** With two photos, one, and none in turn. */
function problemOf(world: World, piciId: string, place: number, projectName: string): BatchProblem {
  // Findings repeat after five places and states after eight, so the same finding turns up in
  // different states. The state is shifted by one: place 0 is 派单中, and 现场整改 comes first at place
  // 7.
  const [description, position, posProduction] = findings[place % findings.length]!
  return {
    id: `${piciId}-${place + 1}`,
    description,
    status: Object.values(states)[(place + 1) % 8]!,
    urgency: place % 4 === 0 ? '紧急' : '一般',
    code: `WT${piciId.slice(2)}${String(place + 1).padStart(3, '0')}`,
    reportedTime: `${world.date(-10, 'yyyy-MM-dd')} ${String(9 + (place % 8)).padStart(2, '0')}:20:00`,
    relRoom: `${projectName}1栋${3 + (place % 20)}01`,
    position,
    posProduction,
    problemRemarks: place % 2 ? '' : '业主要求周末上门处理',
    pidc: [photoAddress('tiles'), photoAddress('leak')].slice(place % 3).join(','),
    contractor: '禾川建筑工程有限公司',
    engineer: '顾以宁',
  }
}
