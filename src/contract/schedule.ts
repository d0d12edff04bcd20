// Schedule and progress: what is late, and on which floor.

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

declare module './pages' {
  interface PageKeys {
    projectProgress: []
    projectStaging: ['projecPresstItemList']

    landmark: []
    landmarkAdd: ['planId', 'stastId', 'nodeName', 'milestoneId', 'planEndDate']
    landmarkDetail: ['planId', 'stastId', 'nodeName']
    milestoneDetails: []
    subjectSelection: []
    milestoneDetailSubmit: PageKeys['landmarkAdd']
    milestoneAcceptanceDetails: PageKeys['landmarkDetail']

    specificProgress_one: []
    specificProgress_two: []
    specificProgress_three: []
    specificProgress_twojumpThree: []
    specificProgress_acceptanceObject: []
    specificProgress_position: []

    vividProgress_one: []
    vividProgress_two: []
    vividProgress_position: []
    procedureSpeed: []
    imageProgress: []
    progressTwo: []

    // The older plans.
    administrativeList: []
    administrativeDescList: []
    ele_administrativeDescList: []
    gar_administrativeDescList: []
    administrativeCheck: []
    civilEngineerList: []
    decorateBuilding: []
    decorateBuildingDesc: []
    decoratePlanSubmit: []
    eleDetail: []
    gardenDetail: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** "Y" when a stage of the project has a plan, "N" when none has. Missing: the server has not said so yet. */
    isPlanStaging: 'Y' | 'N'
    /** The stage whose schedule is shown. */
    projectStagingItemId: string

    planId: string
    stastId: string
    nodeName: string
    milestoneId: string
    planEndDate: string
  }
  interface StoredRecords {
    projectStagingItemData: Stage
    /** The stages to choose from. */
    projecPresstItemList: Stage[]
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
