// The project circle: what opens its compose window `release`.

declare module './pages' {
  interface PageKeys {
    release: ['editValue', 'releaseData'?]
    sendRange: []
    sendRange_moment: []
    likePerson: []
    myRelease_moment: []
    secManagement: ['mechanicsType'?]
    projectBranch: []
    projectList: []
    submitDetail: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** The kind of post; "2018" shares the year's review, whose texts and picture are in `releaseData`. */
    editValue: string
  }
  interface StoredRecords {
    releaseData: { title: string; content: string; imgPath: string[] }
  }
}

export {}
