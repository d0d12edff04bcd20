// The key-value store: which keys there are and what each holds.
// An area declares its own keys in its own file of this folder:
//
//   declare module './store' {
//     interface StoredTexts { orderStatus: string }
//     interface StoredRecords { allQuestionItem: ProblemItem }
//   }

import type { ProjectRecord, ProjectRole, UserRecord } from './records'

/** Keys that hold plain text; a key that isn't there reads as the empty text. */
export interface StoredTexts {
  /** The login token; only ever overwritten by the next login. */
  token: string
  /** What was typed as account at the last login attempt. */
  account: string
  /** Account of the user who logged out last. */
  lastUserName: string
  LANGUAGE: string
  /** "YES" once the English privacy agreement was accepted. */
  isReadKestrinPrivacyAgreement: string
  userLoginBtn_URL: string
  version: string
  currentProId: string
  currentProName: string
  currentRoleCode: string
  currentRoleName: string
  areaName: string
  areaId: string
  companyId1: string
  companyName1: string
  userStatus: string
  /** Number of open to-dos, shown on the footer. */
  todoListCount: string
  /** JSON of what opens the form in front again after the phone has ended the app; empty without one. */
  endedForm: string
}

/** Keys that hold JSON; a key that isn't there, or can't be read, gives nothing. */
export interface StoredRecords {
  userInfo: UserRecord
  projectList: ProjectRecord[]
  projectRoleList: ProjectRole[]
  /** Type filters of the project circle and of one's own posts. */
  momentSelect_tj: (string | number)[]
  myRelease_tj: (string | number)[]
}

export type TextKey = keyof StoredTexts
export type RecordKey = keyof StoredRecords

/** Keys that only hold copies of what the server has. They can be large, and go first when the store is full. */
export const serverCopies = /_locBugsList|^roomsInfo$/
