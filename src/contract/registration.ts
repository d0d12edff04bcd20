// Registration of partners' people: what other windows hand to its pages.

declare module './pages' {
  interface PageKeys {
    register: []
    registerPersonalData: []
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
}

export {}
