// Owner-supplied materials: the requisitions of contractors, and the receipts of what suppliers deliver for them.

export type Quantity = number | string

/** A material as it was asked for, shipped or received. */
export interface MaterialItem {
  materielName: string
  materielType?: string | null
  materielUnit?: string | null
  /** Asked for. */
  needCount?: Quantity
  /** Shipped; some suppliers don't say. */
  factCount?: Quantity | null
  receiveCount?: Quantity | null
}

export interface RequisitionRow {
  orderId: string
  /** 0 waits for approval, 1 approved, 2 ordered; anything else was sent back. */
  status: Quantity
  submitDate: string
  /** What it is about, in a few words. */
  materielName: string
  /** Who needs it. */
  companyname?: string
}

export interface Requisition extends RequisitionRow {
  createUser?: string
  mobile?: string
  /** The stage. */
  proName?: string
  /** By when it is needed. */
  needDate?: string
  /** Why it was sent back. */
  comment?: string
}

export interface ReceiptRow {
  /** The requisition that was delivered; it isn't always named. */
  orderId?: string
  receiveId: string
  /** 1 when all three parties have confirmed it. */
  status: Quantity
  /** Who confirms next: 0 contractor, 1 supervisor, 2 owner's engineer. */
  turn?: Quantity
  submitDate: string
  materielName: string
  supplierName?: string
}

export interface Receipt extends Omit<ReceiptRow, 'turn'> {
  proName?: string
  /** Whom to call about it. */
  contacts?: { roleName: string; userName: string; mobile?: string | null }[] | null
  detailList?: MaterialItem[]
  /** Why it was voided. */
  rejectReason?: string
}

/** A material as somebody has confirmed it. */
export type ConfirmedItem = Record<
  'materielName' | 'materielType' | 'materielUnit' | 'factCount' | 'receiveCount',
  string
>

/** How far a requisition has been supplied. */
export interface SupplyRecords {
  orderId: string
  detailList: {
    materielName: string
    /** Percent of what was asked for. */
    cnt: number
    factReceiveQty: number
    needCount: number
  }[]
  hisreceiveList: Shipment[]
}

export interface Shipment {
  receiveId: string
  date: string
  /** Its heading. */
  count?: string
  factReceiveQty?: number | null
  receiveList: { materielName: string; factCount?: number | null; factReceiveQty?: number | null }[]
}

declare module './pages' {
  interface PageKeys {
    armourForWoodList: []
    armourForWoodConf:
      | ['armourForWoodConf.orderId', 'armourForWoodConf.messageid', 'armourForWoodConf.closeFlag'?]
      | ['WoodConf.orderId', 'armourForWoodConf.orderId'?]
    armourForWoodFallBack: ['WoodConf.orderId']
    armourWoodConfirmList: []
    armourWoodConfirmConf: HandedReceipt
    armourWoodConfirmConfNew: HandedReceipt
    supplyRecords: ['orderId']
  }
}

/** From a message, or from the list. */
type HandedReceipt =
  | [
      'armourWoodConfirmConf.receiveId',
      'armourWoodConfirmConf.messageid',
      'armourWoodConfirmConf.servid'?,
      'armourWoodConfirmConf.closeFlag'?,
    ]
  | ['WoodConfirmConf.receiveId', 'WoodConfirmConf.orderId', 'armourWoodConfirmConf.receiveId'?]

declare module './store' {
  interface StoredTexts {
    /** A requisition that a message leads to, with that message; `closeFlag` is "1" for a to-do. */
    'armourForWoodConf.orderId': string
    'armourForWoodConf.messageid': string
    'armourForWoodConf.closeFlag': string
    /** The requisition that was opened last. */
    'WoodConf.orderId': string
    /** A receipt that a message leads to; nobody takes it from `servid`, nor reads the "1" of a to-do in `closeFlag`. */
    'armourWoodConfirmConf.receiveId': string
    'armourWoodConfirmConf.messageid': string
    'armourWoodConfirmConf.servid': string
    'armourWoodConfirmConf.closeFlag': string
    /** The receipt that was opened last. */
    'WoodConfirmConf.receiveId': string
    'WoodConfirmConf.orderId': string
    /** The requisition whose supply records are shown. */
    orderId: string
  }
}

declare module './channels' {
  interface Channels {
    /** Something was decided: the older work page counts again what waits. */
    'reflash.getInfoNums': ''
  }
}
