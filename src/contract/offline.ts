// What can be brought onto the phone for work without a network: its pages.

declare module './pages' {
  interface PageKeys {
    dataDownload: []
    myProjectList: []
    projectPicSynchronous: []

    // The older ones.
    databasesync: []
    olderSelectProject: []
    dataSynchronous: []
    projectSynchronous: []
    olderProjectPicSynchronous: []
  }
}

export {}
