// Reference libraries: documents, samples and patterns.

declare module './pages' {
  interface PageKeys {
    information_conent: []
    keldoStandard: []
    project_info: []
    projectInfo_detail: []

    samples: []
    sampleList: []
    searchSample: []
    sampleDetail: []
    addSample: []
    confirmList: []
    confirmHistoryList: []
    confirmBack: []

    // What no window opens.
    information_content: []
    fileInfo_content: []
    keldoStandard2: []
    detail2_content: []
    searchData: []
    selectProject: []
    sampleList_content2: []
    patternShow: []
    patternList: []
    serchPattern: []
    addPatternShow: []
    addPatternList: []
    addPatternConfList: []
    addItem: []
  }
}

export {}
