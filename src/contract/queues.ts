// The tables in which work waits until the server has it.

import type { Channel } from './channels'
import type { StoredRecords, StoredTexts } from './store'

/** In whose name, and for which project, something goes out. */
export interface Envelope {
  account: string
  /** How a watermark names the person. */
  person: string
  projectId: string
  projectName: string
  /** The codes that the user record holds in the project. */
  officeCode?: string
  projectOfficeCode?: string
  /** Milliseconds: when it was written down, which its photos show; not there for what goes out at once. */
  at?: number
}

/** What a piece of work says of itself: `recorded` in the JSON column of its row. Older rows have less of it, or nothing. */
export interface Recorded extends Envelope {
  /** Milliseconds: tells a row from one that replaced it. */
  at: number
  /** The name of the work, also where its form has kept it. */
  work?: string
  /** Channels that tell other windows when the server has accepted it. */
  news?: Channel[]
  /** There while its request is out, and afterwards when no answer came: it may have arrived. */
  unanswered?: UnansweredRequest
}

export interface UnansweredRequest {
  /** When it first went out, by the server's clock and written as the server does. */
  since: string
  /** What the photos are called on the file server: those of each try. */
  photos: string[]
  /** What went out, where a form has it, or where its row has been changed since. */
  sent?: object
}

/** What a window holds to be sent; `keptWork.ts` has more about it. */
export interface Work {
  name: string
  /** It was to go out, and may not have: whoever leaves the form finds it again. */
  isTried?: boolean
  /** There for a post as for a row. */
  unanswered?: UnansweredRequest
}

export type KeptFormKey = `keptForm_${string}`

/** What the user has entered into a form that the phone may end at any moment. */
export interface KeptForm {
  work: Work
  /** A digest of what the form was opened with: it comes back to the same only. */
  opened: string
  /** None where all of it stands in rows that wait for the server. */
  fields: object
  /** Milliseconds: when it was written last. The work may have begun long before, as that of a draft. */
  at: number
}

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
  /** The problem's `bugid`: of several actions on it the latest waits. */
  id: string
  upload_url: string
  /** JSON of the request; `image_path` has the photos' paths joined by "#". */
  pamars: string
  /** JSON with `fixpersonid`, `checkpersonid` and `isClimate`, or empty. */
  viewid_text: string
  /** The page that made the row and opens it again. */
  go_html_name: string
}

/** A problem of the older problem screens, in the table `pointQuestionInfo`. */
export interface QueuedProblem {
  /** The room and the marker's number, or an id of its own for a problem without a mark. */
  id: string
  sortNum: string
  /** The stage. */
  point_x: string
  /** The project. */
  point_y: string
  /** Id and name of the rectifier's company, joined by ",". */
  page_w: string
  page_h: string
  bugtypeid: string
  /** "1" urgent, "0" not. */
  ifhurry: string
  /** The deadline, "yyyy-MM-dd". */
  askdate: string
  bugdesc: string
  fixpersonid: string
  checkpersonid: string
  ccpersonid: string
  fixpersonName: string
  checkpersonName: string
  ccpersonName: string
  /** JSON of the marks: for each its left and top position and the width and height of the drawing area. */
  locationpoint: string
  /** The names of the place's levels joined by ">". */
  roomdesc: string
  bugtypedesc: string
  /** The photos' paths joined by ",". */
  question_img: string
  /** "0" place chosen, "3" marks saved, "1" form saved: waits to be sent. */
  form_flag: string
  roomId: string
  /** "0" room, "1" basement, "2" pile, "3" landscape area, "4" other place, "5" site plan. */
  tableflag: string
  filegourpid: string
  /** "1" problem check, "2" simulated acceptance, "3" patrol. */
  isClimate: string
  /** JSON of `ProblemNotes`, or empty. */
  parma: string
}

export interface ProblemNotes {
  /** 1 for a problem on a zoned drawing, which the next three are about. */
  isNew?: 1
  apartmentId?: string
  /** What each mark is about, in the order of the marks. */
  thermalRegion?: { precinctsId: string; thermalId: string }[]
  /** The same as the form shows it. */
  loctionList?: MarkedZone[]
  /** What the pickers of the form begin with. */
  choices?: Partial<StoredTexts & StoredRecords>
}

/** The zone in which a mark lies, with what there it may be about: the ceiling or the floor slab, or the one wall. */
export interface MarkedZone {
  precinctsid: string
  precinctsname: string
  /** 1 the mark is on a wall, 2 in a zone. */
  type: 1 | 2
  /** `hotflag` is 1 for the chosen one. */
  hotList: { hotid: string; hotname: string; hotflag: 0 | 1 }[]
}

/**
 * A process report, its acceptance or its spot check, in the table `newPlanTaskManySave_icache`. The last four columns
 * are there for the filters of the list.
 */
export interface QueuedReport {
  /** Stage, node and position of a new report, joined by "_"; else the report's `manyId`. */
  id: string
  upload_url: string
  /** JSON of the request, a `ProcessReportRequest`; photos are paths. */
  pamars: string
  /** JSON of what the form needs to open again. */
  viewid_text: string
  account: string
  /** The page that made the row and opens it again, with an extension. */
  go_html_name: string
  position: string
  /** Name of the first-level node. */
  nodeType: string
  projectId: string
  /** Kind of the project; for housing with "-01" when the node has hidden works, else "-00". */
  type: string
}

/** Work of the older inspection: a row of each of its four tables, `waiteNodeList` and so on. */
export interface NodeOutboxRow {
  id: string
  /** JSON of what is sent: the places of a list, or the record of one place. */
  pamars: string
  /** JSON of what lists show of it, and of what opens it again. */
  view_text: string
}

/** The tables whose rows may name photos on this phone: what none of them names is removed. */
export const workTables = [
  'outbox',
  'pointQuestionInfo',
  'questionmodel',
  'newPlanTaskManySave_icache',
  'waiteNodeList',
  'waiteNodeDetailList',
  'waiteCheckNodeList',
  'waiteRecheckNodeList',
] as const

export type WorkTable = (typeof workTables)[number]

declare module './store' {
  interface StoredRecords {
    /** Rows that the server has accepted and that are still in their table: they are never sent again. */
    acceptedRows: string[]
    /** The fields of a form that is open, or was when the phone ended the app. */
    [form: KeptFormKey]: KeptForm
  }
}
