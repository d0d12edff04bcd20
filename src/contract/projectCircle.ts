// The project circle: posts to the people of some projects, and the safety meetings among them.

declare module './pages' {
  interface PageKeys {
    release: ['editValue', 'thisMeetingTypeCache'?, 'noticeClassTypeObj'?, 'releaseData'?]
    sendRange: ['editValue']
    sendRange_moment: ['rangeList']
    likePerson: ['peopleList']
    myRelease_moment: []
    secManagement: ['mechanicsType'?, 'managementDate'?, 'projectid'?]
    projectBranch: []
    projectList: ['linecompanyid'?]
    submitDetail: ['projectid', 'projectname_tj']
  }
  interface PageAnswers {
    /** The projects that get a message. */
    sendRange: ChosenProject[]
  }
}

declare module './store' {
  interface StoredTexts {
    /** The kind of message that is written; "2018" shares the year's review, whose texts and picture are in `releaseData`. */
    editValue: PostKind
    /** The class of a safety meeting, for the compose window, which removes it. */
    thisMeetingTypeCache: MeetingClass

    // The safety meetings of a project, counted.
    /** The company whose projects are listed. */
    linecompanyid: string
    projectid: string
    projectname_tj: string
  }
  interface StoredRecords {
    releaseData: { title: string; content: string; imgPath: string[] }
    /** The sub-type of a project notice, and how it is called. */
    noticeClassTypeObj: { classType: string; classTypeDes: string }

    // The projects that somebody chose for a message; `rangeListChosedTmp` holds their names in short.
    rangeListChosed: string[]
    rangelistId: string[]
    rangeareaId: string[]

    /** Names of the projects that a post went to, and those who like it, each for the window that lists them. */
    rangeList: string[]
    peopleList: Like[]
  }
}

declare module './channels' {
  interface Channels {
    /** A message was published or deleted. */
    whenAddNewMsg: '222222'
  }
}

/** Project notice, safety meeting, project news, personal post, activity, and the review of the year. */
export type PostKind = '0' | '1' | '2' | '3' | '4' | '2018'

/** Hazard source, safety briefing, large machines, safety education. */
export type MeetingClass = '1' | '2' | '3' | '4'

/** The type filter that lets everything through, as every login stores it. */
export const everyPostType: readonly (string | number)[] = ['0', 1, 2, 3, 4]

export interface ChosenProject {
  projectId: string
  projectName: string
  areaId: string
}

export interface Post {
  id: string
  /** As `PostKind`, but a number. */
  type: number
  /** Of a safety meeting. */
  classifyName?: string | null
  title: string
  /** May hold line breaks. */
  content?: string | null
  /** Addresses with "@" for "=" and "#" for ",". */
  imgs?: string[] | null
  sendUserName: string
  sendUserPhoto?: string | null
  sendUserAccount: string
  /** 1 for Keldo's own staff. */
  sendUserType?: string | number | null
  sendTime: string
  /** Names of the projects that it went to, joined by ",". */
  rangeValue?: string | null
  laudlist?: Like[] | null
  /** 1 when the reader likes it. */
  isLaud?: string | number | null
  /** 0 when the reader may not delete it. */
  isShowDelete?: string | number | null
}

export interface Like {
  laudUserAccount: string
  laudUserName: string
  /** 1 for Keldo's own staff. */
  userType?: string | number | null
}

/** A company and how regularly its projects hold their safety meetings: the rate of the last seven days. */
export interface CompanyMeetings {
  areaname: string
  companyid: string
  companyname: string
  cnt: number | string
}

export interface ProjectMeetings {
  id: string
  projectname: string
  /** 0 when there was none today. */
  tday: number | string
  cnt: number | string
}

export interface MeetingDays {
  near7_sub: number | string
  near30_sub: number | string
  near90_sub: number | string
  /** Whether there was one today, in the server's words. */
  today: string
  date_json_90?: { date: string; submit_count: number | string }[] | null
}
