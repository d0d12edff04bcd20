// Process acceptance: what can be reported where, reports and what became of them.

import type { CheckedItem, ProcessReport, ProcessReportStep, ProcessTask } from '../../src/contract/acceptance'
import { pageOf, type Fields, type Operations } from '../operation'
import { placesOf } from '../places'
import { positionsOf } from '../positions'
import { stepsOf } from '../processNodes'
import { processTasksOf, sampleSubject, type Report } from '../processTasks'
import { addSampleReports } from '../sampleReports'
import { todosOf } from '../todos'
import type { World } from '../world'

/**
 * Answers the app's questions about process acceptance: where a step can be reported, which
 * reports exist, what one report holds and how it developed. The state of tasks and reports lives
 * in the store behind `processTasksOf(world)`; the handlers filter and reshape what they find
 * there, and saving is handed to the same store. A report keeps its entries in order, and the last
 * one supplies the time in the list and the default detail, while the history walks through them
 * from the first. Seeding puts sample reports into that store.
 */
export const seed = (world: World) => addSampleReports(processTasksOf(world), world)

export default {
  /** A plan is made when a stage is published; for 松间里 nobody has made one yet. */
  'itemCreatePlanFlag/findItemCreatePlanFlag': ({ body }) => ({
    data: placesOf(body.projectId).stages.map(({ itemId, status }) => {
      const isCreatePlan = status === 1 && body.projectId !== 'P006' ? 1 : 0
      return { itemId, isCreatePlan }
    }),
  }),

  /** The positions of a step under a stage, building, unit or machine. `subjectCode` 1 asks for buildings, 2 for basements. */
  'newPlanTaskFind/newPlanTaskFind': ({ world, body }) => {
    const { projectId, relPlanNodeId, parentSubjectId, subjectCode } = body
    const step = stepsOf(projectId).get(relPlanNodeId)
    // `Number` lets the code arrive as 1 or as "1". Without a code the lookup finds nothing and
    // the step's own kind of position is used.
    const kind = { 1: 'DX03', 2: 'DX09' }[Number(subjectCode)] ?? step?.at
    // `parentId` has to equal the named place exactly, so this gives the direct children of a
    // place and not what lies deeper.
    const positions = [...positionsOf(projectId).values()].filter(
      position => position.kind === kind && position.parentId === parentSubjectId,
    )
    return {
      bean: positions.map(({ id, name }) => {
        const { stastId, state, totalRate } = processTasksOf(world).taskOf(step!, id)
        // A total of 0 goes out as null, just like a missing one.
        return { subjectId: id, taskId: stastId, name, state, rate: totalRate || null, subjectType: kind }
      }),
    }
  },

  /** The sample that a step starts with in a logistics project, until it has been reported. */
  'newPlanTaskFind/newSampleAcceptanTask': ({ world, body }) => {
    const step = stepsOf(body.projectId).get(body.relPlanNodeId)
    if (!step) return { bean: [] }
    const taskName = `${step.nodeName}样板`
    // A sample has no position in the project, so its subject is put together from `sampleSubject`
    // and the task name. `detailOf` recognises samples by this beginning, so the two must change
    // together.
    const { stastId, state } = processTasksOf(world).taskOf(step, `${sampleSubject}-${taskName}`)
    // State 0 is the only one in which the sample is offered; with any other state the list is
    // empty.
    return { bean: state === 0 ? [{ taskId: stastId, taskName }] : [] }
  },

  'newPlanTaskManySave/newPlanTaskManySave': ({ world, person, body }) => void processTasksOf(world).save(person, body),

  'newPlanTaskMany/getNewPlanTaskMany': ({ world, body }) => {
    // `filter` makes a new array, so sorting it leaves the order of the stored reports alone. The
    // times are compared as text, which puts the newest first as long as their text order is also
    // their time order.
    const found = processTasksOf(world)
      .reports.filter(report => isWanted(report, body))
      .sort((one, other) => timeOf(other).localeCompare(timeOf(one)))
    // Paging comes after filtering and sorting, so that page 2 with a size of 10 means rows 11 to
    // 20 of the sorted result.
    return { bean: { taskManys: pageOf(found, body).map(taskRow) } }
  },

  /** `manyDetailType` asks for an earlier entry. */
  'newRelPlanNodeManyDetail/getNewRelPlanNodeManyDetail': ({ world, person, body }) => {
    // The report is looked up first because the to-do is addressed by the `manyId` of the report
    // found, not by a field of the request.
    const report = processTasksOf(world).find(body)
    todosOf(world).read(person, body.messageId, report.manyId)
    return { bean: detailOf(world, report, body.manyDetailType) }
  },

  'newRelPlanNodeManyHistory/getNewRelPlanNodeManyHistory': ({ world, body }) => ({
    bean: { newPlanTaskMany: historyOf(world, processTasksOf(world).find(body)) },
  }),
} satisfies Operations

// --- The task list -------------------------------------------------------------------------------------------------------

const machinery = ['DX12', 'DX13', 'DX14', 'DX15', 'DX16']

function isWanted(report: Report, filter: Fields): boolean {
  const { step, projectId, state } = report
  const { firstNodeId } = filter
  // The second condition compares two booleans: LX008 asks for machinery positions, and every
  // other value for the rest. A state of 0 is a real filter, which is why the empty values are
  // listed instead of testing for falsy. The added hyphens make node ids match by whole parts:
  // "1-2" matches "1-2" and "1-2-5" but not "1-20".
  return (
    projectId === filter.projectId &&
    machinery.includes(step.at) === (filter.isTemplate === 'LX008') &&
    ([null, undefined, ''].includes(filter.state) || state === Number(filter.state)) &&
    (!firstNodeId || `${step.nodeTypeId}-`.startsWith(`${firstNodeId}-`)) &&
    liesAt(report, filter)
  )
}

/** `isSelectAll` 1 means all positions of a kind, under a place if one is named; 0 one place with all that is in it. */
function liesAt({ step, position }: Report, { parentSubjectId, parentSubjectType, isSelectAll }: Fields): boolean {
  // The hyphens keep a place from matching a neighbour whose id merely starts with the same
  // characters. The stage is compared separately because a sample's position id begins with
  // `sampleSubject` and so doesn't lead back to its stage.
  if (parentSubjectId) return `${position.id}-`.startsWith(`${parentSubjectId}-`) || step.stageId === parentSubjectId
  // Where no place is named, a missing, empty or zero `isSelectAll` lets every report through, and
  // 1 keeps those whose step belongs to the kind asked for.
  return Number(isSelectAll || 0) === 0 || step.at === parentSubjectType
}

function taskRow(report: Report): ProcessTask {
  const { projectId, manyId, stastId, state, totalRate, step, position, reception } = report
  return {
    projectId,
    manyId,
    stastId,
    state: String(state),
    rate: totalRate,
    updateTime: timeOf(report),
    thirdNodeName: step.nodeName,
    firstNodeName: step.procedure.split('>')[0]!,
    address: position.address,
    receptionAccount: reception,
  }
}

/**
 * Needs at least one entry in the report; an empty list would throw here, and with it the sorting
 * of the whole task list.
 */
function timeOf({ entries }: Report): string {
  return entries.at(-1)!.time
}

// --- One report ----------------------------------------------------------------------------------------------------------

function detailOf(world: World, report: Report, number?: string): ProcessReport {
  // `rate` and `reception` belong to the report as a whole and stay the same whichever entry is
  // asked for, while state, total and pictures are taken from the chosen entry.
  const { step, position, manyId, stastId, rate, reception } = report
  // Entries are numbered from 1, as `historyOf` hands them out: "2" reads index 1. A missing
  // number becomes NaN, finds nothing and so falls back to the latest entry, as does a number out
  // of range.
  const entry = report.entries[Number(number) - 1] ?? report.entries.at(-1)!
  const items = itemsOf(report, entry)
  return {
    manyId,
    stastId,
    subjectId: position.id.startsWith(sampleSubject) ? sampleSubject : position.id,
    planId: step.planId,
    nodeTypeId: step.nodeTypeId,
    relPlanNodeId: step.id,
    newPlanTaskMany: {
      state: String(entry.state),
      totalRate: entry.totalRate,
      rate,
      reception: world.findPerson(reception)?.userName ?? '',
      receptionAccount: reception,
      planId: step.planId,
    },
    projectItem: positionsOf(report.projectId).get(step.stageId)!.address,
    procedure: step.procedure,
    address: position.address,
    cruxProcess: step.key ? '1' : '0',
    mustCheck: step.spotCheck ? '1' : '0',
    mainControlItem: items.filter(({ isMainControl }) => isMainControl === 1),
    commonItem: items.filter(({ isMainControl }) => isMainControl !== 1),
    fileUrls: entry.fileUrls.map((fileUrl, index) => ({ fileUrl, fileId: `${manyId}-${index + 1}` })),
    cruxFileUrls: entry.cruxFileUrls,
  }
}

function itemsOf({ step }: Report, { nodeItemlist }: Report['entries'][number]): CheckedItem[] {
  // Goes through the items of the step, not the results of the entry, so an item without a result
  // still appears, with empty texts. `??` keeps a result of 0 as "0", which is how a failed item
  // is told from an unchecked one.
  return step.items.map(item => {
    const result = nodeItemlist.find(({ nodeItemId }) => nodeItemId === item.nodeItemId)
    return { ...item, isQualified: String(result?.isQualified ?? ''), rangeValue: result?.rangeValue ?? '' }
  })
}

function historyOf(world: World, report: Report): ProcessReportStep[] {
  return report.entries.map((entry, index) => {
    const failed = itemsOf(report, entry).filter(({ isQualified }) => isQualified === '0')
    // The order [1, 0] must match the two names on the left: main control items first, then common
    // ones.
    const [unqualifiedMainControlItem, unqualifiedCommonItem] = [1, 0].map(kind =>
      failed.filter(({ isMainControl }) => isMainControl === kind).map(({ itemName }) => ({ itemName })),
    ) as [{ itemName: string }[], { itemName: string }[]]
    return {
      projectId: report.projectId,
      manyId: report.manyId,
      stastId: report.stastId,
      manyDetailType: String(index + 1),
      flag: String(entry.flag),
      submitTime: entry.time,
      submitUser: world.findPerson(entry.account)?.userName ?? '',
      rate: entry.totalRate,
      isMainControlItemQualified: unqualifiedMainControlItem.length === 0,
      unqualifiedMainControlItem,
      isCommonItemQualified: unqualifiedCommonItem.length === 0,
      unqualifiedCommonItem,
    }
  })
}
