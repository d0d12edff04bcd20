// Schedule and progress: what is late, and on which floor.

declare module './pages' {
  interface PageKeys {
    projectProgress: []
    projectStaging: []

    landmark: []
    landmarkAdd: []
    landmarkDetail: []
    milestoneDetails: []
    milestoneDetailSubmit: []
    milestoneAcceptanceDetails: []

    specificProgress_one: []
    specificProgress_two: []
    specificProgress_three: []
    specificProgress_twojumpThree: []
    specificProgress_acceptanceObject: []
    specificProgress_position: []

    vividProgress_one: []
    vividProgress_two: []
    vividProgress_position: []
    procedureSpeed: []
    imageProgress: []
    progressTwo: []

    // The older plans.
    administrativeList: []
    administrativeDescList: []
    ele_administrativeDescList: []
    gar_administrativeDescList: []
    administrativeCheck: []
    civilEngineerList: []
    decorateBuilding: []
    decorateBuildingDesc: []
    decoratePlanSubmit: []
    eleDetail: []
    gardenDetail: []
  }
}

export {}
