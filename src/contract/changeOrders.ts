// Change orders and instructions.

/** The user's side: contractor, supervisor, owner's engineer, cost engineer, head of the cost department. */
export type OperatorType = 'SGF' | 'JLY' | 'GCS' | 'CBGCS' | 'CBBJL'

/** A file of an order: `attachmentName` is shown, and names it on the phone. */
export interface Attachment {
  attachmentName: string
  url: string
  /** Its size, as shown. */
  kdFormatSize?: string
}

/** One item of a change order or an instruction. */
export interface ChangeItem {
  id: string
  /** Its heading, and what it is about. */
  reviseItemId?: string
  reviseDetails?: string
  rechangeRecordFiles?: Attachment[]
  /** Of works that are covered later. */
  ybgcDetail?: string
  rechangeRecordAttachments?: Attachment[]
  /** Once the work is done. */
  finishDate?: string
  finishDesc?: string
  /** The same time, as the record of the completion names it. */
  finish_date?: string
  /** Of the finished work: 0 waits for a decision, 1 was approved, 2 returned. */
  status?: number | string
}

/** A change order in its list: a change that somebody has asked for. */
export interface ChangeOrderRow {
  serialId: string
  /** 0 waits for a decision, 1 and 2 are decided. */
  status: number | string
  /** With whom it lies. */
  statusDesc?: string
  /** 0 site visa, 1 design change. */
  serialType: number | string
  /** The subject. */
  changeStyle: string
  /** The stage. */
  proName?: string
  receivetime: string
  createUser?: string
}

export interface ChangeOrder extends ChangeOrderRow {
  /** Account of whoever has to act now; empty for nobody. */
  dealperson?: string
  pName?: string
  changeReason?: string
  changeDesc?: string
  qualityDesc?: string
  companyname?: string
  contractName?: string
  changeStartTime?: string
  changeEndTime?: string
  rechangeRecordDetails?: ChangeItem[]
}

/** An instruction in its lists: a change that a contractor is to carry out. */
export interface InstructionRow {
  commandId: string
  /** The confirmation of its completion. */
  sureId?: string
  /** Its change order. */
  serialId: string
  /** The last step that it has reached: 60 issued, 70 reported as done, 80 to 100 approved, then settled up to 130. */
  recommandStatus: number | string
  recommandStatusDesc: string
  updateTime: string
  changeStyle: string
  changeReason: string
}

export interface Instruction extends InstructionRow {
  /** Account of whoever has to act now; empty for nobody. */
  dealperson?: string
  proName?: string
  /** The owner's engineer. */
  lanshiIdName?: string
  /** The supervisor. */
  ownCheckName?: string
  projectManageName?: string
  sendtime?: string
  companyname?: string
  contractName?: string
  /** Quantities. */
  gcl?: string
  gclFiles?: Attachment[]
  changeStartTime?: string
  /** By when the work has to be done, and by when it is expected to be. */
  endtime?: string
  changeEndTime?: string
  logList?: InstructionStep[]
  rechangeRecordDetails?: ChangeItem[]
}

/** The finished work of an instruction, as its contractor has reported it. */
export interface Completion {
  /** Account of whoever has to act now; empty for nobody. */
  dealperson?: string
  /** The instruction, and its change order. */
  commandNo?: string
  serialId?: string
  statusDesc?: string
  changeStyle?: string
  changeReason?: string
  changeDesc?: string
  qualityDesc?: string
  proName?: string
  contractName?: string
  changeStartTime?: string
  changeEndTime?: string
  finishDesc?: string
  rechangeRecordDetails?: ChangeItem[]
}

/** `status` 0 not reached, 1 passed, 2 to 4 returned; `step` is the `recommandStatus` that it stands for. */
export interface InstructionStep {
  logTitle: string
  status: number | string
  step: number | string
}

/** What somebody has done with an order, or is still to do. */
export interface OrderLogEntry {
  logTitle: string
  /** 0 waits, 1 done, 2 returned. */
  status: number | string
  statusDesc?: string
  logUser?: string
  logUserRole?: string
  mobile?: string | null
  userPhoto?: string
  /** When it was done, and when it came to the person. */
  statusTimeStr?: string
  sendTimeStr?: string
  remark?: string | null
  imagelist?: { imagepath: string }[]
  /** The instruction that the step concerns. */
  commandid?: string | null
}

/** The changes of a period under one contract. */
export interface StatisticalTable {
  proName?: string
  startDate?: string
  endDate?: string
  contractName?: string
  contractNo?: string
  /** How many design changes, and how many site visas. */
  alterationCount?: number | string
  visaCount?: number | string
  detailList?: Pick<ChangeOrderRow, 'serialId' | 'serialType' | 'changeStyle' | 'receivetime'>[]
}

/** What is written along with the keys of an order. */
type Aside = ['serialId'?, 'orderStatus'?, 'todoOrNoticeServtype'?, 'todoOrNoticeServparm'?, 'projectName'?]

declare module './pages' {
  interface PageKeys {
    changeOrderList: []
    changeOrderConf: ['serialId', 'messageid', ...Aside]
    instructionManagement: []
    instructionSheetDetail: ['messageid', 'instructionCommandId']
    approvalDescription: ['instructionSureId', 'instructionReturnBtn']
    visaHistoricalRecords: ['instructionCommandId', 'instructionSerialId']
    visaenClosure: ['arrFileUrl']
    engineeringAccessories: ['rechangeRecordItemFiles']
    standard_rule: []
    statisticalTable: [
      'alterationVisaDetailId_messageid',
      'alterationVisaDetailId',
      /** For a notification. */
      'alterationVisaButtonHidden'?,
    ]
    InstructionsTheOriginator: []

    // The older ones, and their twins that only show.
    fallback: ['serialId'?]
    changeOrderConf2: ['serialId', 'messageid', ...Aside]
    finishOrderList: []
    instructionOrderConf: ['sureId', 'finishCommandId', 'messageid', 'OperatorType'?, ...Aside]
    instructionOrderConf2: ['sureId', 'messageid', 'OperatorType'?, ...Aside]
    fallback2: ['sureId'?, 'OperatorType'?]
    instructionOrderList: []
    instructionOrderInfo: ['sureId', 'messageid', ...Aside]
    instructionOrderInfo2: ['sureId', 'messageid', ...Aside]
    /** "instructionOrder" for the page of finished work; otherwise the answer goes to that of a change order. */
    serchUserManage: ['serchUserType'?]
  }
}

declare module './store' {
  interface StoredRecords {
    /** The item whose description and files are shown. */
    rechangeRecordItemFiles: ChangeItem
    arrFileUrl: Attachment[]
  }
  interface StoredTexts {
    /** Empty for everybody who has no side; "ZJS" is left by the lists of change orders and requisitions. */
    OperatorType: OperatorType | 'ZJS' | ''
    /** Status of the order or message that was opened: "1" and "2" are handled, and hide the buttons. */
    orderStatus: string
    /** Type and sub-type of the message that led to the order. */
    todoOrNoticeServtype: string
    todoOrNoticeServparm: string
    /** The message that led to an order. */
    messageid: string
    /** A change order. */
    serialId: string
    /** For the older pages: the completion of an instruction, or the instruction itself where it is issued. */
    sureId: string
    /** The instruction whose completion is to be confirmed. */
    finishCommandId: string
    projectName: string
    serchUserType: string
    /** An instruction, or the confirmation of its completion. */
    instructionCommandId: string
    /** Its change order. */
    instructionSerialId: string
    /** The completion to be decided, and "1" to return it. */
    instructionSureId: string
    instructionReturnBtn: '' | '1'
    /** A statistical table of changes and visas, and its message. */
    alterationVisaDetailId: string
    alterationVisaDetailId_messageid: string
    /** "1" for a table that counts as confirmed when it is read. */
    alterationVisaButtonHidden: string
  }
}

declare module './channels' {
  interface Channels {
    /** The completion of an instruction was decided: its detail closes. */
    visaClosePage: 'closePage'
  }
}
