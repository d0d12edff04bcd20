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

export {}
