// Overdue problems, and the older pages on which problems are recorded and handled.

import type { ProblemFamily } from './problems'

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
    quesCorrectDetail: ['bugid']
    quesVerifyDetail: ['bugid']
    quesCloseDetail: ['bugid', 'messageid'?]
    quesCorrectFinish: []
    quesCorrectOthers: []
    quesCorrectAbort: []
    quesCorrectDelay: []
    quesCorrectBack: []
    feedback: []
    quesBack: []
    waitingQuestion: []
    houseType: []
    fixProManage: []
    ccproManage: []
    proManage2: []

    searchRoom: []
    searchPile2: []
    searchRoomNum: []
    searchGardenNum: []
    pointQuestion: []
    addQuestionView: []
    proManage: []
    projectPersonel: []

    // What no window opens.
    quesCorrectDetail2_content_bak: []
    quesCloseDetail_content: []
    quesVerifyDetail2_content_bak: []
    quesVerifyDetail_content: []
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
