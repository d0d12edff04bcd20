// Notices: what has happened, and what everybody must know.

import type { ChosenProject } from './projectCircle'

/** A row of a list of notices. */
export interface NoticeRow {
  id: string
  title: string
  /** May hold line breaks. */
  content: string
  /** "yyyy-MM-dd HH:mm:ss" */
  sendTime: string
  /** Whether the reader has read it: 0 is unread, and so is nothing. */
  isRead?: number | string | null
  sendUserName: string
  /** Address of their picture; empty without one. */
  sendUserPhoto?: string | null
  imgs?: string[] | null
}

/** A notice as a whole. */
export interface Notice {
  id: string
  /** 0 project notice, 1 safety meeting, 5 system notification; the others are posts of the project circle. */
  type: number | string
  /** Of a project notice: 0 daily, 1 power cut, 2 work stops, 3 work goes on. */
  class_type?: number | string | null
  title: string
  content: string
  imgs?: string[] | null
  /** "yyyy-MM-dd HH:mm:ss", at times with ".0" behind it. */
  send_time: string
  send_user_account: string
  send_user_name: string
  send_user_photo?: string | null
  /** Names of the projects that got it. */
  range_value: string
}

/** What has become of a partner's application for their scope of responsibility. */
export interface ScopeNotice {
  messageTitle: string
  createTime: string
  /** Formatted by the server. */
  messageDetail: string
}

/** A claim for compensation, as a list shows it. */
export interface ClaimRow {
  id: string
  /** Its subject. */
  spzt: string
  /** The day on which it was filed. */
  tjrq: string
  /** The stage of the project. */
  xmbh: string
  /** The amount claimed. */
  spje: string | number
}

export interface Claim extends Omit<ClaimRow, 'id' | 'xmbh'> {
  /** Its number. */
  spdh: string
  /** What is claimed, and why. */
  spyj: string
  /** Who handles it. */
  jbr: string
  mobile: string
}

/** A point of quality that somebody has to see to in time, as a list shows it. */
export interface ControlPointRow {
  id: string
  messagetitle: string
  /** The trade, in words. */
  classify: string
  /** Days left; negative when it is overdue. */
  surplusDays: number | string
}

export interface ControlPoint extends Omit<ControlPointRow, 'id' | 'classify'> {
  /** The day by which it has to be done. */
  changeEndTime: string
  messagecontent: string
  controlPointsDetailRecord?: ControlPointDocument[] | null
}

export interface ControlPointDocument {
  accessoriesUrl?: string | null
  accessoriesName: string
  /** Its size, in words. */
  fsize: string
}

/** How many notices of a kind are unread, and the latest of them. */
export interface NoticeCount {
  type: number | string
  type_name: string
  send_time?: string | null
  content?: string | null
  unReadCount: number | string
}

/** A sub-type of notices, as `class_type` names it. */
export interface NoticeClass {
  class_type: string
  class_type_name: string
  /** The kind that it belongs to. */
  type: string
}

declare module './pages' {
  interface PageKeys {
    noticeList: []
    myNews: []
    projectNoticeDetail: ['message_noticeMessageID']
    responsibilityAuthorityNotice: ['responsibilityAuthorityNoticeId']
    claimForm_list: []
    claimForm_detail: ['claimDemageId']
    controlPointNotification: []
    controlPointNotificationDetail: ['controlPointNotificationDetailId']

    // The older message centre.
    notificationList: []
    messages: []
    messageList: ['main_msg_type']
    messageDetail: ['message_noticeMessageID']
    messageSend: ['main_msg_type']
    messageSendRange: ['messageSendRangeHasChecked']
    systemNotificationDetail: []
    noticeRelease: []
  }
  interface PageAnswers {
    /** The projects that get a notice. */
    messageSendRange: ChosenProject[]
  }
}

declare module './channels' {
  interface Channels {
    /** A notice of the older message centre was sent or deleted. */
    whenAddNewNotice: '1'
    /** Ids and names of the projects that get a notice, as JSON. */
    messageSendRange_value: string
  }
}

declare module './store' {
  interface StoredTexts {
    claimDemageId: string
    controlPointNotificationDetailId: string
    /** The notification that tells of it. */
    responsibilityAuthorityNoticeId: string
    /** The process step that the latest notification was about. */
    nodeTypeName: string
    /** The kind of notices that the older message centre shows: "0" of projects, "1" safety meetings. */
    main_msg_type: string
    /** Ids of the projects that were chosen before, joined by ",". */
    messageSendRangeHasChecked: string
    /** When the notice was first shown that stands in for a real one: "2019-3-5 9:7". */
    defaultNoticeDate: string
  }
}
