// Process acceptance: a contractor reports a process step ("node") at a position, a supervisor accepts it, the owner
// samples it. Numbers and flags arrive as numbers or as texts: compare them with `isSame`.

/**
 * Where a step stands at a position: 0 to be reported, 1 to be accepted, 2 accepted, 3 closed, 4 not reached, 5 reached,
 * 6 spot check passed, 7 acceptance failed, 8 spot check failed.
 */
export type TaskState = number | string

/**
 * What a step is accepted at: DX01 project, DX02 stage, DX03 building, DX04 unit, DX05 storey, DX06 room, DX07 facade,
 * DX08 pile, DX09 basement, DX10 landscape area, DX11 building or basement, DX12 tower crane, DX13 section of one, DX14
 * hoist, DX15 rail of one, DX16 gondola.
 */
export type PositionKind = `DX${string}`

/** A node of the three levels of a stage's process tree. */
export interface ProcessNode {
  /** Of this node in the stage's plan. */
  id: string
  nodeTypeId: string
  nodeName: string
  /** "1" to "3" */
  nodeLevel: string
  /** `nodeTypeId` of the node above. */
  parentId: string
  children?: ProcessNode[]
  /** On the first level: the stage's plan. */
  planId?: string
  isHiddenworks?: number | string
  /** The rest on the third level only. */
  acceptanceObject?: PositionKind
  isSpotCheck?: number | string
  /** 4: accepted everywhere. */
  businessState?: number | string
}

/** The step's task at one position. */
export interface PositionTask {
  subjectId: string
  /** Empty when the position has no task yet. */
  taskId: string
  name: string
  state: TaskState | null
  /** Percent. */
  rate: number | string | null
  subjectType: PositionKind
}

/** What is checked at a step: main-control items are judged, general ones measured. */
export interface AcceptanceItem {
  id?: string
  nodeItemId: string
  itemName: string
  /** 1 for a main-control item. */
  isMainControl: number | string
  isControl?: number | string | null
  /** 1 for hidden works. */
  isHidden?: number | string
  unitType?: string | null
  /** The range of a general item; both bounds are inside. */
  low?: number | string | null
  high?: number | string | null
}

/** An item as it is sent, and as a report shows it. */
export interface NodeItemResult {
  isMainControl: number | string
  nodeItemId: string
  isControl?: number | string | null
  /** 1 qualified, 0 not, -1 not judged; a general item without values has none. */
  isQualified?: number | string
  /** Of a general item: its values, joined by ",". */
  rangeValue?: string
}

/** What `newPlanTaskManySave` takes: a report of one position, its acceptance, or its spot check. */
export interface ProcessReportRequest {
  account: string
  projectId?: string
  /** The stage. */
  projectItemId?: string
  nodeTypeId: string
  planId: string
  relPlanNodeId: string
  roleCode: string
  /** Task and position of an acceptance or a spot check; a contractor's stand in the lists. */
  stastId: string
  stastIdList: string[] | ''
  /** What this step adds to the total, and the total after it, in percent. */
  rate: number | string
  totalRate: number | string
  subjectId: string
  subjectIdList: string[] | ''
  /** The supervisor who accepts. */
  reception: string
  /** The report that is accepted, checked or made again; empty for a new one. */
  manyId: string
  inspection: string
  nodeItemlist: NodeItemResult[]
  /** Addresses; local paths while the request waits. */
  fileUrls: string[]
  /** Kind of the project. */
  isTemplate?: string
  /** Name of the position in a logistics project. */
  taskName?: string
  /** "1" for a key process, whose acceptance needs photos with a sign. */
  cruxProcess?: string
  /** "1" when the owner must check, too. */
  mustCheck?: string
  cruxFileUrls?: unknown[]
}

/** A row of the task list. */
export interface ProcessTask {
  projectId: string
  manyId: string
  stastId: string
  state: TaskState
  /** Percent. */
  rate: number | string
  updateTime: string
  thirdNodeName: string
  firstNodeName: string
  /** Names of the places, joined by ">". */
  address: string
  receptionAccount: string
}

/** An item with its result. */
export type CheckedItem = AcceptanceItem & Pick<NodeItemResult, 'isQualified' | 'rangeValue'>

/** One report with everything in it. */
export interface ProcessReport {
  manyId: string
  stastId: string
  subjectId: string
  planId: string
  nodeTypeId: string
  relPlanNodeId: string
  newPlanTaskMany: {
    state: TaskState
    /** The total in percent, and what the last step has added. */
    totalRate: number | string
    rate: number | string
    /** Name and account of the supervisor. */
    reception: string
    receptionAccount: string
    planId: string
  }
  /** Names of project and stage, of the three nodes and of the places, each joined by ">". */
  projectItem: string
  procedure: string
  address: string
  cruxProcess: string
  mustCheck: string
  mainControlItem: CheckedItem[]
  commonItem: CheckedItem[]
  fileUrls: { fileUrl: string; fileId: string }[]
  cruxFileUrls: { url: string }[]
}

/** A step in the history of a report; opened, it is what `nodeParamsforDetails` holds. */
export interface ProcessReportStep {
  projectId: string
  manyId: string
  stastId: string
  manyDetailType: string
  /** 1 report, 2 acceptance, 3 spot check. */
  flag: number | string
  submitTime: string
  submitUser: string
  /** The total after it, in percent. */
  rate: number | string
  isMainControlItemQualified: boolean
  unqualifiedMainControlItem: { itemName: string }[]
  isCommonItemQualified: boolean
  unqualifiedCommonItem: { itemName: string }[]
}

/** Which report a window is to open. */
export interface ProcessReportToOpen {
  projectId: string
  manyId: string
  /** The task; empty where the opener doesn't know it. */
  stastId: string
  /** The user's role in the project. */
  roleCode?: string
  /** The step of the history that is to be shown, as the history names it. */
  manyDetailType?: string
  /** The notification that led here, or "record" for a step of the history. */
  messageId?: string
}

// --- The report form -----------------------------------------------------------------------------------------------------

/** An item in a form, with what has been found out about it. */
export interface FormItem extends AcceptanceItem {
  /** -1 not yet known, 0 not qualified, 1 qualified. */
  isQualified: number | string
  /** The measured values as typed, joined by ",". */
  rangeValue: string
}

/** A position that is reported, with the places above it that led there, the highest first. */
export interface PositionEntry extends PositionTask {
  subjectTabList: PositionTab[]
}

export interface PositionTab {
  id: string
  subjectName: string
}

/** What the report form holds. Saved reports keep it, with `SavedReport`, to open the form again. */
export interface ReportForm {
  projectId: string
  projectName: string
  projectType: string
  /** The stage. */
  projectItemId: string
  projectItemName: string
  /** The third-level node: its type, its plan and its place there, and the names of the three nodes joined by ">". */
  nodeTypeId: string
  planId: string
  relPlanNodeId: string
  procedureDes: string
  acceptanceObject: PositionKind | ''
  /** 1 when the node has hidden works: its report needs photos, all from the camera. */
  isHiddenAcceptance: number
  /** The chosen positions. */
  subjectIdList: PositionEntry[]
  /** Name of the position in a logistics project. */
  taskName: string
  /** The name that came with the node: whoever typed another one keeps it when the node changes. */
  sampleName?: string
  /** Account and name of the supervisor who is to accept. */
  reception: string
  receptionDes: string
  /** Paths of the photos, and of all that came from the album. */
  fileUrls: string[]
  imgPathFromAlbum: string[]
  Model_newRelPlanNodeItemList: {
    /** Whose items they are: those of a node that was chosen since may still be on their way. */
    relPlanNodeId: string
    nodeItemListMain: FormItem[]
    nodeItemListCommon: FormItem[]
  }
}

/** What a saved report keeps beside the form: it is about one position. */
export interface SavedReport extends Omit<ReportForm, 'subjectIdList'> {
  /** Id of its row in `newPlanTaskManySave_icache`. */
  icacheId: string
  stastIdListObj: PositionEntry
  stastIdList: [taskId: string]
  subjectIdList: [subjectId: string]
  /** Names of the places above the position, joined by ">", and of the position. */
  subjectTabListDes: string
  subjectListDescribe: string
  /** Names from the stage down, joined by ">". */
  address: string
  rate: number | string
  totalRate: number | string
  /** Milliseconds. */
  creatTime: number
  /** The position picker, as forms of an earlier version have left it. */
  Model_subjectHeaderTabData?: { subjectTabList?: PositionTab[] } | ''
}

// --- Acceptance, spot check, and another report ----------------------------------------------------------------------------

/** What the form of all three holds. Saved ones keep it, to open the form again. */
export interface AcceptanceForm extends Omit<
  ProcessReport,
  'mainControlItem' | 'commonItem' | 'fileUrls' | 'cruxFileUrls'
> {
  projectId: string
  projectType: string
  roleCode: string
  /** JL accepts, JF samples, SGF reports again. */
  roleGroup: string
  mainControlItem: FormItem[]
  commonItem: FormItem[]
  /** Paths of the photos, and of those with the sign of a key process. */
  fileUrls: string[]
  cruxFileUrls: string[]
  /** The new total, in percent. */
  totalRate: number | string
  /** What a supervisor has set it to, where a failed item has taken it back. */
  chosenRate?: number | string
}

declare module './pages' {
  interface PageKeys {
    nodeManagement: []
    pendingList: []
    acceptanceDetail: ['nodeParamsforDetails']
    historicalRecord: ['nodeParamsforDetails']
    /** Opened for a report, or from the pending list. */
    supervisorAcceptance: ['nodeParamsforDetails'] | ['node_viewid_text_pendingList', 'pendingListPageFlag']
    quoteAcceptance: ['node_viewid_text_pendingList'?, 'pendingListPageFlag'?]

    quoteAgain: []
    receiver: []
    samplingInspection: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** "1": the form that opens shows the saved report of `node_viewid_text_pendingList`. */
    pendingListPageFlag: string
    /** "3": the safety meetings that open next are those about the installation of large machines. */
    mechanicsType: string
  }
  interface StoredRecords {
    nodeParamsforDetails: ProcessReportToOpen
    /** With the id of its row in `newPlanTaskManySave_icache`: a `SavedReport` or an `AcceptanceForm`, by the page of the row. */
    node_viewid_text_pendingList: { icacheId: string }
    /** What the next report starts with. */
    lastDataOfModel_quoteAcceptance: LastReport
  }
}

export type LastReport = {
  account: string
  /** Of the user's role. */
  roleGroupList: string
  /** Kind of the project. */
  isTemplate: string
} & Pick<
  ReportForm,
  | ('projectId' | 'projectName' | 'projectItemId' | 'projectItemName' | 'procedureDes' | 'nodeTypeId' | 'planId')
  | (
      | 'relPlanNodeId'
      | 'acceptanceObject'
      | 'isHiddenAcceptance'
      | 'reception'
      | 'receptionDes'
      | 'taskName'
      | 'sampleName'
    )
>
