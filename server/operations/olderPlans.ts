// The older plans of a stage, and their charts.

import type { ChartNode, OlderPlan, PlanGroup, PlanType } from '../../src/contract/olderPlans'
import { olderPlansOf, plans } from '../olderPlans'
import type { Call, Operation, Operations } from '../operation'

/**
 * The keys come out as text, and the main list has one plan for each of them.
 */
const types = Object.keys(plans) as PlanType[]

/** How the nodes of a plan stand at their places. */
const places: Operation = ({ world, body }: Call) => {
  const type = body.planType as PlanType
  const ids = String(body.nodeIds).split(',')
  // Nodes keep the order of the plan, not that of the request, and ids the plan doesn't know are
  // ignored. `planType` must be a key of `plans`, or this line throws.
  const nodes = plans[type].nodes.filter(({ id }) => ids.includes(id))
  return {
    planTypeList: nodes.map(node => {
      // A building takes precedence over the stage. The same places go out under every list name,
      // so one handler can serve all seven detail routes whatever the node's level. A chart is
      // added only when a building is given.
      const list = olderPlansOf(world).placesOf(node, body.buildId || body.proStageId)
      return {
        checkType: node.at,
        ...{
          nodeAreaList: list,
          nodeProStageList: list,
          nodeBuildWallList: list,
          nodePileList: list,
          nodeBuildList: list,
        },
        nodeBasementList: [{ nodeBasementList: list }],
        ...(body.buildId && olderPlansOf(world).chartOf(type, node, body.buildId)),
      } satisfies Partial<ChartNode> & object
    }),
  }
}

/**
 * Counts and places come from `olderPlansOf`, titles and nodes from `plans`. In
 * `buildProcessDetailByProStage` a node's `done` is in tenths: 4 gives a rate of 40, and only 0 is
 * marked as delayed.
 */
export default {
  'projectPlan/queryPlanMainList': ({ world, body }) => ({
    planList: types.map((planType): OlderPlan => {
      const { total, done } = olderPlansOf(world).countsOf(planType, body.proStageId)
      // The empty plan is tested first, because 0 done of 0 would otherwise pass as complete. 5 of
      // 5 gives '1' and 3 of 5 gives '0'.
      const statusId = total === 0 ? '-2' : done === total ? '1' : '0'
      return {
        ...{ planTitle: plans[planType].title, planType, statusId, statusName: done === total ? '已完成' : '未完成' },
        ...{ startDate: world.date(-120, 'yyyy-MM-dd'), endDate: world.date(150, 'yyyy-MM-dd') },
        ...{ totalCount: total, checkWellCount: done, checkNoWellCount: total - done },
      }
    }),
  }),

  'projectPlan/queryPlanList': ({ world, body }) => {
    // The plan decides which id counts, and the other is not used in its place. Without the right
    // one the answer is an empty list.
    const placeId = plans[body.planType as PlanType].byBuilding ? body.buildId : body.proStageId
    if (!placeId) return { planTypeList: [] }
    // There must be at least one item, since `maxDate` is read from the last, which is taken to
    // end latest.
    const items = olderPlansOf(world).itemsOf(body.planType, placeId)
    const planTypeList: PlanGroup[] = [
      { ifAutomatic: '0', maxDate: items.at(-1)!.endDate, planTypeList: items },
      { ifAutomatic: '1', planTypeList: olderPlansOf(world).nodesOf(body.planType, placeId) },
    ]
    return { planTypeList }
  },

  'projectPlan/roomProcessDetail': places,
  'projectPlan/floorProcessDetail': places,
  'projectPlan/buildProcessDetail': places,
  'projectPlan/basementProcessDetail': places,
  'projectPlan/pileProcessDetail': places,
  'projectPlan/proStageProcessDetail': places,
  'projectPlan/areaProcessDetail': places,

  'projectPlan/queryList': ({ world, body }) => ({ planList: [olderPlansOf(world).find(body.id)] }),
  'projectPlan/checkPlan': ({ world, body }) => olderPlansOf(world).complete(body),

  /** Only what is planned floor by floor has a chart. */
  'projectPlan/queryPlanTemplateList': ({ body }) => ({
    planTypeList: plans[body.planType as PlanType].nodes
      .filter(({ at }) => at === '0' || at === '1')
      .map(({ id, name }) => ({ nodeId: id, planTitle: name })),
  }),

  'projectPlan/buildProcessDetailByProStage': ({ body }) => ({
    planTypeList: plans[0].nodes
      .filter(({ id }) => String(body.nodeIds).includes(id))
      .map(({ id, done }) => ({ nodeId: id, completionRate: done * 10, ifDelay: done === 0 ? '1' : '0' })),
  }),
} satisfies Operations
