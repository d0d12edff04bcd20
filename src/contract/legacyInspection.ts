// The older inspection: self-check, acceptance and spot check of places, and what has come of them.

/** The submission of places that a page shows, and the message that led there. */
type OfSubmission = ['nodelistid', 'nodeTypeId'?, 'messageid'?]

declare module './pages' {
  interface PageKeys {
    nodeSelfCheck: []
    entering: ['nodelistid'?, 'nodeTypeId'?]
    backLogListToEntering: OfSubmission
    chooseJLManage: []
    waitingNodeList: []
    nodeInspection: []
    nodeInspectionCheck: []
    nodeInspectionCheckMes: []
    nodeInspectionReCheck: []
    nodeInspectionCheckDetail: []
    failNodeTonodeInspection: []
    nodeHistoryInfo: []

    getNodeList: []
    getNodeListCheck: []
    getNodeListJia: []
    getNodeListSubmit: []
    getNodeListSubmitJly: []
    getNodeListLocal: []
    getNodeDetail: OfSubmission
    getNodeDetailSubmit: OfSubmission
    getNodeDetailSubmit2: []
    getNodeDetailSubmitJia: OfSubmission
    getNodeDetailSubmitMes: []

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
    'nodeInspection/searchPile2': ['stagesID', 'builddesc', 'checkRoomList', ...StepKeys]

    // Charts.
    stagesList: []
    buildingShow: []
    buildingShow1: []
    buildingShow2: []
    floorImgProgressCheck2: []
    'nodeInspection/floorImgProgress': []
    'nodeInspection/processReport': []
    'nodeInspection/processReport_content': []
    'nodeInspection/eleDetail': []
    'nodeInspection/gardenDetail': []
  }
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

/** Who has inspected, and asks for an inspection: contractor, supervisor, owner. */
export type Inspection = '1' | '2' | '3'

declare module './store' {
  /** What the windows of the inspection hand to each other. A place is whatever the step is inspected at. */
  interface StoredTexts {
    /** Places that were submitted together. */
    nodelistid: string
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
    committype: Inspection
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
    /** The supervisor who was tapped. */
    chooseJianLiId: string
    chooseJianLiName: string
  }

  interface StoredRecords {
    /** What the server knows of the places to be sampled, for the search for piles. */
    checkRoomList: PlaceRecord[]
  }
}
