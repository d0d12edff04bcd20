// Overdue problems, and the older pages on which problems are recorded and handled.

declare module './pages' {
  interface PageKeys {
    overdueList: []
    selectProjectForOverDue: []

    quesCorrectList: []
    quesVerifyList: []
    quesAllList: []
    simuAcceptance: []
    simuRoom: []
    simuPile2: []
    approveDelayList: []
    approveDelayOperate: []
    quesCorrectDetail: []
    quesVerifyDetail: []
    quesCloseDetail: []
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

declare module './store' {
  interface StoredTexts {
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
  }
}
