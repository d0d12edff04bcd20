// The places of the sample projects: stages, buildings, units, storeys and rooms, and what lies around the buildings.

import { publicAreaNames } from '../src/contract/places'
import { plainDrawings, zonedDrawings } from './drawings'

/**
 * Turns short plans of sample projects into full lists of places with ids, names, order and
 * drawings. A call of placesOf looks up the project's plans, has stageOf build each stage, and
 * joins the stages' lists kind by kind. The result is kept per project in `made`, so later calls
 * get the same object. Ids are built from the project's id and the positions in the plan, and
 * children's ids begin with their parents', which lets lists refer to each other without a lookup.
 */
interface BuildingPlan {
  name: string
  /** A logistics project has kinds of its own. */
  type?: string
  /**
   * A building with an empty list gets no rooms but still has its storeys and facades.
   */
  units: string[]
  storeys: number
  /**
   * Counts for one unit: two units with one storey and 6 rooms make 12 rooms.
   */
  roomsOnStorey: number
  /** Where the rooms aren't called by their storeys. */
  roomNames?: string[]
}

interface StagePlan {
  name: string
  /** 1 published; only those reach the app. */
  status: number
  /**
   * May be empty; the stage then still has its site plan and whatever piles, basements, areas or
   * machines it plans.
   */
  buildings: BuildingPlan[]
  piles?: number
  /**
   * Matched to piles by index, and a pile without an entry is called Z and its number. Names may
   * repeat, because ids don't use them.
   */
  pileNames?: string[]
  basements?: string[]
  areas?: [name: string, type?: string][]
  machines?: [name: string, type: 'DX12' | 'DX14' | 'DX16'][]
}

/**
 * With the defaults this makes 2 units of 11 storeys with 3 rooms each, 66 rooms in all.
 */
const tower = (name: string, units = ['一单元', '二单元'], storeys = 11): BuildingPlan => ({
  name,
  units,
  storeys,
  roomsOnStorey: 3,
})
const garden: StagePlan['areas'] = [['中心景观'], ['儿童乐园'], ['北侧绿化带'], ['入口广场']]
const machines: StagePlan['machines'] = [
  ['1# 塔吊', 'DX12'],
  ['2# 塔吊', 'DX12'],
  ['1# 施工电梯', 'DX14'],
  ['1# 吊篮', 'DX16'],
]

/**
 * Names for rooms 1 to 3 on a storey of a public area; from the fourth on they are called 通道 and
 * their number.
 */
const publicRooms = ['电梯厅', '走道', '楼梯间']

/**
 * Stages, buildings and units get their ids from their order here. Putting a stage before another
 * of the same project renames everything in the later one, so additions belong at the end.
 */
const plans: Record<string, StagePlan[]> = {
  P001: [
    {
      name: '一期',
      status: 1,
      buildings: [tower('1#楼', ['一单元', '二单元', '公共区域']), tower('2#楼'), tower('3#楼', ['一单元'], 18)],
      piles: 24,
      basements: ['地下车库 A 区', '地下车库 B 区', '设备用房'],
      areas: garden,
      machines,
    },
    {
      name: '二期',
      status: 1,
      buildings: [tower('5#楼'), tower('6#楼'), { ...tower('商业街', ['商铺', '公共区域'], 2), roomsOnStorey: 12 }],
      piles: 12,
      basements: ['地下车库 C 区'],
      areas: [['滨水步道'], ['健身广场']],
      machines: machines.slice(0, 1),
    },
    { name: '三期', status: -1, buildings: [tower('7#楼')] },
  ],
  P002: [
    {
      name: '一期',
      status: 1,
      buildings: [
        { name: 'A1 单层库', type: 'WL10', units: ['北库区', '南库区'], storeys: 1, roomsOnStorey: 6 },
        { name: 'A2 双层库', type: 'WL20', units: ['一层库区', '二层库区'], storeys: 2, roomsOnStorey: 4 },
        { name: '倒班宿舍', type: 'WL30', units: ['一单元'], storeys: 5, roomsOnStorey: 8 },
      ],
      piles: 8,
      areas: [
        ['东侧坡道', 'WL50'],
        ['二层卸货区', 'WL50'],
        ['环场道路', 'WL60'],
        ['西区道路', 'WL60'],
        ['1# 垃圾房', 'WL70'],
        ['北门卫室', 'WL80'],
        ['南门卫室', 'WL80'],
        ['物业办公室', 'WL90'],
      ],
      machines: machines.slice(0, 1),
    },
  ],
  P003: [
    {
      name: '第一期',
      status: 1,
      buildings: [tower('A座', ['高层', 'PublicArea'], 20), tower('B座', ['高层'], 20)],
      basements: ['停车场'],
      areas: [['平台花园']],
    },
  ],
  P004: [{ name: '一期', status: 0, buildings: [tower('1#楼')] }],
  // 30,000 rooms.
  P005: ['一期', '二期'].map((name, stage) => ({
    name,
    status: 1,
    buildings: Array.from({ length: 25 }, (_, index) => ({
      ...tower(`${stage * 25 + index + 1}#楼`, ['一单元', '二单元'], 50),
      roomsOnStorey: 6,
    })),
    piles: 600,
    basements: ['地下车库'],
    areas: garden,
    machines,
  })),
  P006: [
    { name: '一期', status: 1, buildings: [tower('商业裙楼', ['商铺', '公共区域'], 4), tower('塔楼', ['办公层'], 16)] },
    // Names that are easily mixed up, a building without units, and a stage without buildings.
    {
      name: '二期',
      status: 1,
      buildings: [
        { name: 'A&B 展厅', units: ['东馆'], storeys: 1, roomsOnStorey: 4, roomNames: ['10', '2', '1A', 'A&B'] },
        tower('设备楼', [], 1),
      ],
      piles: 4,
      pileNames: ['Z1', 'Z2', 'Z2', 'Z_3'],
    },
    { name: '三期', status: 1, buildings: [], piles: 3 },
  ],
}

export type Places = ReturnType<typeof makePlaces>

const made = new Map<string, Places>()

/** Everything that has a place in a project, as the reference data name it. */
export function placesOf(projectId: string): Places {
  // Callers share the kept object, so a change that one makes to it is seen by the others. An
  // unknown project gets empty lists apart from `drawings`, and these are kept as well.
  const places = made.get(projectId) ?? makePlaces(projectId)
  made.set(projectId, places)
  return places
}

function makePlaces(projectId: string) {
  // The number counts all planned stages, whatever their status: the third stage of P001 is
  // P001-03 though its status is -1.
  const stages = (plans[projectId] ?? []).map((plan, index) => stageOf(`${projectId}-${twoDigits(index + 1)}`, plan))
  // Joins one kind of place over all stages, in their order. The casts are there because the lists
  // differ in type and the compiler can't follow which one `kind` picks.
  const together = <K extends keyof ReturnType<typeof stageOf>>(kind: K) =>
    stages.flatMap(stage => stage[kind] as unknown[]) as ReturnType<typeof stageOf>[K]
  return {
    stages: stages.map(({ stage }) => stage),
    rooms: together('rooms'),
    storeys: together('storeys'),
    facades: together('facades'),
    piles: together('piles'),
    basements: together('basements'),
    areas: together('areas'),
    sitePlans: together('sitePlans'),
    machines: together('machines'),
    drawings: Object.values(plainDrawings).map(({ md5, picUrl }) => ({ md5, picUrl })),
    zonedDrawings: stages.flatMap(({ stage }) => zonedDrawings(stage.itemId)),
  }
}

function stageOf(itemId: string, plan: StagePlan) {
  const buildings = plan.buildings.map((building, index) => ({
    ...building,
    floorId: `${itemId}-F${twoDigits(index + 1)}`,
    sort: index + 1,
  }))
  // Each unit keeps its building, from which the rooms below take storeys, rooms per storey and
  // names.
  const units = buildings.flatMap(building =>
    building.units.map((unitName, index) => ({
      building,
      unitId: `${building.floorId}-U${index + 1}`,
      unitName,
      sort: index + 1,
    })),
  )
  // The M in the id keeps machines apart from buildings, whose ids have an F, as both can be the
  // parent of storeys.
  const machines = (plan.machines ?? []).map(([floorName, floorType], index) => ({
    floorId: `${itemId}-M${index + 1}`,
    floorName,
    floorType,
    floorSort: index + 1,
    itemId,
  }))
  const { basement, pile, garden, site } = plainDrawings
  // Adds what piles, basements and areas have in common. Their sort begins at 1, while storeys and
  // facades begin at 0.
  const drawn = (drawing: Pick<typeof basement, 'md5' | 'picUrl'>, sort: number) => ({
    projectitem: itemId,
    sort,
    attrfileaddress: drawing.picUrl,
    md5: drawing.md5,
  })
  return {
    stage: {
      itemId,
      itemName: plan.name,
      status: plan.status,
      floorData: buildings.map(({ floorId, name, sort, type = 'DX03' }) => ({
        floorId,
        floorName: name,
        sort,
        floorType: type,
        unitData: units
          .filter(({ building }) => building.floorId === floorId)
          .map(({ unitId, unitName, sort }) => ({ unitId, unitName, sort })),
      })),
    },
    rooms: units.flatMap(({ unitId, unitName, building }) =>
      Array.from({ length: building.storeys * building.roomsOnStorey }, (_, index) => {
        // One index runs through all rooms of a unit, storey by storey. With 3 rooms on a storey,
        // index 7 is storey 3, room 2: usually called 302, or 3层走道 in a public area.
        const storey = Math.floor(index / building.roomsOnStorey) + 1
        const number = (index % building.roomsOnStorey) + 1
        const usualName = publicAreaNames.includes(unitName)
          ? `${storey}层${publicRooms[number - 1] ?? `通道${number}`}`
          : `${storey}${twoDigits(number)}`
        // The index runs over the whole unit, not one storey, and starts again in the next unit.
        const roomName = building.roomNames?.[index] ?? usualName
        // Uses the numbers even where a room has a name of its own, so names like "A&B" never get
        // into an id.
        const roomId = `${unitId}-${storey}${twoDigits(number)}`
        return { roomId, roomName, unitId, ...drawingOfRoom(itemId, number) }
      }),
    ),
    storeys: [
      // Their order isn't that of their names: the roof comes last, and the second storey before the tenth.
      ...buildings.map(({ floorId, storeys }) => [floorId, '地下一层', ...numbered(storeys, '层'), '屋面']),
      // The sections that a tower crane grows by, and the rails of a hoist.
      ...machines.map(({ floorId, floorType }) => [floorId, ...numbered(partsOfMachines[floorType], '节')]),
    ].flatMap(([above, ...names]) =>
      names.map((layername, sort) => ({
        layerid: `${above}-L${twoDigits(sort)}`,
        projectitem: itemId,
        projectitemfloorid: above!,
        layername,
        sort,
      })),
    ),
    facades: buildings.flatMap(({ floorId }) =>
      ['南立面', '北立面', '东立面', '西立面'].map((facename, sort) => ({
        faceid: `${floorId}-W${sort + 1}`,
        projectitem: itemId,
        floorid: floorId,
        facename,
        sort,
      })),
    ),
    piles: Array.from({ length: plan.piles ?? 0 }, (_, index) => ({
      pileid: `${itemId}-Z${index + 1}`,
      pilename: plan.pileNames?.[index] ?? `Z${index + 1}`,
      // The last one isn't drawn yet.
      ...drawn(index + 1 === plan.piles ? { md5: '', picUrl: '' } : pile, index + 1),
    })),
    basements: (plan.basements ?? []).map((areaname, index) => ({
      baseinfoid: `${itemId}-D${index + 1}`,
      layerid: '地下一层',
      areaname,
      ...drawn(basement, index + 1),
    })),
    areas: (plan.areas ?? []).map(([areaname, type], index) => ({
      seaareaid: `${itemId}-Y${index + 1}`,
      areaname,
      type,
      ...drawn(garden, index + 1),
    })),
    sitePlans: [
      {
        id: `${itemId}-T1`,
        attrFileAddress: site.picUrl,
        deleteFlag: '0',
        imgName: site.file,
        md5: site.md5,
        photoName: `${plan.name}总平面图`,
        proid: itemId,
        sort: 1,
        updateTime: '2026-03-02 09:30:00',
      },
    ],
    machines,
  }
}

/**
 * How many parts each kind of machine has; 0 gives a kind no entries among the storeys. As a
 * constant it exists only once this module has loaded that far, so placesOf mustn't be called
 * while the module is still loading.
 */
const partsOfMachines = { DX12: 8, DX14: 6, DX16: 0 }

function numbered(count: number, word: string): string[] {
  return Array.from({ length: count }, (_, index) => `${index + 1}${word}`)
}

/** On every storey the first flat has a drawing with zones, the second a plain one, the third none. */
function drawingOfRoom(stageId: string, number: number) {
  // The pattern repeats after three rooms: 1 and 4 have zones, 2 and 5 the plain drawing, 3 and 6
  // none.
  const kind = number % 3
  return {
    apartmentId: kind === 1 ? `${stageId}-HX1` : '',
    md5: kind === 2 ? plainDrawings.smallFlat.md5 : '',
  }
}

/**
 * Pads only: 5 becomes "05", while 100 stays "100".
 */
function twoDigits(number: number): string {
  return String(number).padStart(2, '0')
}
