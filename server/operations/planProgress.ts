// Plan progress: what is late in a stage, from its categories down to a step at a place. All of it is counted from the reports
// when it is asked for.

import type { PositionKind } from '../../src/contract/acceptance'
import type { PlanCategory, PlanDates, PlanNode, PlanReport, PlanTask } from '../../src/contract/schedule'
import { milestonesOf } from '../milestones'
import type { Operations } from '../operation'
import { positionsOf, type Position } from '../positions'
import { nodesOf, stageOfPlan, stepsBelow, stepsOf, type Step } from '../processNodes'
import { positionsFor, processTasksOf, type Report } from '../processTasks'
import type { World } from '../world'

export default {
  'newPlanNodeProgress/getOneNodeCompeletRate': ({ world, body }) => {
    const stageId = String(body.projectItemId)
    const [plan] = nodesOf(body.projectId, stageId)
    if (!plan) return { data: [] }
    const { planId, data } = plan
    const categories = data.map(({ nodeTypeId, nodeName }): PlanCategory => {
      const tasks = tasksOf(stepsBelow(stageId, nodeTypeId))
      const finishNum = tasks.filter(({ step, position }) => processTasksOf(world).doneOn(step, position.id)).length
      const counts = { finishNum, totalNum: tasks.length }
      return { planId, nodeTypeId, nodeName, nodeType: '2', ...counts, ...datesOf(world, tasks) }
    })
    return { data: [milestoneNode(world, stageId, planId), ...categories] }
  },

  /** The nodes below one. Steps can be asked for at one place. */
  'newPlanProgressTwoAndThree/getRelNodeByParentId': ({ world, body }) => {
    const { planId, parentId, subjectId } = body
    const stageId = stageOfPlan(planId)
    const categories = nodesOf(stageId.split('-')[0]!, stageId)[0]?.data ?? []
    const nodes = [...categories, ...categories.flatMap(({ children }) => children ?? [])]
    const below = nodes.find(({ nodeTypeId }) => nodeTypeId === parentId)?.children ?? []
    return {
      data: below.map(({ id, nodeTypeId, nodeName }): PlanNode => {
        const steps = stepsBelow(stageId, parentId).filter(step => `${step.nodeTypeId}-`.startsWith(`${nodeTypeId}-`))
        const tasks = tasksOf(steps).filter(({ position }) => !subjectId || position.id === subjectId)
        const kinds = new Set(steps.map(({ at }) => at))
        const acceptanceObject = kinds.size === 1 ? steps[0]!.at : null
        return { id, planId, nodeTypeId, nodeName, acceptanceObject, ...datesOf(world, tasks) }
      }),
    }
  },

  /** A step at each place of a building or, of what isn't part of one, of the stage. */
  'newPlanTask/findTaskByRelNodeTypeId': ({ world, body }) => {
    const { planId, relNodeTypeId, subjectType, lddkFlag, parentId } = body
    const step = stepsOf(stageOfPlan(planId).split('-')[0]!).get(relNodeTypeId)
    if (!step) return { data: [] }
    const kind: PositionKind = subjectType !== 'DX11' ? subjectType : lddkFlag === 'DK' ? 'DX09' : 'DX03'
    return {
      data: tasksOf([step])
        .filter(({ position }) => position.kind === kind && (!parentId || position.id.startsWith(`${parentId}-`)))
        .map((task): PlanTask => {
          const { id: subjectId, name: subjectName } = task.position
          return { subjectId, subjectName, planId, ...datesOf(world, [task]) }
        }),
    }
  },

  'newPlanTaskManyQuery/findNewTaskMany': ({ world, body }) => {
    const report = processTasksOf(world).reports.find(
      ({ step, position }) => step.id === body.relNodeTypeId && position.id === body.subjectId,
    )
    return { data: report ? submissionsOf(report) : [] }
  },
} satisfies Operations

/** A step at a place, and the day on which it is due, counted from today. */
interface Task {
  step: Step
  position: Position
  due: number
}

function milestoneNode(world: World, stageId: string, planId: string): PlanCategory {
  const buildings = [...positionsOf(stageId.split('-')[0]!).values()].filter(
    ({ kind, parentId }) => kind === 'DX03' && parentId === stageId,
  )
  const states = buildings.flatMap(({ id }) => milestonesOf(world).of(id)).map(({ state }) => state)
  return {
    ...{ planId, nodeTypeId: 'M', nodeName: '里程碑节点', nodeType: '1' },
    ...{ finishNum: states.filter(state => state === '5').length, totalNum: states.length },
    ...{ planEndDate: null, realEndDate: null, daysBetween: '' },
  }
}

/** Each report with the judgment that followed it. */
function submissionsOf({ entries }: Report): PlanReport[] {
  const submissions: PlanReport[] = []
  for (const { flag, time, state, totalRate } of entries) {
    if (flag === 1) submissions.push({ submit_time: time, total_rate: totalRate, is_eligibility: null })
    else
      Object.assign(submissions.at(-1)!, {
        total_rate: totalRate,
        is_eligibility: state === 2 || state === 6 ? '0' : '1',
      })
  }
  return submissions
}

// --- Dates ----------------------------------------------------------------------------------------------------------------

/** On which day steps begin, in turn, so that some are early, some late; each storey takes some days. */
const beginnings = [-30, -20, 5, -57]
const daysOfStorey = 3

function tasksOf(steps: Step[]): Task[] {
  return steps.flatMap(step => {
    const ofStage = [...stepsOf(step.stageId.split('-')[0]!).values()].filter(({ stageId }) => stageId === step.stageId)
    const begins = beginnings[ofStage.indexOf(step) % beginnings.length]!
    return positionsFor(step).map(position => ({ step, position, due: begins + daysOfStorey * numberOf(position) }))
  })
}

/** Of a storey, a pile and so on, counted from below; a room has that of its storey. */
function numberOf({ id, kind }: Position): number {
  const number = Number(/\d+$/.exec(id)?.[0])
  return kind === 'DX06' ? Math.floor(number / 100) : number
}

/** The last of several tasks says when they are due, and when they were done. Nobody plans large machines. */
function datesOf(world: World, tasks: Task[]): PlanDates {
  if (tasks.length === 0 || isMachine(tasks[0]!.step)) return { planEndDate: null, realEndDate: null, daysBetween: '' }
  const planEndDate = world.date(
    tasks.map(({ due }) => due).reduce((one, other) => Math.max(one, other)),
    'yyyy-MM-dd',
  )
  // What isn't done comes last.
  const done = tasks
    .map(({ step, position }) => processTasksOf(world).doneOn(step, position.id))
    .sort()
    .at(-1)
  const daysBetween = world.daysUntil(planEndDate) - (done ? world.daysUntil(done) : 0)
  return { planEndDate, realEndDate: done?.slice(0, 10) ?? null, daysBetween: String(daysBetween) }
}

function isMachine({ at }: Step): boolean {
  return Number(at.slice(2)) >= 12
}
