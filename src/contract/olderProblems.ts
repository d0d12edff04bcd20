// Overdue problems, and the older pages on which problems are recorded and handled.

import type { Person, TeamGroup } from './people'
import type { ProblemFamily } from './problems'

/** The problem that a form is about, and whom it shows beside: names, numbers, and accounts joined by ",". */
type OfProblem = ['bugid', 'fixpersonid', 'fixpersonNum', 'checkpersonid', 'checkpersonNum', 'ccproManageid']

/** The copy recipients that are ticked already; those of the problem before where nothing is handed. */
type CopySelection = ['CCPersonSelectArr'?, 'personSelectPersonId'?, 'classSelectArr'?, 'classSelectPersonId'?]

declare module './pages' {
  interface PageKeys {
    overdueList: []
    selectProjectForOverDue: []

    quesCorrectList: []
    quesVerifyList: []
    quesAllList: []
    simuAcceptance: []
    simuRoom: ['climateFlag_tj']
    simuPile2: ['climateFlag_tj', 'searchFlag', 'roomsInfo']
    approveDelayList: []
    approveDelayOperate: ['applyid', 'time']
    quesCorrectDetail: ['bugid', 'bugstatus'?]
    quesVerifyDetail: ['bugid', 'bugstatus'?]
    quesCloseDetail: ['bugid', 'bugstatus'?, 'messageid'?]
    // What can be done with a problem; the last key holds what was written before.
    quesCorrectFinish: [...OfProblem, 'quesCorrectFinish'?]
    quesCorrectOthers: [...OfProblem, 'quesCorrectOthers'?]
    quesCorrectAbort: [...OfProblem, 'quesCorrectAbort'?]
    quesCorrectDelay: [...OfProblem, 'Correctccpersonid'?, 'roomdesc'?, 'bugtypedesc'?, 'quesCorrectDelay'?]
    quesCorrectBack: [...OfProblem, 'quesCorrectBack'?]
    feedback: [...OfProblem, 'feedback'?]
    quesBack: [...OfProblem, 'quesBack'?]
    waitingQuestion: []
    houseType: ['roomAddressDesc', 'localPoint', 'roomId', 'md5Str', 'checkApartmentId']
    /** The place and category of the problem say who is offered first. */
    fixProManage: [
      'searchRoom2.desFlag',
      'floorId',
      'questionList.firstTypeFlag',
      'questionList.firstTypeName'?,
      'showProjAllPerson.showflag'?,
    ]
    ccproManage: ['ccproManageid']
    proManage2: []

    // A problem is recorded window by window: its place, the marks on the drawing, the form with its people.
    searchRoom: []
    searchPile2: ['stagesID', 'searchFlag', 'builddesc']
    searchRoomNum: ['searchUnitId', 'roomdesc1']
    searchGardenNum: ['stagesID', 'searchPrejectType', 'builddesc']
    /** The stage and the kind of place stand in the store already: `stagesInfo_itemId`, `searchFlag`. */
    pointQuestion: ['roomId', 'md5Str', 'roomdesc', 'newRoomType']
    /** The form of a row in the table `pointQuestionInfo`; of a new problem, the place and its marks stand in the store. */
    addQuestionView: [
      ...['question_id', 'roomId'?, 'pointNumber'?, 'waitingQuestion'?, 'newRoomType'?],
      ...['operateItem'?, 'thermalRegion'?, 'curApartmentId'?, 'stagesInfo_itemId'?],
    ]
    /** The checker: first among those who answer for the building. */
    proManage: ['floorId']
    projectPersonel: ['floorId', ...CopySelection]

    // What no window opens.
    quesCorrectDetail2_content_bak: ['bugid']
    quesCloseDetail_content: ['bugid']
    quesVerifyDetail2_content_bak: ['bugid']
    quesVerifyDetail_content: ['bugid']
    quesVerifyDetail_content2: []
    searchRoom2: []
    searchRoom2_content_bak: []
    searchRoom_content: []
    ccproManage2: []
  }
}

export interface ContractorCompany {
  companyId: string
  companyName: string
}

declare module './pages' {
  interface PageAnswers {
    fixProManage: Person
    proManage2: Person
    proManage: Person
    /** True when the user has gone on with the copy recipients that are ticked in the store. */
    projectPersonel: boolean
  }
}

/** An action on a problem that was written down before, as its form opens with it. */
export interface OlderAction {
  /** The problem. */
  id: string
  desc?: string
  /** Paths of the photos, joined by "#". */
  imagepath?: string
  rate?: number
  /** The new rectifier: account, name and company. */
  personid?: string
  personName?: string
  coopCompanyId?: string
  coopCompanyName?: string
}

export type OlderActionPage = (typeof olderActionPages)[number]

export const olderActionPages = [
  'quesCorrectFinish',
  'quesCorrectOthers',
  'quesCorrectAbort',
  'quesCorrectDelay',
  'quesCorrectBack',
  'feedback',
  'quesBack',
] as const

/** Somebody asks for more time for a problem. */
export interface DelayApplication {
  applyid: string
  applytime: string
  /** The reason. */
  applydesc: string
  bugid: string
  roomdesc: string
  bugtypedesc: string
  /** Address of the first photo. */
  bugicon?: string | null
  bugcreatetime: string
  /** The deadline that still holds. */
  bugaskdate: string
  isclimate: ProblemFamily
}

declare module './store' {
  interface StoredTexts {
    /** The problem that an older page shows or handles. */
    bugid: string
    bugstatus: string
    // The people of that problem. The first and the third key hold names.
    fixpersonid: string
    fixpersonNum: string
    checkpersonid: string
    checkpersonNum: string
    ccpersonNum: string
    /** Accounts of the copy recipients, joined by ",". */
    ccproManageid: string
    Correctccpersonid: string
    /** Where that problem lies, and its marks. */
    roomAddressDesc: string
    localPoint: string
    /** The zoned drawing of that place, if it has one. */
    checkApartmentId: string
    /** "true" when the place of a problem lies in a building, and which. */
    'searchRoom2.desFlag': string
    floorId: string
    /** "false" hides the way to everybody in the project, unless the place lies in a building. */
    'showProjAllPerson.showflag': string
    /** "false" once everybody in the project has been asked for. */
    'showProjAllPerson.flag': string
    /** Which form chooses the rectifier: "correct" hands a problem on. */
    'quesCorrectOther.pageFlag': string
    /** The number of the mark, and "1" when the pending list has opened the form. */
    pointNumber: string
    waitingQuestion: string
    // What the windows tell each other in which a problem is recorded.
    /** "1" while a building is chosen, "0" for what lies around the buildings. */
    'searchRoom2.clickIndex': '0' | '1'
    /** The unit whose rooms are listed, and the names above them, joined by ">". */
    searchUnitId: string
    roomdesc1: string
    /** The kind of logistics area that is listed. */
    searchPrejectType: string
    /** "add" for a new problem with marks, "yayaya" for one that has only a place. */
    operateItem: 'add' | 'yayaya'
    /** The line company of the project in which a problem was recorded last. */
    curLineCompanyId: string

    /** The application for a delay that is being granted, and the deadline that it is about. */
    applyid: string
    time: string
    /** Which list is narrowed to places: "1" all problems, "2" simulated acceptance. */
    climateFlag_tj: '1' | '2'

    /** The project that the overdue problems are narrowed to; empty for all. */
    overDueCurrentProId: string
    overDueCurrentProName: string
    /** The contractor that they are narrowed to. */
    'overdue.operator': string
  }

  interface StoredRecords {
    quesCorrectFinish: OlderAction
    quesCorrectOthers: OlderAction
    quesCorrectAbort: OlderAction
    quesCorrectDelay: OlderAction
    quesCorrectBack: OlderAction
    feedback: OlderAction
    quesBack: OlderAction
    /** The people among the copy recipients, their accounts first; they stay for the next problem. */
    CCPersonSelectArr: string[]
    personSelectPersonId: Person[]
    /** The team groups among them, in the same way. */
    classSelectArr: string[]
    classSelectPersonId: TeamGroup[]
    /** The contractors among whom they were offered last. */
    companyListHtml: ContractorCompany[]
  }
}

declare module './channels' {
  interface Channels {
    /** The project of the overdue problems was chosen. */
    refashOverDueProName: ''
    /** Places were chosen for the list of all problems, or for that of simulated acceptance. */
    msg01: 'msg0111'
    msg02: 'msg0222'
  }
}
