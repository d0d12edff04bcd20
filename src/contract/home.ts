declare module './pages' {
  interface PageKeys {
    // The older ones; the others are main windows.
    works_content: []
    moduleList: []
    backlogList: []
  }
}

declare module './store' {
  interface StoredTexts {
    /** "true" once the work bench has pointed out where to evaluate the app. */
    guideShowFlag: 'true'
    /** The day whose meetings the safety management shows; empty for all. */
    managementDate: string
  }

  interface StoredRecords {
    /** The ids of the modules and entries that somebody has chosen as common tools: a key for each account and role. */
    [commonTools: `modelIdArr${string}`]: string[]
  }
}

declare module './channels' {
  interface Channels {
    /** The common tools were chosen anew. */
    reloadModel: ''
    /** The latest notice, as JSON. */
    showUnReadCount_fun: string
  }
}

export {}
