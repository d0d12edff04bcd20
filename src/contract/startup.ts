// What the start of the app and the personal centre keep and tell.

export interface BootPage {
  imgUrl: string
  /** In pixels. */
  imgWidth: number | string
  imgHeight?: number | string
  system: 'IOS' | 'Android'
  /** "yyyy-MM-dd HH:mm:ss", local time. */
  startTime: string
  endTime: string
}

/** An announcement that is shown over the first main window. */
export interface BootPopup {
  /** The notice that it announces. */
  servid: string
  /** 1 a project notice; only the number opens it. */
  type: number | string
  /** Opened in place of the notice. */
  url?: string
  title: string
  content: string
}

/** An outside web page, shown under the app's own header. */
export interface OuterLink {
  url: string
  title?: string
}

declare module './pages' {
  interface PageKeys {
    startPage: []
    login: []
    bombBox: []
    outerLink: ['outerLink']

    personalInformation: []
    myRelease: []
    systemLanguage: []
    setUp: []
    aboutKestrin: []
    aboutVersion: []
    updateRecord: []

    // The older ones.
    olderIndex: []
    olderLogin: []
    index: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** "20181130" once the guide was shown and what an older installation left was removed. */
    isFristTime: string
    /** Release number of the installed app. */
    app_version: string
    /** "1" while the safety meetings of the project circle are switched off, else empty. */
    meetingOpen: '1' | ''
    /** "val" once the boot pop-ups were due for the accounts in `accountCache`, on the day of the three keys below. */
    isFirst: 'val'
    timeOldYear: string
    /** 0 is January. */
    timeOldMonth: string
    timeOldDate: string
    /** The notice that `projectNoticeDetail` shows. */
    message_noticeMessageID: string
  }

  interface StoredRecords {
    accountCache: string[]
    /** The boot pop-ups of the last reply that had any. */
    getBootPopupListData: BootPopup[]
    outerLink: OuterLink
    /** The picture that covers the next start; its path is empty for none. */
    bootImage: { loadingImagePath: string; loadingImageTime: number }
  }
}

declare module './channels' {
  interface Channels {
    /** The address of the user's new avatar; a local path right after a change. */
    '1': string
    /** Replies to the user's feedback were read. */
    feedback: string
    /** Asks for an update check. */
    checkEmmUpdateChanel: 'checkEmm'
    /** "校验中..." while the check runs; then "" when this version is the newest, "clo" for any other end. */
    checkEmmUpdateComplete: '校验中...' | '' | 'clo'
  }
}
