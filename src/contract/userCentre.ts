// Feedback and passwords, and the older start-up, home and user centre.

declare module './pages' {
  interface PageKeys {
    iNeedFeedback: []
    feedbackRecord: []
    iNeedFeedbackDetail: []
    feedbackSuccess: []
    updatePassword: []

    // The older start-up and home.
    olderIndex: []
    olderLogin: []
    index: []
    databasesync: []
    moduleList: []
    backlogList: []
    works_content: []

    // The older user centre.
    userCenter_content: []
    editBaseInfo: []
    bindingPhone: []
    updateVersion: []
    olderAboutVersion: []
    olderSelectProject: []
    dataSynchronous: []
    projectSynchronous: []
    olderProjectPicSynchronous: []
    quesFeedback: []
    quesSubmit: []
    feedbackDetails: []
    helpAndFeedback: []
    moreProblems: []
    olderFeedback: []
    olderProblemDetail: []
    problemIdentification: []
    problemsCheck: []
    feedbackDetail: []
  }
}

export {}
