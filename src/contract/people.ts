// The people and team groups of a project, and what the person pickers hand back.

/** A person as the app works with them; `readPerson` of `core/people` makes one of any record. */
export interface Person {
  account: string
  userName: string
  roleCode: string
  roleName: string
  /** "0" for whom the server flags as Keldo's own staff. */
  companyId: string
  companyName: string
  mobile: string
  /** "1" for Keldo's own staff. */
  isKeldo: string
}

/** A person as the server and the tables spell them: some lists write the fields small. */
export type PersonRecord = Partial<
  Record<
    | 'account'
    | 'userName'
    | 'name'
    | 'roleCode'
    | 'rolecode'
    | 'roleName'
    | 'rolename'
    | 'companyId'
    | 'companyid'
    | 'companyName'
    | 'companyname'
    | 'mobile'
    | 'isKeldo'
    | 'flag',
    string | number | null
  >
>

export interface TeamGroup {
  id: string
  groupName: string
  user?: TeamMember[]
}

export interface TeamMember {
  name: string
  /** The member's account. */
  loginName?: string
  /** "1" for a leader of the group. */
  leaderFlag?: string | number
  roleName?: string
  mobile?: string
}

/** A person, by account, or a team group among the copy recipients of a problem. */
export interface Recipient {
  id: string
  name: string
}

/** Who is to be chosen for a problem: the rectifier, the checker, or copy recipients. */
export type PersonMode = 'fixperson' | 'checkperson' | 'ccperson'

declare module './store' {
  interface StoredTexts {
    /** The older problem form names its field. */
    projectPerson: PersonMode | `${PersonMode}id` | ''
    /** "true" once somebody was chosen. */
    selectPerson: string

    // The rectifier and their company.
    newSelectPersonId: string
    newSelectUserName: string
    fixProcompanyId: string
    fixProCompanyName: string

    // The checker.
    selectPersonId: string
    selectUserName: string

    /** The names of the copy recipients, joined by ",". */
    ccSelectUserName: string
  }

  interface StoredRecords {
    /** The copy recipients, and their ids alone. */
    selectPersonInfo: Recipient[]
    ccSelectPersonId: string[]
    /** Whom the older picker for a transfer has listed last. */
    'CorrectOther.personInfoList': PersonRecord[]
  }
}

declare module './channels' {
  interface Channels {
    /** Somebody was chosen for a problem; the keys of that kind hold them. */
    selectPersonInfo: PersonMode
  }
}
