// Reports, from the whole group down to one room.

export type Figure = number | string | null | undefined

/** Where a company of a region stands on the region's map, in percent. */
export interface CompanyPlace {
  id: string
  companyname: string
  coordinatesX: Figure
  coordinatesY: Figure
}

export interface ProjectPlace {
  id: string
  projectname: string
  /** In 10,000 m². */
  projectarea: Figure
  salesNode: string
  recentDelivery: string
  remarks: string
  /** Longitude and latitude; not every project has them. */
  coordinatesX: Figure
  coordinatesY: Figure
}

/** A project of a company's progress report, with its stages. */
export interface StagedProject {
  projectId: string
  projectName: string
  projectItemList: { itemId: string; itemName: string }[]
}

/** How far the works of a stage are. */
export interface StageProgress {
  projectItemId: string
  lists: {
    nodeTypeId: string
    nodeName: string
    planId: string
    /** "1": there is a second level. */
    isJump: string | number
    completionrate: Figure
  }[]
}

declare module './store' {
  interface StoredTexts {
    /** The indicator that was tapped: 新开, 在建, 交付, 问题, 变更. */
    AreaListProjectQuotaName: string
    CompanyListProjectQuotaName: string
    /** The project that reports are about. */
    proId: string
    projectname: string
    /** The project that was pinned on top of the progress report. */
    thetop_projectId: string
  }
}

declare module './pages' {
  interface PageKeys {
    reportAreaList: []
    reportAreaListStatusData: ['AreaListProjectQuotaName'?]
    reportCompanyList: ['areaId'?, 'areaName'?]
    reportCompanyListStatusData: ['CompanyListProjectQuotaName'?, 'areaId'?, 'areaName'?]
    reportFirmList: ['companyId1'?, 'companyName1'?]
    reportFirmListMap: ['companyId1'?, 'companyName1'?]

    processProblem: ['proId', 'projectname']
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
    reportCompanyListSelect: ['areaId'?]
    reportFirmList_content: []
    processReport_main: []
    styleProgress: []
    alreadyPassed_content: []
    distributeLeaflets_content: []
  }
}
