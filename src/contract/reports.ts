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

/** How far a project is, in percent. */
export interface ProjectFigures {
  nodereach: Figure
  basepile: Figure
  mainprocess: Figure
  decoration: Figure
  outface: Figure
  garden: Figure
  ele: Figure
}

/** Piles: all, those that stand, and those that were tested. */
export interface PileFigures {
  pileCount: Figure
  stock: Figure
  textOver: Figure
}

/** How many floors of a building are done. */
export interface BuildingProgress {
  floorId: string
  /** A number with "#", as a rule. */
  floorName: string
  completeLayerCount: Figure
  maxFloor: Figure
}

export interface StructureProgress extends BuildingProgress {
  /** The lowest floor first; 0 is not done. The charts of a stage also tell its number. */
  layers: { status: Figure; layer?: Figure }[]
  /** The floor from which on flats may be sold. */
  lineFloor: Figure
  /** When they may be sold. */
  timeFloor: string | null
}

/** Insulation and painting of a building, in percent. */
export interface FacadeProgress {
  floorname: string
  flask: Figure
  lacquer: Figure
}

export interface NodeTypeProgress {
  nodetype: string
  /** In percent. */
  count: Figure
}

/** How a step stands in the rooms of a building. */
export interface StepInRooms {
  typeName: string
  maxFloor: Figure
  /** The lowest floor first. A room is 2 when the supervisor has accepted it, 3 when the owner has, too. */
  layers: { rooms: { status: Figure }[] }[]
}

/** The steps that progress reports know, by their ids, in the order in which they are shown. */
export const landscapeNodes: Record<string, string> = {
  eedf4258dba841389190911d423a1c41: '地形土',
  '6c2436464ddb454783eb36d296df105d': '种植土',
  '5f49dcf4e14c46339684c14161a3a046': '乔木',
  '0d2f21c99a6744aeb617119ade4f70e5': '铺装路',
  b921c69a84e145a3ac2106e239687f00: '消防街道',
  dc8361d100264cab84b10ec5518b0105: '灌木',
  d87f02c4848f4f0e8c304c0cb6267286: '草皮',
  '4dde64c01d6b44c6be1dfdee32de4180': '景观构筑',
  c5cb964b4f1a430fb4a9f55e8134afdb: '部品安装',
}

export const machineryNodes: Record<string, string> = {
  '71fdf1650582465c97b999aeaa51c820': '外电施工',
  adf8bf3fd93f45638d3bf19e779ca6f3: '燃气工程',
  a044930222814000b3c0a4bfa9789b4b: '市政排水',
  '7dd03ebdb2b24cfeb9c96f53b5fd3821': '消防工程',
  '0b749e138e404cbd9ad573adfd4fbf94': '弱电工程',
  f1befca4996744b695d12983512854ae: '强电工程',
  '645377817332410db54dff8ffaa29e78': '室内电梯施工',
  eb760f449c054b6c948c8af83b4848e0: '防雷工程',
  e1076cda3ef241e19c02e19976699c66: '楼层管线预埋施工',
  '8c7393877eb642da97b4ae820a8bdc5e': '市政给水',
}

export const decorationNodes: Record<string, string> = {
  c1509f232f954ce091d8ea7d9341672d: '土建装修移交',
  '8d515780402340b58ad2336b35d85b92': '卫生间装修完成面闭水试验',
  '76d85ebb5d8d498f9164658d73bf228b': '隔音与面板施工',
  '8f29bed3523140c5a3bc6f5d1f412ed5': '吊顶验收',
  cc67d61c4e144b3aa22f309edd80f34a: '成品保护',
  '8b387261976746a1bcb56930906467e7': '公区保洁验收',
  '05c7e9d8f8f54835aa3e41294b6e109e': '腻子打磨',
  '28fb6ac1b7f247628cce1a77d396e5f7': '第二遍油漆观感验收',
  e1855867206a4470a30cfe7130988253: '粘贴墙纸及观感验收',
  '8800bfcdb78e4c4980ded7b751cd0ec9': '入户门完成验收',
  f49bb45e7d5b401f95635499dee0ade8: '户内门完成验收',
  ae32eda92bed494b905bc235df9161f5: '木地板完成验收',
  '0d4c806a49e3418a96c936c3efee1ab6': '五金洁具验收',
  '262886c405fb44408a01c8b810f0e8aa': '大堂装修',
  '971912442ccd4bc48b0a097600cb7dd6': '屋面装饰',
  a1fbb6712b0f403d8fda7277dd09ef6c: '关门验收',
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
    /** Ids of the steps that the rooms of a building show, joined by commas. */
    selectType: string
  }
}

declare module './channels' {
  interface Channels {
    /** The older list of projects is in front again. */
    reportFirmListInit: string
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
    floorImgProgress: ['floorId']

    // What no window opens.
    reportCompanyListSelect: ['areaId'?]
    reportFirmList_content: ['companyId1'?, 'companyName1'?]
    processReport_main: ['detailName'?]
    styleProgress: []
  }
}
