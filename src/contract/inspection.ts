// The older inspection: self-check, acceptance and spot check of places, and what has come of them.

/** The submission of places that a page shows, its project as for `PlaceKeys`, and the message that led there. */
type OfSubmission = ['nodelistid', 'jia_proid', 'nodeTypeId'?, 'messageid'?, 'nodeTypeName'?, 'builddesc'?]

/** What every form is handed. Whoever has no project of its own writes `jia_proid` empty: the current one is meant. */
type PlaceKeys = [
  ...['houseid', 'roomname', 'committype', 'nodecheckid', 'jia_proid'],
  ...['builddesc'?, 'nodeTypeId'?, 'nodeTypeName'?, 'nodeInspectionType'?],
]

/** The chosen places, as lists in step. */
type ListKeys = ['roomIds'?, 'roomNames'?, 'fpresents'?, 'nodeFPresents'?, 'nodeHouseIds'?]

declare module './pages' {
  interface PageKeys {
    nodeSelfCheck: []
    /** Places to report, which the keys hold; a list that was opened again keeps its project. */
    entering: ['jia_proid', 'fromPage'?, 'nodelistid'?, 'messageid'?, ...StepKeys, 'builddesc'?, 'stagesId'?]
    backLogListToEntering: OfSubmission
    /** Supervisors for a place and a step. */
    chooseJLManage: ['houseid'?, 'nodeTypeId'?]
    waitingNodeList: []
    nodeInspection: [...PlaceKeys, 'fpresent'?]
    nodeInspectionCheck: [...PlaceKeys, 'beforeProgress'?, 'fpresent'?]
    nodeInspectionCheckMes: PlaceKeys
    nodeInspectionReCheck: [...PlaceKeys, 'nodeHouseId'?, 'fpresent'?]
    nodeInspectionCheckDetail: PlaceKeys
    failNodeTonodeInspection: ['houseid', 'roomname', 'committype', 'nodeInspectionType', ...StepKeys, 'builddesc'?]
    nodeHistoryInfo: ['houseid', 'nodeTypeId']

    getNodeList: []
    getNodeListCheck: []
    getNodeListJia: []
    getNodeListSubmit: []
    getNodeListSubmitJly: []
    getNodeListLocal: []
    getNodeDetail: OfSubmission
    getNodeDetailSubmit: OfSubmission
    getNodeDetailSubmit2: ['jia_proid', 'nodeTypeId'?, 'nodeTypeName'?, 'builddesc'?, ...ListKeys]
    getNodeDetailSubmitJia: OfSubmission
    getNodeDetailSubmitMes: OfSubmission
    getNodeDetailPopPage: PlaceKeys
    getNodeDetailPopPageSubmit: PlaceKeys

    // Places to report, and with a 2 at the end to sample.
    'nodeInspection/searchRoom': StepKeys
    'nodeInspection/searchRoom2': StepKeys
    'nodeInspection/searchStorey': StepKeys
    'nodeInspection/searchStorey2': StepKeys
    'nodeInspection/searchFace': StepKeys
    'nodeInspection/searchFace2': StepKeys
    'nodeInspection/searchFloor': StepKeys
    'nodeInspection/searchFloor2': StepKeys
    'nodeInspection/searchStage': StepKeys
    'nodeInspection/searchStage2': StepKeys
    'nodeInspection/searchPile': ['stagesID', 'builddesc', ...StepKeys]
    'nodeInspection/searchPile2': ['stagesID', 'builddesc', 'checkRoomList'?, ...StepKeys]

    // Charts.
    stagesList: []
    buildingShow: OfStage
    buildingShow1: OfStage
    buildingShow2: OfStage
    floorImgProgressCheck2: []
    'nodeInspection/floorImgProgress': ['floorId', 'floorName'?, 'stageName'?]
    'nodeInspection/processReport': OfStage
    'nodeInspection/processReport_content': []
    'nodeInspection/eleDetail': OfStage
    'nodeInspection/gardenDetail': OfStage
  }
}

/** The stage that a chart is about, and what was tapped to get there. */
type OfStage = ['stageId'?, 'stageName'?, 'detailName'?, 'projectName'?]

/** The steps that the inspection knows. */
export interface StepCategory {
  name: string
  childtrees?: StepBlock[]
}

export interface StepBlock {
  name: string
  childtrees?: InspectedStep[]
}

export interface InspectedStep {
  id: string
  name: string
  /** As `node_scopetype`. */
  scopetype?: string | number
}

/** The first level of the steps, by the ids with which the server narrows lists of submissions. */
export const stepCategories: Record<string, string> = {
  '13f699df269c424bb69c48dc3689c586': '机电',
  '0c1cc353ff9e40d885e331c9465cd827': '土建',
  '6ece9dda56ca49ea96e5f7e890692c63': '装修',
  '6d67def141f54b57a575c2b9e8948b65': '园建',
}

/** The step for which places are chosen. */
type StepKeys = ['nodeTypeId'?, 'nodeTypeName'?, 'node_scopetype'?, 'node_parentBlockName'?]

/** What the server knows of a place for a step, whether it is to be reported (`getfiltercreate`) or sampled. */
export interface PlaceRecord {
  houseid: string | number
  /** 1 reported. 2 accepted, so that it may be sampled. 3 sampled. */
  lstatus: string | number
  /** Percent. Nothing, also as a number 0, means all; the text "0" means none. */
  fpresent?: string | number
  /** The record that a sample belongs to; only for places to be sampled. */
  nodeHouseId?: string | number
}

declare module './pages' {
  interface PageAnswers {
    chooseJLManage: Supervisor
  }
}

export interface Supervisor {
  account: string
  name: string
}

/** Who has inspected, and asks for an inspection: contractor, supervisor, owner. */
export type CommitType = '1' | '2' | '3'

/** What is checked at a step: main-control items are judged, general ones measured. */
export interface InspectionItem {
  id: string
  /** 0 main-control, 1 general. */
  termtype: number | string
  termtitle: string
  termname: string
  unittype: string
  /** "=><=", ">=", "<=", "=", "><", ">", "<"; anything else takes every value. */
  comparetype: string
  low: string
  high: string
  /** The allowed deviation, in words. */
  vdesc: string
}

/** What was found at one place. The server gets it as it stands. */
export interface NodeInspectionInfo {
  proid: string
  houseid: string
  typeid: string
  committype: string
  roomname: string
  /** Where the place lies. */
  roomdesc: string
  nodetypedesc: string
  /** 1 qualified, 0 not. */
  mainpass: number
  /** The main-control items, then the general ones. */
  termlist: InspectedTerm[]
  /** Photos on this phone. */
  imglist: string[]
  /** Percent. */
  fpresent?: string | null
  lastfpresent?: string
}

export interface InspectedTerm {
  typeid: string
  termid: string
  termname: string
  /** "0" main-control, "1" general. */
  nodeType: string
  /** 1 ignored. */
  ifn: number
  /** Of a main-control item: 1 qualified, 0 not. */
  mvalue?: number
  /** Of a general item: its values, joined by ",", and how many of them fit, as "66.67%". */
  lvalue?: string
  lpersent?: string
}

/** The latest inspection of a place, as the server tells it. */
export interface NodeDetailRecord {
  /** 0 none, 1 self-check, 2 accepted by the supervisor, 3 sampled by the owner. */
  status: number | string
  nodeId: string
  mainItemList?: { termId: string; ifn: number | string; value: number | string }[] | null
  commonItemList?:
    { termId: string; ifn: number | string; percent: string; valueList?: (number | string)[] | 'null' | null }[] | null
  picList?: string[] | null
}

/** An inspection in the history of a place. */
export interface InspectionStep {
  /** "yyyy-MM-dd HH:mm:ss" */
  nodeDate: string
  /** 1 self-check, 2 acceptance, 3 spot check. */
  nodedetailtype: number | string
  userName: string
  /** What wasn't qualified. */
  mainItemList?: { termid: string; termname: string }[] | null
  commonItemList?: { termid: string; termname: string }[] | null
}

/** A place of a list that is reported. */
export interface ReportedPlace {
  houseid: string
  roomname: string
  /** Where it lies, with its own name at the end. */
  roomdesc: string
  /** The server's record of it; empty when there is none. */
  termrecordid: string
}

/** One node type, reported for several places at once. */
export interface NodeListRow {
  nodelistid: string
  typeid: string
  nodetypedesc: string
  /** The names above the places, with "&gt;" between. */
  builddesc: string
  /** The names of the places. */
  houselistname: string
  createtime: string
  /** Name of the contractor. */
  upaccount: string
  proid: string
  /** 1 when every place is complete. */
  liststatus: number | string
}

/** A submission that only the phone knows. */
export interface LocalSubmission extends Pick<NodeListRow, 'builddesc' | 'typeid' | 'nodetypedesc' | 'createtime'> {
  houseid: string[]
  houselistname: string[]
}

/** A place of a submission, as its viewer is to see it. */
export interface NodeDetailRow {
  /** The server's record of the place. */
  detailid: string
  houseId: string
  roomname: string
  /** With the names above it, of which only the last is followed by a plain ">". */
  roomdesc: string
  noteTypeDesc: string
  /** For contractors 0 to be checked, 1 checked; for others 0 to be accepted, 1 accepted, 2 sampled. */
  status: number | string
  /** 1 passed, 0 failed, -1 not judged yet. */
  mainpass: number | string
  /** Its latest inspection: 1 self-check, 2 acceptance, 3 spot check. */
  lstatus: number | string
  /** Percent. */
  fpresent: number | string | null
}

declare module './channels' {
  interface Channels {
    /** JSON list of the places that wait to be sent from now on, each marked as in `saveRoomIds`. */
    placesQueued: string
    /** The same for places whose record the server has from now on. */
    placesSent: string
  }
}

declare module './store' {
  /** What the windows of the inspection hand to each other. A place is whatever the step is inspected at. */
  interface StoredTexts {
    /** Places that were submitted together. */
    nodelistid: string
    /** Of a submission that only the phone knows: where it lies, and its step. */
    roomdesc: string
    nodetypedesc: string
    nodeTypeId: string
    nodeTypeName: string
    /** The kind of place of the step: "0" rooms, "1" storeys, "2" facades, "3" landscape, "4" basements, "5" piles … */
    node_scopetype: string
    /** The block of steps that the step belongs to. */
    node_parentBlockName: string

    // The chosen places, as lists in step; see `chosenPlaces`.
    roomIds: string
    roomNames: string
    fpresents: string
    nodeHouseIds: string
    nodeFPresents: string
    /** Where they lie: the names above them, with "&gt;" between. */
    builddesc: string
    /** Their stage; the search for piles is handed it as `stagesID`. */
    stagesId: string
    stagesID: string

    // The place that a form is about.
    houseid: string
    roomname: string
    committype: CommitType
    /** "0" new, "1" saved on this phone, "2" submitted. */
    nodeInspectionType: string
    /** The waiting row that holds its record. */
    nodecheckid: string
    /** Its progress in percent, now and at the acceptance before. */
    fpresent: string
    beforeProgress: string
    /** The server's record of it. */
    nodeHouseId: string
    /** Its project, where that isn't the current one. */
    jia_proid: string

    /** A mark for each place that waits in a list, joined by ",". */
    saveRoomIds: string
    /** "waitingNodeLst" when a waiting list was opened again. */
    fromPage: string
    /** What was asked last before places were reported that nobody has checked. */
    msg: string
    /** The title that the supervisor's list of submissions is to take; empty once it has. */
    jianliprocessstatus: string
    /** The building whose rooms are shown, also by its id, `floorId`. */
    floorName: string
    projectName: string

    /** The supervisor who was tapped. */
    chooseJianLiId: string
    chooseJianLiName: string
  }

  interface StoredRecords {
    /** Nothing fills it as yet. */
    nodetypeList: StepCategory[]
    nodeListLocal: LocalSubmission[]
    /** What the server knows of the places to be sampled, for the search for piles. */
    checkRoomList: PlaceRecord[]
  }
}
