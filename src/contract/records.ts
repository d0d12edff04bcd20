// Records that all areas share, as the server sends them and the phone stores them.

/** The person who is logged in. */
export interface UserRecord {
  account: string
  userName: string
  roleCode: string
  roleName: string
  companyId: string
  companyName: string
  mobile: string
  email: string
  photo: string
  /** "1" for Keldo's own staff. */
  isKeldo: string
  officeCode: string
  projectOfficeCode: string
  /** Each entry's first element names a role group. */
  roleGroupList: string[][]
  managementName: string
  /** "1" when the person approves registrations. */
  zcsprFlag: string
  /** The enciphered password, which the silent re-login sends again. */
  password: string
  token: string
}

export interface ProjectRecord {
  projectId: string
  projectName: string
  companyId: string
  companyname: string
  areaId: string
  areaName: string
  /** The person's role in this project. */
  roleCode: string
  roleName: string
  officeCode: string
  projectOfficeCode: string
  /** LX001 commercial, LX002 housing, LX003 elderly care, LX004 office, LX005 hotel, LX006 industrial, LX007 logistics. */
  projectType: string
  /** 1 on the current project. */
  flag?: number
  projectDataTime?: string
  projectPersonTime?: string
}

/** A project of the user and their role in it, as older pages store it. */
export interface ProjectRole extends Pick<ProjectRecord, 'projectName' | 'roleCode' | 'roleName'> {
  projectCode: string
  officeCode: string
  projectOfficeCode: string
}

/** What every operation of the API server answers with, beside its own fields. */
export interface ReplyEnvelope {
  /** "200" success, "403" login expired, "-100000" a failure that is not shown; compared as text. */
  result: string | number
  /** Text for the user. */
  desc?: string
  /** Some refusals have their text here. */
  message?: string
}

export type Reply<T = unknown> = ReplyEnvelope & T
