// Contacts: the people, companies and team groups of a project.

declare module './pages' {
  interface PageKeys {
    contactGroup: []
    contactUserList: ['contact_companyId']
    contactSearch: ['contactSearchFlag'?]
    myClass: []
    teamMembers: ['contact_teamGroupId']
    personBaseInfo: ['contact_personbaseinfo'] | ['getToPersonnalPageIskeldo', 'getToPersonnalPageSendUserAccount']

    // What no window opens.
    searchPerson: []
    projectContacts: []
    phoneList_content: []
    contactList: []
  }
}

declare module './store' {
  interface StoredTexts {
    contact_companyId: string
    contact_teamGroupId: string
    /** What the search looks for, once: team groups, or their members; people and companies where there is none. */
    contactSearchFlag: 'myClass' | 'teamMembers'

    /** Whose card the project circle opens: "1" for Keldo's own staff, and the account. */
    getToPersonnalPageIskeldo: string
    getToPersonnalPageSendUserAccount: string
  }
  interface StoredRecords {
    contact_personbaseinfo: HandedPerson
    /** The last five who were called from this phone, newest first, whoever was logged in. */
    favoriteContactsListLoc: RecentContact[]
  }
}

declare module './channels' {
  interface Channels {
    /** Somebody was called. */
    favoriteContactsListLoc: 'reflash'
  }
}

/** What is known of a person without having a value stays out. */
export interface RecentContact {
  mobile?: string
  account?: string
  name?: string
  /** "1" for Keldo's own staff. */
  isKeldo?: string
  companyname?: string
  photo?: string
}

/** What the person card shows until the server has answered; some lists spell the fields in another way. */
export interface HandedPerson extends RecentContact {
  userName?: string
  companyName?: string
  roleName?: string
  /** "1": the card offers no call. */
  ifCall?: string
}

/** A contact as the phone's tables hold it. */
export interface ContactRow {
  account: string
  companyId: string
  companyName: string
  /** "1" for Keldo's own staff. */
  flag: string
  mobile: string
  userName: string
  photo: string
  /** In capital letters. */
  userInitial: string
  companyInitial: string
}

export interface ContactTeam {
  id: string
  groupName: string
  groupInitial: string
  /** Spelled out in Latin letters. */
  groupInitialAll: string
}

/** A member of a team group, in the reply and in the phone's table. */
export interface ContactMember {
  loginName: string
  name: string
  /** "0" for those who don't lead the group. */
  leaderFlag: string
  mobile: string
  photo: string
  companyName: string
  userInitial: string
  /** "1" for Keldo's own staff. */
  flag: string
}

export interface PersonDuties {
  photo?: string | null
  userName?: string | null
  companyName?: string
  mobile?: string
  /** The region of Keldo's own staff. */
  area?: string
  userList?: Duty[]
}

/** What somebody answers for in one stage of a project. */
export interface Duty {
  projectInfoId: string
  projectName: string
  itemName: string
  /** Names of buildings, joined by ",". */
  workingRangeName: string
  managementName: string
}
