// Image progress: how far the works of a stage are, from the whole down to a room. All of it is counted from the reports
// when it is asked for.

import type { ProcessNode } from '../../src/contract/acceptance'
import type { Fields, Operations } from '../operation'
import { placesOf } from '../places'
import { positionsOf, type Position } from '../positions'
import { nodesOf, stageOfPlan, stepsBelow, type Step } from '../processNodes'
import { positionsFor, processTasksOf } from '../processTasks'
import { projectsFor } from '../projectPeople'
import type { World } from '../world'

export default {
  /** The projects of a company with their stages: all, or those of the person who asks. */
  'newFigureReports/listItemidsBycompanyIdAndAccount': ({ world, person, body }) => ({
    list: projectsFor(world, person, body.companyId, body.status).map(({ projectId, projectName }) => ({
      projectId,
      projectName,
      projectItemList: placesOf(projectId).stages.map(({ itemId, itemName }) => ({ itemId, itemName })),
    })),
  }),

  /** Machines have no second level. */
  'newFigureReports/listNodeComplateByItem': ({ world, body }) => ({
    list: (body.projectItemIds as string[]).flatMap(projectItemId =>
      nodesOf(projectItemId.split('-')[0]!, projectItemId).map(({ planId, data }) => ({
        projectItemId,
        lists: data.map(({ nodeTypeId, nodeName }) => ({
          nodeTypeId,
          nodeName,
          planId,
          isJump: nodeName === machines ? '0' : '1',
          completionrate: rateOf(world, stepsOfNode({ projectItemId, nodeTypeId })),
        })),
      })),
    ),
  }),

  'newFigureReports/loadProjectFigureReportsByItem': ({ world, body }) => ({
    data: { planId: worksOf(body.projectItemId).planId },
    list: worksOf(body.projectItemId).nodes.map(({ nodeTypeId, nodeName }) => ({
      nodeTypeId,
      nodeName,
      completionrate: rateOf(world, stepsOfNode({ ...body, nodeTypeId })),
    })),
  }),

  'newFigureReports/listTwoLevelFigureNodeComplete': ({ world, body }) => ({
    list: nodesBelow(body).map(({ nodeTypeId, nodeName }) => {
      const steps = stepsOfNode({ planId: body.planId, nodeTypeId })
      return {
        planId: body.planId,
        nodeTypeId,
        nodeName,
        acceptanceObject: [...new Set(steps.map(({ at }) => at))],
        twoLevelNodeCompletion: rateOf(world, steps),
        isSkip: steps.some(({ at }) => at in cellsAt) ? '1' : '0',
      }
    }),
  }),

  /** A list for each building: its floors, the lowest first, or a single record where no step is accepted floor by floor. */
  'newFigureReports/levelNodesSkipLevelThreeByMainPart': ({ world, body }) => {
    const steps = stepsOfNode(body)
    const byFloor = steps.filter(({ at }) => at === 'DX05' || at === 'DX06')
    return {
      list: buildingsOf(body.projectItemId).map((building, index) => {
        const floors = floorsOf(building)
        const record = {
          projectItemId: body.projectItemId,
          projectItemFoorId: building.id,
          floorName: building.name,
          ...saleOf(world, floors.length, index),
        }
        if (byFloor.length > 0)
          return floors
            .filter(({ places }) => tasksAt(byFloor, places).length > 0)
            .map(({ layerName, places }) => ({ ...record, layerName, layerState: isDone(world, byFloor, places) }))
        return [{ ...record, maxLayer: floors.length, floorState: isDone(world, steps, partsOf(building)) }]
      }),
    }
  },

  'newFigureReports/listBuildingToThreeFormProcedure': ({ world, body }) => ({ list: processesOf(world, body) }),
  'newFigureReports/listThreeNodeFigureDetail': ({ world, body }) => ({ list: processesOf(world, body) }),

  'newFigureReports/loadWLProjectFigureReportsByItem': ({ world, body }) => ({
    data: { planId: worksOf(body.projectItemId).planId },
    list: worksOf(body.projectItemId).nodes.map(({ nodeTypeId, nodeName }) => ({
      nodeTypeId,
      nodeName,
      zyType: { 土建: 'CKLX', 装修: 'PTLX' }[nodeName] ?? '',
      completionrate: average(subjectsOf(world, { ...body, nodeTypeId }).map(({ rate }) => rate)),
    })),
  }),

  'newFigureReports/listWLAcceptanFigureNodeComplete': ({ world, body }) => ({
    data: { planId: body.planId, nodeTypeId: body.nodeTypeId },
    list: subjectsOf(world, body).map(({ name, rate }) => ({ acceptanceName: name, completionrate: rate })),
  }),

  'newFigureReports/listWLThreeLevelFigureNodeComplete': ({ world, body }) => ({
    data: { planId: body.planId },
    list: subjectsOf(world, body).map(({ name, type, steps }) => ({
      acceptanceName: name,
      acceptanceObject: type,
      nodeList: steps.map(({ step, rate }, index) => ({
        nodeName: step.nodeName,
        completionRate: rate,
        type: `TU${String((firstPicture[type] ?? 0) + index).padStart(3, '0')}`,
      })),
    })),
  }),
} satisfies Operations

// --- Works and places -----------------------------------------------------------------------------------------------------

const machines = '大型机械'

function worksOf(stageId: string): { planId: string; nodes: ProcessNode[] } {
  const [plan] = nodesOf(stageId.split('-')[0]!, stageId)
  return { planId: plan?.planId ?? '', nodes: plan?.data.filter(({ nodeName }) => nodeName !== machines) ?? [] }
}

function stageOf({ projectItemId, planId }: Fields): string {
  return projectItemId ?? stageOfPlan(planId)
}

function nodesBelow(fields: Fields): ProcessNode[] {
  return worksOf(stageOf(fields)).nodes.find(({ nodeTypeId }) => nodeTypeId === fields.nodeTypeId)?.children ?? []
}

function stepsOfNode(fields: Fields): Step[] {
  return stepsBelow(stageOf(fields), fields.nodeTypeId)
}

function placesIn(stageId: string): Position[] {
  return [...positionsOf(stageId.split('-')[0]!).values()].filter(({ id }) => id.startsWith(`${stageId}-`))
}

export function buildingsOf(stageId: string): Position[] {
  return placesIn(stageId).filter(({ kind }) => kind === 'DX03')
}

/** A building and what it consists of. */
export function partsOf(building: Position): Position[] {
  return [building, ...placesIn(building.id)]
}

/** The floors of a building, the lowest first, each with its rooms. */
export function floorsOf(building: Position): { layerName: string; places: Position[] }[] {
  const parts = partsOf(building)
  const rooms = parts.filter(({ kind }) => kind === 'DX06')
  return parts
    .filter(({ kind }) => kind === 'DX05')
    .map(floor => ({
      layerName: floor.name,
      places: [floor, ...rooms.filter(({ name }) => `${name.slice(0, -2)}层` === floor.name)],
    }))
}

/** From which floor on, and when, the flats may be sold. The second building has no date yet, low ones have neither. */
export function saleOf(world: World, floors: number, index: number) {
  if (floors < 8) return { lineFloor: null, timeFloor: null }
  return { lineFloor: Math.ceil(floors / 2), timeFloor: index === 1 ? null : world.date(60 + 30 * index, 'yyyy-MM-dd') }
}

// --- Counting -------------------------------------------------------------------------------------------------------------

function tasksAt(steps: Step[], places: Position[]): [Step, Position][] {
  return steps.flatMap(step =>
    places
      .filter(({ kind }) => kind === step.at || (step.at === 'DX11' && kind === 'DX03'))
      .map((place): [Step, Position] => [step, place]),
  )
}

function isAccepted(world: World, step: Step, { id }: Position): boolean {
  return processTasksOf(world).doneOn(step, id) !== undefined
}

/** 1 where all steps are accepted at all of these places. */
export function isDone(world: World, steps: Step[], places: Position[]): 0 | 1 {
  const tasks = tasksAt(steps, places)
  return tasks.length > 0 && tasks.every(([step, place]) => isAccepted(world, step, place)) ? 1 : 0
}

/** In whole percent; 100 is only everything. */
export function rateOf(world: World, steps: Step[]): number {
  const tasks = steps.flatMap(step => positionsFor(step).map(place => isAccepted(world, step, place)))
  return Math.floor((tasks.filter(Boolean).length * 100) / Math.max(1, tasks.length))
}

// --- The cells of the last level ------------------------------------------------------------------------------------------

/** By the state of a report; without one a step is 0, too. */
const cellStates: Record<number, number> = { 1: 1, 2: 2, 6: 4, 7: 0, 8: 3 }

type Cell = { state: number; place: Position }

/** How the places of each kind are listed: floors from the top down, basements the other way round. */
const cellsAt: Record<string, (cells: Cell[], building?: Position) => object[]> = {
  DX03: cells => cells.map(({ state }) => ({ state })),
  DX05: cells => cells.map(({ state, place }) => ({ state, layerName: place.name })).reverse(),
  DX06: (cells, building) =>
    floorsOf(building!)
      .map(({ places }) => ({
        roomlists: cells
          .filter(({ place }) => places.includes(place))
          .map(({ state, place }) => ({ state, roomNumber: `${place.parentId.split('-U')[1]}-${place.name}` })),
      }))
      .filter(({ roomlists }) => roomlists.length > 0)
      .reverse(),
  DX07: areaCells,
  DX09: areaCells,
  DX10: areaCells,
  DX11: cells => [
    {
      bulidingList: cells.filter(({ place }) => place.kind === 'DX03').map(({ state }) => ({ state })),
      baseinfoList: areaCells(cells.filter(({ place }) => place.kind === 'DX09')),
    },
  ],
}

function areaCells(cells: Cell[]) {
  return cells.map(({ state, place }) => ({ state, areaName: place.name }))
}

/** The steps of a second-level node, in one building or, of what lies around them, in the whole stage. */
function processesOf(world: World, body: Fields) {
  const building = positionsOf(stageOf(body).split('-')[0]!).get(body.projectItemFoorId)
  return stepsOfNode(body).map(step => {
    const cells = positionsFor(step)
      .filter(({ kind, id }) => !building || ['DX09', 'DX10'].includes(kind) || `${id}-`.startsWith(`${building.id}-`))
      .map(place => ({ place, state: cellStates[processTasksOf(world).taskOf(step, place.id).state] ?? 0 }))
    return {
      acceptanceObject: step.at,
      nodeName: step.nodeName,
      lists: cellsAt[step.at]?.(cells, building) ?? cells.map(({ state }) => ({ state })),
    }
  })
}

// --- Logistics projects ---------------------------------------------------------------------------------------------------

/** Number of the first picture of each kind of building; its last steps have none of their own. */
const firstPicture: Record<string, number> = { WL10: 1, WL20: 13, WL30: 43 }

/** The buildings of a stage, for its outdoor works the areas, each with the steps of a first-level node. */
function subjectsOf(world: World, body: Fields) {
  const places = placesOf(body.projectId)
  const steps = stepsOfNode(body).filter(({ at }) => at !== 'DX02')
  const isOutdoors = steps.some(({ at }) => at === 'DX10')
  const subjects = isOutdoors
    ? places.areas.map(({ areaname, type }) => ({ name: areaname, type: type! }))
    : places.stages
        .flatMap(({ floorData }) => floorData)
        .map(({ floorName: name, floorType: type }) => ({ name, type }))
  return subjects.map(({ name, type }) => {
    const rated = steps.map(step => ({ step, rate: rateAt(world, step, name) }))
    return { name, type, steps: rated, rate: average(rated.map(({ rate }) => rate)) }
  })
}

/** There a report only has a name: it counts where that names the place. */
function rateAt(world: World, step: Step, place: string): number {
  const reports = processTasksOf(world).reports.filter(
    report => report.step === step && report.position.name.includes(place),
  )
  return Math.max(0, ...reports.map(({ totalRate }) => totalRate))
}

function average(rates: number[]): number {
  return Math.floor(rates.reduce((sum, rate) => sum + rate, 0) / Math.max(1, rates.length))
}
