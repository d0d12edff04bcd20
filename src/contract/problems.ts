// Quality problems: the records of the server, and what the problem screens hand each other.

import type { RecordedRegion } from './drawings'
import type { Person, Recipient } from './people'

/** "1" problem check, "2" simulated acceptance, "3" patrol. */
export type ProblemFamily = '1' | '2' | '3'

/** 0 delivered, 1 awaiting rectification, 2 awaiting acceptance, 3 closed, 4 returned: the state of a voided problem. */
export type BugStatus = 0 | 1 | 2 | 3 | 4

/** 1 delay requested, 2 appeal waits for a decision, 3 delay approved, 4 delay rejected; 0, null or absent for none. */
export type NodeStatus = 0 | 1 | 2 | 3 | 4 | null

/** 1 functional defect, 2 serious, 3 general, 4 slight; categories hold it as text. */
export type SeverityLevel = 1 | 2 | 3 | 4

export interface ProblemPhoto {
  imagepath: string
}

/** A problem with its history, as `newBugDetail` sends it. */
export interface BugDetail {
  bugid: string
  bugstatus: BugStatus
  nodestatus?: NodeStatus
  /** Account of the person who has to act now; nobody else may. */
  nowpersonid: string
  createpersonid: string
  createpersonname: string
  createtime: string
  /** The names of the four category levels, joined by ">". Like `roomdesc` it may hold character entities. */
  bugtypedesc: string
  roomdesc: string
  roomid: string
  /** Kind of place: 0 room, 1 basement, 2 pile, 3 landscape area, 4 other place, 5 site plan. */
  tableflag?: number
  /** JSON of the marks, a list of `PointRecord`. */
  locationpoint?: string
  /** On a zoned drawing one entry for each mark, in their order. */
  thermalRegionList?: (Omit<RecordedRegion, 'location'> & { apartmentId: string; precinctsName?: string })[]
  /** The rectification deadline, "yyyy-MM-dd". */
  askdate: string
  /** 1 when the problem is urgent. */
  ifhurry?: number
  /** Written when the problem was recorded. */
  bugdesc: string
  /** Written with the latest step. */
  rejectDesc?: string
  /** 1 to 5 on a closed problem, 0 for no rating. */
  rate?: number
  imagelist?: ProblemPhoto[]
  fixpersonid: string
  fixpersonName: string
  fixpersonMobile?: string
  checkpersonid: string
  checkpersonName: string
  checkpersonMobile?: string
  /** Accounts of people and ids of team groups, joined by ",". */
  ccpersonid?: string
  ccpersonName?: string
  ccpersonMobile?: string
  /** The delay application that waits for a decision. */
  applyid?: string
  /** The date that it asks for. */
  deadline?: string
  /** False while it waits. */
  delayAble?: boolean
  isClimate: ProblemFamily
  /** Oldest first. */
  nodelists?: ProblemStep[]
}

/** One step of a problem's history. */
export interface ProblemStep {
  /**
   * 0 submission, 1 rectification, 2 acceptance, 3 closed, 4 closed as returned, 5 sent back, 6 delay requested,
   * 7 delay approved, 8 delay rejected.
   */
  sstatus: number
  pstatus?: string
  /** Account of the person who did it. */
  personid: string
  finishtime: string
  /** In the older record, in place of `finishtime`. */
  createtime?: string
  /** A delay request ends in the wished date between 【 and 】. */
  infodesc?: string
  rejectDesc?: string
  imagelist?: ProblemPhoto[]
}

/** A row of a problem list. */
export interface BugListRow {
  bugid: string
  bugstatus: BugStatus
  bugtypedesc: string
  roomdesc: string
  createtime: string
  ifhurry?: number
  severityLevel?: SeverityLevel
  /** Days overdue when above 0; otherwise the days that are left, as a negative number. */
  leftDate?: number
  /** The rectification deadline. */
  askdate?: string
  /** Address of the first photo; empty without one. */
  icomimage?: string
}

/** What the problem detail hands to the page of an action. */
export interface DealIssueMsg {
  bugid: string
  fixpersonid: string
  checkpersonid: string
  isClimate: ProblemFamily
  askdate: string
  bugtypedesc: string
  roomdesc: string
  bugdesc: string
  /** For the acceptance page: accept, or send back. */
  checkFlag?: 'access' | 'back'
}

/** The pages of the handling actions. */
export const issueActionPages = [
  'issueRectification',
  'issueTransfer',
  'issueDelay',
  'issueAppeal',
  'issueCheck',
] as const

/** What the pages of the handling actions hold, and keep with an action that waits to be sent. */
export interface IssueActionForm extends Partial<DealIssueMsg> {
  bugid: string
  /** The reason, the result, the opinion. */
  desc: string
  /** Paths of the photos. */
  imgList: string[]
  /** 1 to 5. */
  rate: number
  /** The problem's project belongs to the Hong Kong company. */
  isHKCompany: boolean
  /** The wished deadline, "yyyy-MM-dd". */
  applyDelayTime: string
  /** Of a request for delay that waits: the deadline, and the wished one. */
  optionsQuestion?: { name: string; value?: string }[]
  /** The new rectifier. */
  personid: string
  personName: string
  coopCompanyId: string
  coopCompanyName: string
}

declare module './pages' {
  interface PageKeys {
    allQuestion: ['dataTag'?]
    searchLocation: ['roomsInfo'?]
    issueDetail: ['allQuestionItem']
    /** The detail has stored the steps when it loaded them. */
    historyNode: ['historyNodeList'?, 'historyNodestatus'?]

    createIssueIndex: ['dataTag'?]
    /** The form of a draft. */
    createIssue: ['sqliteDataId', 'dataTag'?]
    waitList: []

    // What can be done with a problem, from its detail or from the pending list.
    issueRectification: ['dealIssueMsg'] | ['issueWatiListViewData']
    issueTransfer: ['dealIssueMsg'] | ['issueWatiListViewData']
    issueDelay: ['dealIssueMsg'] | ['issueWatiListViewData']
    issueAppeal: ['dealIssueMsg'] | ['issueWatiListViewData']
    issueCheck: ['dealIssueMsg'] | ['issueWatiListViewData']

    // What a problem is filled in with.
    issueType: ['dataTag']
    selectLocation: []
    selectPerson: ['projectPerson', 'selectPersonInfo'?]
    questionList: []
    questionShow: []
  }

  interface PageAnswers {
    /** The id of the category. */
    issueType: string
    /** True when a place was chosen. */
    selectLocation: boolean
    /** The rectifier or the checker; a list of copy recipients. */
    selectPerson: Person | Recipient[]
  }
}

declare module './store' {
  interface StoredTexts {
    /** The problem family of the screens that are open. */
    dataTag: ProblemFamily
    /** Which flow the older place pickers serve: "0" problems, "1" and "2" process inspection. */
    userType: '0' | '1' | '2'
    /** Row of `outbox` that the problem form continues; a new problem starts without one. */
    sqliteDataId: string
    /** `nodestatus` of the problem whose history is shown. */
    historyNodestatus: string

    // The place that the simulated-acceptance lists are narrowed to.
    /** "10" rooms, "20" piles, "30" basements, "40" landscape areas, "50" site plans, "60" other places. */
    climateType: string
    projectitemid: string
    projectitemfloor: string
    projectitemunit: string
    /** JSON of the list of places; the empty text while they are being chosen. */
    climateRooms: string

    // The chosen place of a new problem.
    /** The stage that owns the place. */
    stagesInfo_itemId: string
    roomId: string
    /** The names of the place's levels, joined by ">". */
    roomdesc: string
    /** Key of the place's plain drawing. */
    md5Str: string
    /** "1" when the place has a zoned drawing; "0" when a waiting problem without one was opened again, else "2". */
    newRoomType: '0' | '1' | '2'
  }

  interface StoredRecords {
    /** Where the place chosen last stands in each list of the location picker; -1 for nothing. */
    prevLocation: Record<'stagesIndex' | 'typeIndex' | 'floorIndex' | 'unitIndex' | 'roomIndex', number>
    /** Opens the problem detail. `messageid` is the to-do or notification that led there. */
    allQuestionItem: { bugid: string; messageid?: string }
    dealIssueMsg: DealIssueMsg
    /** The form of an action that waits to be sent, for the page that opens it again. */
    issueWatiListViewData: IssueActionForm
    /** The steps that the history window shows. */
    historyNodeList: ProblemStep[]
  }
}

declare module './channels' {
  interface Channels {
    /** The problem detail loads its record again. */
    issueDetail_Msg: string
    /** The problem list loads its first page again. */
    refreshAllList: string
    /** The pending list reads its rows again. */
    refreshDraft: string
    /** The place of a new problem, or its marks, are in the store. */
    location_refresh: '' | 'newType'
  }
}
