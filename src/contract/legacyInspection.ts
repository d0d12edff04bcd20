// The older inspection: self-check, acceptance and spot check of places, and what has come of them.

declare module './pages' {
  interface PageKeys {
    nodeSelfCheck: []
    entering: []
    backLogListToEntering: []
    chooseJLManage: []
    waitingNodeList: []
    nodeInspection: []
    nodeInspectionCheck: []
    nodeInspectionCheckMes: []
    nodeInspectionReCheck: []
    nodeInspectionCheckDetail: []
    failNodeTonodeInspection: []
    nodeHistoryInfo: []

    getNodeList: []
    getNodeListCheck: []
    getNodeListJia: []
    getNodeListSubmit: []
    getNodeListSubmitJly: []
    getNodeListLocal: []
    getNodeDetail: []
    getNodeDetailSubmit: []
    getNodeDetailSubmit2: []
    getNodeDetailSubmitJia: []
    getNodeDetailSubmitMes: []

    // Places to report, and with a 2 at the end to sample.
    'nodeInspection/searchRoom': []
    'nodeInspection/searchRoom2': []
    'nodeInspection/searchStorey': []
    'nodeInspection/searchStorey2': []
    'nodeInspection/searchFace': []
    'nodeInspection/searchFace2': []
    'nodeInspection/searchFloor': []
    'nodeInspection/searchFloor2': []
    'nodeInspection/searchStage': []
    'nodeInspection/searchStage2': []
    'nodeInspection/searchPile': []
    'nodeInspection/searchPile2': []

    // Charts.
    stagesList: []
    buildingShow: []
    buildingShow1: []
    buildingShow2: []
    floorImgProgressCheck2: []
    'nodeInspection/floorImgProgress': []
    'nodeInspection/processReport': []
    'nodeInspection/processReport_content': []
    'nodeInspection/eleDetail': []
    'nodeInspection/gardenDetail': []
  }
}

export {}
