// What a photo grid hands to the photo preview, and how the preview answers.

declare module './pages' {
  interface PageKeys {
    imageBrowser: []
    /** The preview of a form's photos. */
    releasePicture: ['message_noticeMessageID', 'messagePictureListDetailIndex', 'messagePictureListDetail']
    /** What the older pages call it. */
    messagePictureDetail: PageKeys['releasePicture']
  }
}

declare module './store' {
  interface StoredTexts {
    /** "send" lets the preview delete. The notice pages keep the id of the notice here that they show. */
    message_noticeMessageID: string
    /** The photo to show first: its path or address, or its position counted from 0. */
    messagePictureListDetailIndex: string
  }
  interface StoredRecords {
    /** Paths or addresses of the photos, in order. */
    messagePictureListDetail: string[]
  }
}

declare module './channels' {
  interface Channels {
    /** After each delete in the preview: the photos that are left, as JSON. */
    messageSend_refresh: string
  }
}

export {}
