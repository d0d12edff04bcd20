// Notices: what has happened, and what everybody must know.

declare module './pages' {
  interface PageKeys {
    noticeList: []
    myNews: []
    projectNoticeDetail: ['message_noticeMessageID']
    responsibilityAuthorityNotice: []
    claimForm_list: []
    claimForm_detail: []
    controlPointNotification: []
    controlPointNotificationDetail: []

    // The older message centre.
    notificationList: []
    messages: []
    messageList: []
    messageDetail: []
    messagePictureDetail: []
    messageSend: []
    messageSendRange: []
    systemNotificationDetail: []
    noticeRelease: []
  }
}

export {}
