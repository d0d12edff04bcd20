// Schedule and progress: what is late, and on which floor.

import type { PositionKind } from './acceptance'
import type { Stage } from './places'

/** What a building, an area of a logistics project or a whole stage must have reached, and by when. */
export interface Milestone {
  id: string
  planId: string
  /** With `planId` it names the milestone to the server. */
  stastId: string
  nodeName: string
  /** 4 not yet reached, 5 reached; others are only counted. */
  state: number | string
  stateName: string
  /** 0: the owner accepts it; 1: it is reached with its process step. */
  checkType: number | string
  planEndDate: string | null
  /** Empty until it is reached. */
  realEndDate: string | null
  /** Percent, negative behind the plan. */
  aheadOfTime: number | string | null
  /** Days until the planned date, or reached before it; negative after it. */
  daysBetween: number | string | null
}

/** What the acceptance of a milestone tells, in logistics projects with everything below `contentDesc`. */
export interface MilestoneAcceptance extends Partial<MilestoneFacts> {
  contentDesc?: string
  receptionTimeStr?: string
  fileGroupBId?: string[]
  /** Who is responsible. */
  responsible?: string
}

/** What a logistics project tells of a milestone beside its acceptance. */
export interface MilestoneFacts extends Pick<
  Milestone,
  'nodeName' | 'state' | 'stateName' | 'planEndDate' | 'realEndDate' | 'daysBetween' | 'aheadOfTime'
> {
  /** The building, area or stage. */
  dicName: string
  taskName: string
  /** When the step that is late will be done. */
  lagNodeTime: string | null
  responsibleUser?: string
}

/** What image progress counts: a node of the first level. */
export interface ImageNode {
  /** Of the stage's plan. */
  planId?: string
  nodeTypeId: string
  nodeName: string
  /** Percent. */
  completionrate: number | string | null
  /** In logistics projects: there are pictures for "CKLX" and "PTLX". */
  zyType?: string | null
}

/** One of the second level. */
export interface ImageStep {
  planId: string
  nodeTypeId: string
  nodeName: string
  /** Percent. */
  twoLevelNodeCompletion: number | string | null
  /** 1: there is more to see of it. */
  isSkip: number | string
  acceptanceObject: PositionKind[] | null
}

/** A building, or one of its floors. */
export interface BuildingRecord {
  projectItemId: string
  /** The building; the server spells it like this. */
  projectItemFoorId: string
  floorName: string
  /** From when on, and from which floor, flats may be sold. */
  timeFloor: string | null
  lineFloor: number | string | null
  layerName?: string
  /** Of the floor, 1 done; of the building the same, and how many floors it has. */
  layerState?: number | string
  floorState?: number | string
  maxLayer?: number | string
}

/** A step of the third level, and how it stands at each of its places; what lists them depends on their kind. */
export interface ImageProcess {
  acceptanceObject: PositionKind
  nodeName: string
  lists: ImagePlace[] | null
}

export interface ImagePlace {
  /** 0 not reported, 1 reported, 2 accepted, 3 failed the spot check, 4 passed it. */
  state?: number | string
  layerName?: string
  areaName?: string
  /** A floor with its rooms. */
  roomlists?: { state: number | string; roomNumber: string }[]
  /** Buildings with their basements. */
  bulidingList?: { state: number | string }[]
  baseinfoList?: { state: number | string; areaName: string }[]
}

/** In logistics projects: a building or an area, and how far the steps of a node are there. */
export interface ImageSubject {
  acceptanceName: string
  acceptanceObject: string
  /** `type` says which picture shows the step. */
  nodeList: { nodeName: string; completionRate: number | string | null; type: string }[]
}

/** By when something is planned, and when it was done. */
export interface PlanDates {
  planEndDate: string | null
  /** Empty until it is done. */
  realEndDate: string | null
  /** Days that are left, or that it was early; negative where it is late. */
  daysBetween: number | string | null
}

/** A node of the plan, on any of its levels; of the third one that stands for a place its dates there. */
export interface PlanNode extends PlanDates {
  /** Of this node in the stage's plan. */
  id: string
  planId: string
  nodeTypeId: string
  nodeName: string
  /** Missing where the steps below are accepted at places of several kinds. */
  acceptanceObject?: PositionKind | null
}

/** A node of the first level. */
export interface PlanCategory extends Omit<PlanNode, 'id' | 'acceptanceObject'> {
  /** 1: the milestones. */
  nodeType: number | string
  finishNum: number | string
  totalNum: number | string
}

/** A process step at one place. */
export interface PlanTask extends PlanDates {
  subjectId: string
  subjectName: string
  planId: string
}

/** A report of a step at a place, and what became of it. */
export interface PlanReport {
  submit_time: string
  /** Percent. */
  total_rate: number | string
  /** 0 qualified, 1 not; nothing as long as nobody has judged it. */
  is_eligibility: number | string | null
}

declare module './pages' {
  interface PageKeys {
    projectProgress: []
    projectStaging: ['projecPresstItemList']

    landmark: []
    landmarkAdd: ['planId', 'stastId', 'nodeName', 'milestoneId', 'planEndDate']
    landmarkDetail: ['planId', 'stastId', 'nodeName']
    milestoneDetails: []
    subjectSelection: []
    milestoneDetailSubmit: [...PageKeys['landmarkAdd'], 'milestonPlanId', 'milestonStastId']
    milestoneAcceptanceDetails: PageKeys['landmarkDetail']

    specificProgress_one: []
    specificProgress_two: []
    specificProgress_three: []
    specificProgress_twojumpThree: []
    specificProgress_acceptanceObject: []
    specificProgress_position: ['floorList_tj'?]

    vividProgress_one: []
    vividProgress_two: ['pageName']
    vividProgress_position: ['pageName'?]
    procedureSpeed: ['pageName'?]
    imageProgress: []
    progressTwo: ['progressTwoParams']
  }
}

declare module './store' {
  interface StoredTexts {
    /** "Y" when a stage of the project has a plan, "N" when none has. Missing: the server has not said so yet. */
    isPlanStaging: 'Y' | 'N'
    /** The stage whose schedule is shown. */
    projectStagingItemId: string

    /** Where the way into image progress began, to which "关闭" leads back; empty for reports. */
    pageName: 'vividProgress' | 'specificProgress' | ''

    planId: string
    stastId: string
    nodeName: string
    milestoneId: string
    /** The same milestone, for what a logistics project tells of it. */
    milestonPlanId: string
    milestonStastId: string
    planEndDate: string
  }
  interface StoredRecords {
    projectStagingItemData: Stage
    /** The stages to choose from. */
    projecPresstItemList: Stage[]
    progressTwoParams: ImageNode
    /** The stage whose plan was opened. */
    floorList_tj: Stage
  }
}

declare module './channels' {
  interface Channels extends Record<ClosingChannel, string> {
    /** Position of the stage that was chosen, counted from 0. */
    init: string
    /** The kind of place that was chosen for the milestones of a logistics project. Windows of reports close on any message. */
    close: string
  }
}

/** On these "关闭" passes from window to window; `closings` of the schedule says which hears what. */
export type ClosingChannel =
  | 'closeAllPage'
  | 'closeLastPro'
  | 'closeOthrePro'
  | 'closeOthreProThree'
  | 'closeOthreProTwo'
  | 'closeProGress'
  | 'closeProGress2Three'
  | 'closeProGress2four'
  | 'closeProGressThree'
  | 'closeProGressTwo'
  | 'closeProGressfour'
