// The older plans of a stage: one for each kind of works, with items that people confirm and nodes that follow their places.

/** 0 civil works, 1 M&E, 2 landscape, 3 decoration. */
export type PlanType = '0' | '1' | '2' | '3'

/** -2 no plan, 0 not completed, 1 completed, 2 completed early, 3 completed overdue. */
export type PlanStatus = '-2' | '0' | '1' | '2' | '3'

export interface OlderPlan {
  planTitle: string
  planType: PlanType
  statusId: PlanStatus
  statusName: string
  startDate: string
  endDate: string
  totalCount: number | string
  checkWellCount: number | string
  checkNoWellCount: number | string
}

/** The items that people confirm ("0"), or the nodes whose state the server keeps ("1"). */
export type PlanGroup =
  | { ifAutomatic: '0'; maxDate: string; planTypeList: PlanItem[] }
  | { ifAutomatic: '1'; maxDate?: string; planTypeList: AutomaticNode[] }

export interface PlanItem {
  id: string
  planTitle: string
  /** By when it is planned. */
  endDate: string
  /** What was said when it was completed. */
  checkDesc: string | null
  /** The same state; lists differ in which one they show. */
  statusId: PlanStatus
  checkStatus: PlanStatus
  statusName: string
}

/** Where a node is planned: 0 room, 1 floor, 2 facade, 3 area, 4 basement, 5 pile, 6 building, 7 stage. */
export type CheckType = '0' | '1' | '2' | '3' | '4' | '5' | '6' | '7'

/** One of the names is that of the place that should have been reached. */
export interface AutomaticNode extends Partial<Record<ReachedName, string>> {
  nodeId: string
  planTitle: string
  statusId: PlanStatus
  statusName: string
  maxDate: string
  checkType: CheckType
}

export type ReachedName = 'maxFloorName' | 'maxBuildWallName' | 'maxAreaName' | 'maxBuildName' | 'maxProStageName'

/** A node at each of its places: one of the lists has them. */
export type NodeDetail = Partial<Record<PlaceListName, PlanPlace[]>> & {
  checkType?: CheckType
  /** Grouped once more. */
  nodeBasementList?: { nodeBasementList: PlanPlace[] }[]
}

export type PlaceListName =
  | 'nodeFloorList'
  | 'nodeRoomList'
  | 'nodeAreaList'
  | 'nodeProStageList'
  | 'nodeBuildWallList'
  | 'nodePileList'
  | 'nodeBuildList'

/** One of the names is there; date and state are told as `endDate` and `checkStatus`, or as `maxDate` and `statusId`. */
export interface PlanPlace extends Partial<Record<PlaceName, string>> {
  checkType?: CheckType
  endDate?: string
  maxDate?: string
  checkStatus?: PlanStatus
  statusId?: PlanStatus
  statusName: string
}

export type PlaceName = 'floorName' | 'areaName' | 'proStageName' | 'buildName' | 'buildWallName'

/** What was recorded of an item. */
export interface PlanItemRecord {
  checkDate: string | null
  statusId: PlanStatus
  checkPhotoList: string[] | null
}

/** A node on the floors of a building; in the decoration plan in their rooms, too. */
export interface ChartNode {
  nodeId: string
  nodeName: string
  minFloor: number | string
  maxFloor: number | string
  /** The place that bears the date. */
  roomId?: string | null
  floorId?: string | null
  endDate: string | null
  /** The place that isn't finished, and bears the date on which it began. */
  unfinishedId: string | null
  unfinishedStartDate: string | null
  /** The lowest first. */
  nodeFloorList: (ChartPlace & { floorId: string; nodeRoomList?: (ChartPlace & { roomId: string })[] })[]
}

interface ChartPlace {
  /** 0 and 5 not complete; 1, 6, 7 completed; 2 early; 3, 4, 8, 9 overdue; of a floor -2 no plan. */
  checkStatus: string | null
}

export interface BuildingFloors {
  floorId: string
  floorName: string
  completeLayerCount: number | string
  maxFloor: number | string
}

declare module './pages' {
  interface PageKeys {
    administrativeList: []
    administrativeDescList: OpenedPlan
    ele_administrativeDescList: OpenedPlan
    gar_administrativeDescList: OpenedPlan
    administrativeCheck: []
    civilEngineerList: []
    decorateBuilding: []
    decorateBuildingDesc: OpenedPlan
    decoratePlanSubmit: [
      'decoratePlanSubmit.proId',
      'decoratePlanSubmit.proTitle',
      'decoratePlanSubmit.checkDesc',
      'decoratePlanSubmit.checkDate'?,
      'openDesc.changePageFlag'?,
    ]
    floorImgProgressCheck: ['openDesc.changePageFlag'?]
    eleDetail: ['stageId'?]
    gardenDetail: ['stageId'?]
  }
}

/** The stage, the kind of its plan, and the building. */
type OpenedPlan = [
  'decorateBuildingDesc.stageId'?,
  'decorateBuildingDesc.stageName'?,
  'stageId'?,
  'stageName'?,
  'openDesc.changePageFlag'?,
  'decorateBuildingDesc.floorId'?,
  'decorateBuildingDesc.floorName'?,
]

declare module './store' {
  interface StoredTexts {
    'decorateBuildingDesc.stageId': string
    'decorateBuildingDesc.stageName': string
    stageId: string
    stageName: string
    'openDesc.changePageFlag': PlanType
    /** The building whose plan is shown. */
    'decorateBuildingDesc.floorId': string
    'decorateBuildingDesc.floorName': string
    /** The one that was chosen last above the rates of the civil works. */
    'decorateBuildingDescTwo.floorName': string
    /** The plan of that building shows without another choice. */
    'toDecoratePlan.flag': '1'

    'decoratePlanSubmit.proId': string
    'decoratePlanSubmit.proTitle': string
    'decoratePlanSubmit.checkDesc': string
    'decoratePlanSubmit.checkDate': string
  }
}

declare module './channels' {
  interface Channels {
    /** An item of a plan was completed. */
    decorateCheckPlanClose: ''
  }
}
