// The tables in which work waits until the server has it.

import type { Channel } from './channels'

/** Who recorded a piece of work, and where. Stands as `recorded` in the JSON column of its row; older rows have none. */
export interface Recorded {
  account: string
  projectId: string
  projectName: string
  officeCode: string
  projectOfficeCode: string
  /** Milliseconds: tells a row from one that replaced it. */
  at: number
  /** The key under which the form keeps its fields. */
  form?: KeptFormKey
  /** Channels that tell other windows when the server has accepted it. */
  news?: Channel[]
}

export type KeptFormKey = `keptForm_${string}`

/** A submission of the newer problem module. */
export interface OutboxRow {
  /** The form's own id for a new problem, the problem's `bugid` for a handling action. */
  id: string
  /** Full address of the endpoint. */
  url: string
  /** JSON of the request, without photos. */
  params: string
  account: string
  /** The page that opens the row again. */
  viewName: string
  /** JSON of that page's state. */
  viewData: string
  /** JSON list of the photos' paths, or empty. */
  fileList: string
  /** Milliseconds. */
  creatTime: string
  /** JSON of what the last failed sending was answered. */
  response: string
  /** JSON of what the pending list shows: `title`, `type`, `location`. */
  extendData: string
}

/** A handling action of the older problem pages, in the table `questionmodel`. */
export interface QueuedAction {
  /** The problem's `bugid`. */
  id: string
  upload_url: string
  /** JSON of the request; `image_path` has the photos' paths joined by "#". */
  pamars: string
  /** JSON with `fixpersonid`, `checkpersonid` and `isClimate`, or empty. */
  viewid_text: string
  /** The page that made the row and opens it again. */
  go_html_name: string
}

/** The tables whose rows may name photos on this phone. */
export const workTables = [
  'outbox',
  'pointQuestionInfo',
  'questionmodel',
  'newPlanTaskManySave_icache',
  'waiteNodeList',
  'waiteNodeDetailList',
  'waiteCheckNodeList',
  'waiteRecheckNodeList',
]

declare module './store' {
  interface StoredRecords {
    /** Rows that the server has accepted and that are still in their table: they are never sent again. */
    acceptedRows: string[]
    /** The fields of a form that is open, or was when the phone ended the app. */
    [form: KeptFormKey]: object
  }
}
