// Registration of partners' people: what other windows hand to its pages.

declare module './pages' {
  interface PageKeys {
    register: []
    registerPersonalData: ['registerParams']
    passwordRetrieval: []

    registrationApprovalList: []
    registrationDetailPage: ['registerApproveId_two']
    registrationApproveDetailInfoPage: []
    createSuccess: []
    handOverSuccess: []
    allHandOverDetail: []

    responsibilityAuthority: []
    newlyAdded: []
    responsibilityAuthorityEdit: []
    completeHandover: []
    handoverComplete: []
    authorityApprovalList: []
    changeApproval: ['registerApproveId']
    approvalCompleted: []
    refuse: []

    // The older ones.
    userRegister: []
    userRetrievePassword: []
    respScope: []
    addRespScope: []
    editRespScope: []
    userRegisterApprList: []
    userRegisterApprDetail: []
    userRegisterUserList: []
    searchRegisterUser: []
    userProjectApprList: []
    userProjectApprDetail: []
    userRegisterProjectPerson: []
    userRegisterHandoverAuthorityt: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** The application that `registrationDetailPage` shows. */
    registerApproveId_two: string
    /** The application that `changeApproval` shows. */
    registerApproveId: string
  }

  interface StoredRecords {
    /** Who registers, from the first step to the second; their password doesn't pass through the store. */
    registerParams: { name: string; mobileNum: string; code: string; idCard: string; inputCompelete: boolean }
  }
}

export {}
