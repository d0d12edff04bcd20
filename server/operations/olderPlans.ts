// The older plans of a stage, their charts, and the figures beside them.

import type { ChartNode, OlderPlan, PlanGroup, PlanType } from '../../src/contract/olderPlans'
import { workRates } from '../../src/contract/workRates'
import { buildingsIn, olderPlansOf, plans } from '../olderPlans'
import type { Call, Operation, Operations } from '../operation'
import { positionsFor, processTasksOf } from '../processTasks'
import { stepsOf } from '../processNodes'

const types = Object.keys(plans) as PlanType[]

/** How the nodes of a plan stand at their places. */
const places: Operation = ({ world, body }: Call) => {
  const type = body.planType as PlanType
  const ids = String(body.nodeIds).split(',')
  const nodes = plans[type].nodes.filter(({ id }) => ids.includes(id))
  return {
    planTypeList: nodes.map(node => {
      const list = olderPlansOf(world).placesOf(node, body.buildId || body.proStageId)
      return {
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

export default {
  'projectPlan/queryPlanMainList': ({ world, body }) => ({
    planList: types.map((planType): OlderPlan => {
      const { total, done } = olderPlansOf(world).countsOf(planType, body.proStageId)
      const statusId = total === 0 ? '-2' : done === total ? '1' : '0'
      return {
        ...{ planTitle: plans[planType].title, planType, statusId, statusName: done === total ? '已完成' : '未完成' },
        ...{ startDate: world.date(-120, 'yyyy-MM-dd'), endDate: world.date(150, 'yyyy-MM-dd') },
        ...{ totalCount: total, checkWellCount: done, checkNoWellCount: total - done },
      }
    }),
  }),

  'projectPlan/queryPlanList': ({ world, body }) => {
    const placeId = plans[body.planType as PlanType].byBuilding ? body.buildId : body.proStageId
    if (!placeId) return { planTypeList: [] }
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

  /** Floors of each building on which the bricklayers are done. */
  'process/buildlayerimage': ({ world, body }) => {
    const stageId = String(body.projectitemid)
    const step = [...stepsOf(stageId.split('-')[0]!).values()].find(
      ({ stageId: stage, nodeName }) => stage === stageId && nodeName === '砌筑完成',
    )
    return {
      floorProcess: buildingsIn(stageId).map(({ id, name }) => {
        const floors = step ? positionsFor(step).filter(floor => floor.id.startsWith(`${id}-`)) : []
        const completeLayerCount = floors.filter(floor => processTasksOf(world).doneOn(step!, floor.id)).length
        return { floorId: id, floorName: name, completeLayerCount, maxFloor: floors.length }
      }),
    }
  },

  /** The last works haven't begun. */
  'process/buildprocessimage': ({ body }) => {
    const { works } = Object.values(workRates).find(({ type }) => type === Number(body.type))!
    return {
      infoProcess: works
        .slice(0, -2)
        .map(([, nodetype], index) => ({ nodetype, count: Math.max(0, 100 - index * 12.5) })),
    }
  },
} satisfies Operations
