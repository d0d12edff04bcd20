// Progress of one project or, in the older charts, of a stage, by discipline, down to single rooms: all of it is counted from
// the accepted steps when it is asked for.

import { chartStepNames } from '../../src/contract/chartSteps'
import { decorationNodes, landscapeNodes, machineryNodes } from '../../src/contract/reports'
import { workRates } from '../../src/contract/workRates'
import { progressOf, stepsIn } from '../disciplines'
import type { Operations } from '../operation'
import { placesOf } from '../places'
import { positionsOf, type Position } from '../positions'
import { stepsFor, type Step } from '../processNodes'
import { positionsFor, processTasksOf } from '../processTasks'
import { projects } from '../projects'
import type { World } from '../world'
import { buildingsOf, floorsOf, isDone, partsOf, rateOf, saleOf } from './imageProgress'

/**
 * Finds the places below a project, stage or building, picks the steps that belong to a discipline
 * or a name, and turns their acceptance into percentages, counts or floor charts. `stepsNamed`
 * leads from the names in reports to steps, and `layersOf` gives the state of each floor to the
 * charts of structure and decoration. Whether a step is done is asked of `processTasksOf` or of
 * the helpers in `imageProgress`; nothing is stored here.
 */
export default {
  'report/homepage': ({ world, body }) =>
    ratesBelow(world, projects.find(({ projectName }) => projectName === body.projectName)?.projectId ?? ''),
  'process/totalimage': ({ world, body }) => ratesBelow(world, String(body.projectitemid)),

  /** A pile stands when one of its steps is accepted. */
  'reportn/basisreport': ({ world, body }) => {
    const piles = [...positionsOf(body.projectid).values()].filter(({ kind }) => kind === 'DX08')
    const steps = stepsIn(body.projectid, '基础').filter(({ at }) => at === 'DX08')
    // Counts piles and not steps, so a pile with three accepted steps counts once. As `tests` is a
    // part of `steps`, `textOver` can't exceed `stock`.
    const countOf = (some: Step[]) => piles.filter(pile => some.some(step => isAcceptedAt(world, step, pile))).length
    const tests = steps.filter(({ nodeName }) => nodeName === '桩身完整性检测')
    return {
      list: piles.length > 0 ? [{ pileCount: piles.length, stock: countOf(steps), textOver: countOf(tests) }] : [],
    }
  },

  'reportn/mainreport': ({ world, body }) => ({
    floorProcess: stagesOf(body.projectid).flatMap(stageId => stacksOf(world, stageId, lastSteps.structure)),
  }),
  'process/buildlayerimage': ({ world, body }) => {
    // Any type other than 1 shows the decoration.
    const lastStep = Number(body.type) === 1 ? lastSteps.structure : lastSteps.decoration
    return { floorProcess: stacksOf(world, String(body.projectitemid), lastStep) }
  },
  'reportn/buildlayerreport': ({ world, body }) => ({
    floorProcess: stagesOf(body.projectid)
      .flatMap(buildingsOf)
      .map(building => countsOf(building, layersOf(world, building, lastSteps.decoration))),
  }),

  'reportn/wallreport': ({ world, body }) => ({
    list: stagesOf(body.projectid)
      .flatMap(buildingsOf)
      .map(building => ({
        floorname: shortName(building),
        flask: rateIn(world, building, '外墙保温'),
        lacquer: rateIn(world, building, '外墙涂料'),
      })),
  }),

  'reportn/gardenreport': ({ world, body }) => ({ infoProcess: ratesOf(world, body.projectid, landscapeNodes) }),
  'reportn/machinereport': ({ world, body }) => ({ infoProcess: ratesOf(world, body.projectid, machineryNodes) }),

  'process/buildprocessimage': ({ world, body }) => {
    // `type` must be one that `workRates` has, because the result is taken apart without a check.
    const { nodes } = Object.values(workRates).find(({ type }) => type === Number(body.type))!
    return { infoProcess: ratesOf(world, String(body.projectitemid), nodes) }
  },

  'process/nodelayerimage': ({ world, body }) => {
    // Positions are looked up by project, whose id is the part of `floorId` before the first
    // hyphen.
    const building = positionsOf(String(body.floorId).split('-')[0]!).get(body.floorId)
    if (!building) return { floorList: [] }
    const floors = storeysOf(building)
    return {
      floorList: String(body.typeIds)
        .split(',')
        .filter(id => id in roomSteps)
        .map(id => {
          // Only the first step of this name counts. Without one, the floors and rooms are still
          // listed, with status 0.
          const [step] = stepsNamed(building.id, roomSteps[id]!)
          return {
            typeName: roomSteps[id],
            maxFloor: floors.length,
            layers: floors.map(({ places }) => ({
              rooms: places
                .filter(({ kind }) => kind === 'DX06')
                .map(room => ({ status: step ? statusOf(world, step, room) : 0 })),
            })),
          }
        }),
    }
  },
} satisfies Operations

// --- Steps ----------------------------------------------------------------------------------------------------------------

/** What the rooms of a building can show. */
const roomSteps = { ...decorationNodes, ...chartStepNames }

/** What the catalogue calls otherwise than the reports. Whatever it doesn't have stands at 0. */
const otherNames: Record<string, string> = {
  卫生间装修完成面闭水试验: '卫生间闭水试验',
  铺装路: '铺装完成',
  楼层管线预埋施工: '线管预埋',
}

/**
 * Translates the name first, so 铺装路 is searched as 铺装完成. Several steps can share a name; with no
 * match the result is empty, which `ratesOf` leaves out and `rateIn` turns into 0.
 */
function stepsNamed(placeId: string, name: string): Step[] {
  const known = otherNames[name] ?? name
  return stepsFor(placeId).filter(({ nodeName }) => nodeName === known)
}

/**
 * Serves projects and stages alike, as `progressOf` takes the id of either. `nodereach` is asked
 * for without a discipline.
 */
function ratesBelow(world: World, placeId: string) {
  return {
    nodereach: progressOf(world, placeId),
    basepile: progressOf(world, placeId, '基础'),
    mainprocess: progressOf(world, placeId, '主体'),
    decoration: progressOf(world, placeId, '装修'),
    outface: progressOf(world, placeId, '外立面'),
    garden: progressOf(world, placeId, '园建'),
    ele: progressOf(world, placeId, '机电'),
  }
}

/**
 * The keys of `nodes` become `nodetype`. A node without steps at this place is left out and not
 * reported as 0, so the list can be shorter than `nodes`.
 */
function ratesOf(world: World, placeId: string, nodes: Record<string, string>) {
  return Object.entries(nodes).flatMap(([nodetype, name]) => {
    const steps = stepsNamed(placeId, name)
    return steps.length > 0 ? [{ nodetype, count: rateOf(world, steps) }] : []
  })
}

/**
 * `doneOn` gives a time or undefined, and only its presence matters here.
 */
function isAcceptedAt(world: World, step: Step, { id }: Position): boolean {
  return processTasksOf(world).doneOn(step, id) !== undefined
}

/** 1 reported, 2 accepted by the supervisor, 3 by the owner, too; 0 not yet, or sent back. */
const roomStates: Record<number, number> = { 1: 1, 2: 2, 6: 3 }

/**
 * A state that the table lacks, such as 3, becomes 0.
 */
function statusOf(world: World, step: Step, room: Position): number {
  return roomStates[processTasksOf(world).taskOf(step, room.id).state] ?? 0
}

// --- Buildings ------------------------------------------------------------------------------------------------------------

const stagesOf = (projectId: string) => placesOf(projectId).stages.map(({ itemId }) => itemId)

/**
 * 1#楼 becomes 1#.
 */
const shortName = ({ name }: Position) => name.replace('#楼', '#')

/** The floors with rooms, without basement and roof. */
const storeysOf = (building: Position) => floorsOf(building).filter(({ places }) => places.length > 1)

/** With these a floor is done. */
const lastSteps = { structure: '砌筑完成', decoration: '瓷砖铺贴' }

/** The floors of a building, the lowest first. */
function layersOf(world: World, building: Position, lastStep: string): { layer: number; status: 0 | 1 }[] {
  // The steps are looked up once for the building and then checked floor by floor. Layer 1 is the
  // lowest storey with rooms, so a basement doesn't shift the numbers.
  const steps = stepsNamed(building.id, lastStep)
  return storeysOf(building).map(({ places }, index) => ({
    layer: index + 1,
    status: isDone(world, steps, places),
  }))
}

/** The buildings of a stage, floor by floor, with the floor from which on flats may be sold. */
function stacksOf(world: World, stageId: string, lastStep: string) {
  // `saleOf` gets the building's position in the stage, so the order of `buildingsOf` matters. The
  // number of floors it gets includes those that `layers` omits.
  return buildingsOf(stageId).map((building, index) => {
    const layers = layersOf(world, building, lastStep)
    return { ...countsOf(building, layers), layers, ...saleOf(world, floorsOf(building).length, index) }
  })
}

/**
 * `maxFloor` is the number of layers passed in, that is, of storeys with rooms, and not of all
 * floors.
 */
function countsOf(building: Position, layers: { status: 0 | 1 }[]) {
  return {
    floorId: building.id,
    floorName: shortName(building),
    maxFloor: layers.length,
    completeLayerCount: layers.filter(({ status }) => status === 1).length,
  }
}

/** In whole percent of the places of a building. */
function rateIn(world: World, building: Position, name: string): number {
  // Limits the places of a step to those of this building, so others don't enter its rate.
  const parts = new Set(partsOf(building).map(({ id }) => id))
  const done = stepsNamed(building.id, name).flatMap(step =>
    positionsFor(step)
      .filter(({ id }) => parts.has(id))
      .map(place => isAcceptedAt(world, step, place)),
  )
  // Rounded down, so that 100 means every place is done: 2 of 3 give 66. The lower bound of 1
  // avoids dividing by zero and yields 0 when there are no places.
  return Math.floor((done.filter(Boolean).length * 100) / Math.max(1, done.length))
}
