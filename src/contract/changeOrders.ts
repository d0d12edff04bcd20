// Change orders, instructions and owner-supplied materials: what other windows hand to their pages.

/** The user's side: contractor, supervisor, owner's engineer, cost engineer, head of the cost department. */
export type OperatorType = 'SGF' | 'JLY' | 'GCS' | 'CBGCS' | 'CBBJL'

/** A file of an order: `attachmentName` is shown, and names it on the phone. */
export interface Attachment {
  attachmentName: string
  url: string
}

/** One item of a change order or an instruction. */
export interface ChangeItem {
  id: string
  ybgcDetail?: string
  rechangeRecordFiles?: Attachment[]
  /** Of works that are covered later. */
  rechangeRecordAttachments?: Attachment[]
}

declare module './pages' {
  interface PageKeys {
    changeOrderList: []
    changeOrderConf: ['serialId', 'messageid']
    instructionManagement: []
    instructionSheetDetail: ['messageid', 'instructionCommandId']
    approvalDescription: []
    visaHistoricalRecords: []
    visaenClosure: []
    engineeringAccessories: ['rechangeRecordItemFiles']
    standard_rule: []
    statisticalTable: ['alterationVisaDetailId_messageid', 'alterationVisaDetailId']
    InstructionsTheOriginator: []

    // Owner-supplied materials: requisitions, then receipts.
    armourForWoodList: []
    armourForWoodConf: ['armourForWoodConf.orderId', 'armourForWoodConf.closeFlag', 'armourForWoodConf.messageid']
    armourForWoodFallBack: []
    armourWoodConfirmList: []
    armourWoodConfirmConf: [
      'armourWoodConfirmConf.receiveId',
      'armourWoodConfirmConf.servid',
      'armourWoodConfirmConf.messageid',
    ]
    armourWoodConfirmConfNew: [
      'armourWoodConfirmConf.receiveId',
      'armourWoodConfirmConf.servid',
      'armourWoodConfirmConf.messageid',
    ]
    supplyRecords: []

    // The older ones, and their twins that only show.
    fallback: []
    changeOrderConf2: []
    finishOrderList: []
    instructionOrderConf: []
    instructionOrderConf2: []
    fallback2: []
    instructionOrderList: []
    instructionOrderInfo: []
    instructionOrderInfo2: []
    serchUserManage: []
  }
}

declare module './store' {
  interface StoredRecords {
    /** The item whose description and files are shown. */
    rechangeRecordItemFiles: ChangeItem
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
    /** An instruction, or the confirmation of its completion. */
    instructionCommandId: string
    /** A statistical table of changes and visas, and its message. */
    alterationVisaDetailId: string
    alterationVisaDetailId_messageid: string
    /** A goods receipt. */
    'armourWoodConfirmConf.receiveId': string
    'armourWoodConfirmConf.servid': string
    'armourWoodConfirmConf.messageid': string
    /** A requisition; `closeFlag` "1" closes its page after the decision. */
    'armourForWoodConf.orderId': string
    'armourForWoodConf.messageid': string
    'armourForWoodConf.closeFlag': string
  }
}
