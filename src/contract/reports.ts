// Reports, from the whole group down to one room.

declare module './pages' {
  interface PageKeys {
    reportAreaList: []
    reportAreaListStatusData: []
    reportCompanyList: []
    reportCompanyListStatusData: []
    reportFirmList: []
    reportFirmListMap: []

    processProblem: []
    reportMain: []
    floorImgProgress: []
    problemList: []
    problemDetail: []
    problemHandleState: []
    deliveryData: []
    siteOpenData: []
    overdueProblem: []
    batchProblemDetail: []
    changeSelect: []
    changeReportDetail: []

    // What no window opens.
    reportCompanyListSelect: []
    reportFirmList_content: []
    processReport_main: []
    styleProgress: []
    alreadyPassed_content: []
    distributeLeaflets_content: []
  }
}

export {}
