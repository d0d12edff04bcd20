// To-dos and task notifications, as the server sends them.

export interface Message {
  messageid: string
  /**
   * 1 problem check, 2 change order or visa, 3 owner-supplied material, 6 registration, 7 process report, 8 project
   * approval, 11 simulated acceptance, 13 sample acceptance, 14 patrol. Numbers arrive as texts, too.
   */
  servtype: number | string
  /** What is to be done with the object; its meaning depends on the type. */
  servparm: number | string
  /** The object: a problem, an order, a receipt, a process report, an application. */
  servid: string
  projectId: string
  /** Of process reports. */
  nodetypeid?: string
  /** Of a to-do: 0 to be handled, else handled. Of a notification: 0 unread, 1 read. */
  messagestatus: number | string
  messagetitle: string
  messagecontent: string
  createtime: string
  /** "0" unread. */
  isread?: string
  /** "1" urgent. */
  mark?: string
  severityLevel?: number | string
  planEndStr?: string | null
  /** Whole days until the planned end, negative when it has passed. */
  daysBetween?: number | null
}

declare module './channels' {
  interface Channels {
    /** The to-do list and the list of task notifications load again. */
    todolist: 'refresh'
    /** "hideRedPoint" when the notice centre opens; else a `PushRecord` as JSON. */
    root_refashMessage: string
  }
}

/** `extras.type`: 0 a to-do, 1 a notification. */
export interface PushRecord {
  extras?: Partial<Message> & { type?: number | string }
}
