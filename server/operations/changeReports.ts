// The changes of projects in reports: before they are issued as changes, from then on by instruction.

import type { ProjectChangeCounts, ReportedChange, ReportedChangeDetail } from '../../src/contract/changeReports'
import { changesOf, type Change, type InstructionOrder } from '../changes'
import { Refusal, type Operations } from '../operation'
import { projectsFor } from '../projectPeople'
import type { World } from '../world'
import { changeRecord } from './changes'

/**
 * Reports the changes of projects as counts, as a filtered list and one by one. `rowsOf` brings
 * orders that still wait (steps 1 and 2) and issued instructions (steps 3 to 5) into the same
 * form, and both the counts and the list are built on it. The detail goes back to the store
 * instead and looks for the id among orders and instructions alike.
 */
export default {
  'rechangerecord/subtatol': ({ world, person, body }) => ({
    rechangeRecordList: projectsFor(world, person, body.lineCompanyId, 1)
      .filter(({ projectId }) => !body.projectId || projectId === body.projectId)
      .map(({ projectId, projectName }): ProjectChangeCounts => {
        // Read once per project and then counted six times. Steps 1 and 2 don't enter these
        // counts, which begin with step 3.
        const rows = rowsOf(world, projectId)
        const count = (type: number, status: number) =>
          rows.filter(({ serialType, processStatus }) => serialType === type && processStatus === status).length
        return {
          projectId,
          projectName,
          serialType1TzwAndK2: count(1, 3),
          serialType1Constructor: count(1, 4),
          serialType1Finish: count(1, 5),
          serialType0TzwAndK2: count(0, 3),
          serialType0Constructor: count(0, 4),
          serialType0Finish: count(0, 5),
        }
      }),
  }),

  /** -100 stands for all. */
  'rechangerecord/summary': ({ world, body }) => ({
    rechangeRecordList: rowsOf(world, body.projectId).filter(row =>
      (['serialType', 'processStatus'] as const).every(field => body[field] === -100 || row[field] === body[field]),
    ),
  }),

  'rechangerecord/detail': ({ world, body }) => {
    const { orders, instructions } = changesOf(world)
    const order = [...orders, ...instructions].find(({ id }) => id === body.serialId)
    if (!order) throw new Refusal('该变更单不存在或已删除')
    // An instruction refers to the change it came from, while an order is itself the change. The
    // descriptions below come from that change, but items and style from the record that was asked
    // for.
    const change = 'change' in order ? order.change : order
    const { contractName, changeStartTime, changeEndTime, changeDesc, qualityDesc } = changeRecord(world, change)
    // Items become fields named by letter: the first is `itemDescA`, the second `itemDescB`. The
    // letters suffice for five items.
    const items = order.items.map(({ reviseDetails }, index) => [`itemDesc${'ABCDE'[index]}`, reviseDetails])
    const data: ReportedChangeDetail = {
      changeStyle: order.changeStyle,
      rechangeRecordSerialId: order.id,
      contractName,
      contractNumber: `HT-${change.projectId}-01`,
      projectItemName: change.stage,
      rechangeType: `${['现场签证', '设计变更'][change.serialType]}-${change.changeReason}-${change.id.slice(-3)}`,
      qualityDesc,
      changeDesc,
      changeStartTime,
      changeEndTime,
      ...Object.fromEntries(items),
    }
    return { data }
  },
} satisfies Operations

/** The latest first; what was returned is no longer on its way. */
function rowsOf(world: World, projectId: string): ReportedChange[] {
  const { orders, instructions } = changesOf(world)
  // Among orders of status 0, a log of exactly two entries means step 1 and any other length step
  // 2.
  const waiting = orders
    .filter(({ status }) => status === 0)
    .map(order => rowOf(order, order, order.log.length === 2 ? 1 : 2))
  const issued = instructions.map(order => rowOf(order, order.change, stageOf(order)))
  // The rows don't carry their project, so the ids of its orders and instructions are collected
  // here to pick out the right rows afterwards.
  const ids = new Set([...orders, ...instructions].filter(order => order.projectId === projectId).map(({ id }) => id))
  return [...waiting, ...issued]
    .filter(({ serialId }) => ids.has(serialId))
    .sort((one, other) => other.createDate.localeCompare(one.createDate))
}

function stageOf({ code, endtime }: InstructionOrder): number {
  // The code is tested first, so 100 or more means step 5 even where an `endtime` is set. Below
  // that, `endtime` decides between 4 and 3.
  if (code >= 100) return 5
  return endtime ? 4 : 3
}

const disciplines = ['土建', '电气', '给排水']

/**
 * An instruction keeps its own id and style but takes the rest from its change, including the day
 * of the first log entry, so that log must not be empty. The discipline follows from the reason by
 * remainder: reason 4 leaves 1 and gives 电气.
 */
function rowOf({ id, changeStyle }: Change | InstructionOrder, change: Change, processStatus: number): ReportedChange {
  return {
    serialId: id,
    changeStyle,
    projectItemName: change.stage,
    serialType: change.serialType,
    type3: disciplines[Number(change.changeReason) % disciplines.length]!,
    createDate: change.log[0]!.done.slice(0, 10),
    processStatus,
  }
}
