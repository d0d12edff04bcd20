// Registration of partners' people: what other windows hand to its pages.

declare module './pages' {
  interface PageKeys {
    register: []
    registerPersonalData: ['registerParams']
    passwordRetrieval: []

    registrationApprovalList: []
    registrationDetailPage: ['registerApproveId_two']
    registrationApproveDetailInfoPage: ['findUserForHandOverList'?]
    createSuccess: ['findUserForHandOverList']
    handOverSuccess: ['tipInfoList']
    allHandOverDetail: ['allAuthorityDetailInfo']

    responsibilityAuthority: []
    newlyAdded: []
    responsibilityAuthorityEdit: ['approveList']
    completeHandover: ['completeHandList'?]
    handoverComplete: ['authorityIfCreat'?]
    authorityApprovalList: []
    changeApproval: ['registerApproveId']
    approvalCompleted: ['approveStatus', 'registerApproveId'?]
    refuse: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** The application that `registrationDetailPage` shows. */
    registerApproveId_two: string
    /** The application that `changeApproval` shows, or the registration that `userRegisterApprDetail` does. */
    registerApproveId: string
    /** What was decided about it: "1" approved, "2" refused. */
    approveStatus: string
    /** "1" where `handoverComplete` ends an application for a new authority. */
    authorityIfCreat: string
    /** What `refuse` was told. */
    refuseReasons: string
  }

  interface StoredRecords {
    /** Who registers, from the first step to the second; their password doesn't pass through the store. */
    registerParams: { name: string; mobileNum: string; code: string; idCard: string; inputCompelete: boolean }
    findUserForHandOverList: Newcomer
    /** Whose work went to whom. */
    tipInfoList: { frontName: string; endName: string }
    /** The authority that `allHandOverDetail` shows. */
    allAuthorityDetailInfo: Authority
    /** The user's own authorities, as they were listed last. */
    completeHandList: AuthorityRow[]
    /** Their stages, which can't be asked for again. */
    responsibilityOwnList: string[]
    /** The one that was opened. */
    approveList: Pick<AuthorityRow, 'isWaitApprove' | 'projectId' | 'projectItemId' | 'registerApproveId'>
  }
}

/** Who has just been let in, and can take over a colleague's work. */
export interface Newcomer {
  projectId: string
  coopCompanyId: string
  roleId: string
  newUserAccount: string
  name: string
  registerApproveId: string
}

/** Who answers for which buildings of a stage, in which post. */
export interface Authority {
  projectId: string
  projectItemId: string
  lineCompanyName: string
  /** Project and stage. */
  projectItemName: string
  /** Names of buildings, joined by ",". */
  workingRangeName: string
  /** "0" supervision, "1" contractor, "2" other; registrations write "JL", "SGF" and "QT". */
  stationRole: string
  /** The company that builds, of a contractor. */
  dependentName?: string
  roleId: string
  managementName: string
}

export interface AuthorityRow {
  projectId: string
  projectItemId: string
  projectItemName: string
  /** "1" while an application for it waits. */
  isWaitApprove: string
  /** What is asked for: "1" a new authority, "2" a change, "3" a handover, "4" one of all. */
  addOrEdit?: string
  registerApproveId?: string
}
