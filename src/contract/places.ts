// The places of a project and their drawings, as the phone holds them for work without a network: the stage tree in the
// key-value store, everything below it in tables. All columns are texts; a value that the server didn't send is stored
// as "undefined" or "null", so test values with `isDefine`.

declare module './store' {
  interface StoredRecords {
    /**
     * The published stages of a project. Missing: the project's data isn't on the phone; an empty list: the user has no
     * stage of it. `checkProjectData` of `core/projects` tells the three apart.
     */
    [stageTree: `projectInfo_${string}`]: Stage[]
  }
}

export interface Stage {
  itemId: string
  itemName: string
  /** -2 to be completed, -1 awaiting publication, 0 locked, 1 published, 2 delivered. */
  status: number | string
  /** 1 when the stage has a plan, as the server said last; without a network until then nobody knows. */
  isCreatePlan?: number | string
  floorData: Building[]
}

export interface Building {
  floorId: string
  floorName: string
  sort: number | string
  /** DX03 a building; in logistics projects also WL10 single-storey warehouse, WL20 two-storey warehouse, WL30 dormitory. */
  floorType: string
  unitData: Unit[]
}

export interface Unit {
  unitId: string
  unitName: string
  sort: number | string
}

/** Units of these names are the public area of their building; some pickers leave them out. */
export const publicAreaNames = ['公共区域', 'PublicArea']

/** Table roomInfo. */
export interface RoomRow {
  roomId: string
  roomName: string
  /** The plain drawing, `md5Str` of houseTypeInfo; empty when there is none. */
  md5: string
  unitId: string
  /** "1" while an unsent problem of the older road marks the room. */
  flag: string
  /** The zoned drawing, `picId` of apartmentRenderInfo; empty when there is none. */
  apartmentId: string
  proId: string
}

/** Table projectFloorData. */
export interface StoreyRow {
  floorId: string
  projectitemId: string
  /** The building. */
  projecBuildid: string
  layername: string
  sort: string
  proId: string
}

/** Table externalWallsData. */
export interface FacadeRow {
  wallId: string
  projectitemId: string
  buildId: string
  name: string
  sort: string
  proId: string
}

interface AreaOfStage {
  projectitemId: string
  name: string
  sort: string
  proId: string
  attrfileaddress: string
  /** The plain drawing, `md5Str` of houseTypeInfo. */
  md5: string
}

/** Table projectPileData. */
export interface PileRow extends AreaOfStage {
  pileId: string
}

/** Table projectBasementData. */
export interface BasementRow extends AreaOfStage {
  basementId: string
  /** The storey that the basement is. */
  floorName: string
}

/** Table projectAreaData: landscape areas; in logistics projects all areas around the buildings. */
export interface AreaRow extends AreaOfStage {
  areaId: string
  /** A key of `logisticsAreaTypes`, in logistics projects. */
  type: string
}

export const logisticsAreaTypes: Record<string, string> = {
  WL50: '坡道及二层卸货区',
  WL60: '室外道路',
  WL70: '垃圾房',
  WL80: '门卫室',
  WL90: '物业用房',
}

/** Buildings and areas of logistics projects. */
export const logisticsTypes: Record<string, string> = {
  WL10: '单层仓库',
  WL20: '双层仓库',
  WL30: '倒班楼',
  WL40: '设备房',
  ...logisticsAreaTypes,
}

/** Table sitePlanData. */
export interface SitePlanRow {
  id: string
  attrFileAddress: string
  deleteFlag: string
  imgName: string
  md5: string
  photoName: string
  proId: string
  projectitemId: string
  sort: string
  updateTime: string
}

/** Table projectFloorDXJX: large machinery, kept in the shape of a building. */
export interface MachineRow {
  floorId: string
  floorName: string
  /** DX12 tower crane, DX14 hoist, DX16 gondola. */
  floorType: string
  floorSort: string
  /** The stage. */
  itemId: string
  proId: string
}

/** Table houseTypeInfo: plain drawings. */
export interface DrawingRow {
  /** Digest of the picture; places name their drawing by it. */
  md5Str: string
  /** Its last segment is the file's name in the project's folder of drawings. */
  picUrl: string
  proId: string
}

/** Table apartmentRenderInfo: drawings with zones. */
export interface ZonedDrawingRow {
  md5Str: string
  picUrl: string
  /** Unit type. */
  name: string
  picId: string
  proId: string
  /** The stage. */
  projectItemId: string
  coveredArea: string
  innerArea: string
  param: string
}

/**
 * Table zoneRenderInfo. Coordinates are pairs of x and y, each a fraction of the drawing's width or height ("120/800"),
 * separated by commas or white space.
 */
export interface ZoneRow {
  id: string
  name: string
  /** `picId` of the drawing. */
  apartmentId: string
  coordinates: string
  proId: string
  projectItemId: string
  param: string
}

/** Table hotSpotsInfo: walls, ceiling and floor slab of a zone. */
export interface HotSpotRow {
  id: string
  name: string
  precinctsId: string
  precinctsName: string
  /** "1" wall, "2" ceiling, "3" floor slab. */
  type: string
  /** Only walls have some, in the form of a zone's. */
  coordinates: string
  proId: string
  projectItemId: string
  param: string
}
