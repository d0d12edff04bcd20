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

/** How far a project and its disciplines are, in percent. */
export interface ProjectRates {
  projectId: string
  projectName: string
  nodeRate: Figure
  mainRate: Figure
  redecRate: Figure
  gardRate: Figure
  machRate: Figure
  wallRate: Figure
  basisRate: Figure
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
    /** The same for its older list, and the company where that was done. */
    toTopProjectDetailId: string
    companyId2: string
    /** The discipline to begin with: 基础, 主体, 装修, 外立面, 园建, 机电. */
    detailName: string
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
    reportMain: ['proId', 'projectname', 'detailName']
    floorImgProgress: []

    // What no window opens.
    reportCompanyListSelect: ['areaId'?]
    reportFirmList_content: ['companyId1'?, 'companyName1'?]
    processReport_main: []
    styleProgress: []
  }
}
