// Reference libraries: documents, samples and patterns.

/** 1 evaluation criteria, 2 outstanding cases, 3 process practice, 4 minutes and 5 licences of a project, 6 notices, 7 others. */
export type DocumentCategory = '1' | '2' | '3' | '4' | '5' | '6' | '7'

export interface LibraryDocument {
  /** Names the document on the phone, as it is. */
  fileName: string
  /** The title of a notice. */
  headline?: string
  summary?: string
  publishTime?: string
  /** Its address; empty for a record without a document. */
  filePath?: string | null
}

/** A project that has documents of its own. */
export interface DocumentedProject {
  id: string
  projectId: string
  projectName: string
  time?: string
  resourceName?: string
}

/** What a search through all documents has found. */
export interface FoundDocument {
  title: string
  type?: string
  createDate?: string
  filepath?: string
}

interface Named {
  id: string
  name: string
}

/** What samples are sorted by, from the trade down to the product. */
export interface SampleTrade extends Named {
  templetTypeList?: SampleGroup[] | null
}
export interface SampleGroup extends Named {
  templetTypeList?: SampleType[] | null
}
export interface SampleType extends Named {
  /** Its picture; empty for none. */
  url?: string | null
}

/** A supplier's product that somebody wants to use in a project. */
export interface Sample {
  id: string
  /** The names of its trade, group and type, joined by "-". */
  templetTypeName?: string
  secondTypeName?: string
  /** The stage. */
  itemName?: string
  coopCompanyName?: string
  useModel?: string
  /** Where it is to be used. */
  useDesc?: string
  unitPrice?: string
  /** Who supplies it: 0 the owner, 1 the contractor. */
  resource?: string | number
  templetDesc?: string
  contact?: string
  contactMobile?: string
  createTime?: string
  /** 0 not yet confirmed, 1 confirmed. */
  templateStatus?: string | number
  /** Why it was returned. */
  auditOpinion?: string
  /** Its first picture; `icomimage` is empty where the default one is to show. */
  picUrl?: string
  icomimage?: string
  /** 0 for a new one, 3 for one that isn't urgent any more. */
  bugstatus?: string | number | null
  ifhurry?: string | number | null
  bugtypedesc?: string
}

/** Patterns are sorted like samples, but by trade and group only. */
export interface PatternTrade extends Named {
  childtrees?: PatternGroup[] | null
}
export interface PatternGroup extends Named {
  /** Its picture. */
  src?: string | null
}

/** What a supplier offers, with its price. */
export interface Pattern {
  picUrl?: string
  coopCompanyName: string
  templateType: string
  unitPrice: string | number
  unitName?: string
}

declare module './store' {
  interface StoredTexts {
    project_info_status: DocumentCategory
    /** The header of a list of documents. */
    title: string
    project_info_projectId: string
    project_info_projectName: string

    /** The project whose samples are shown. */
    Samples_currentProId: string
    Samples_currentProName: string
    firstTypeId: string
    firstTypeName: string
    secondTypeId: string
    secondTypeName: string
    thirdTypeId: string
    thirdTypeName: string
    /** The same as `thirdTypeId` and `thirdTypeName`. */
    sampleID: string
    sampleName: string
    /** The names of trade, group and type, joined by "-". */
    sampleDesc: string
    templateDteailId: string
    backDetailId: string

    /** The group of the patterns that are listed. */
    treeId: string
    treeName: string
    /** Narrows the search through all documents; nothing writes it. */
    status: string
  }
}

declare module './channels' {
  interface Channels {
    /** The numbers of documents are counted again. */
    information_refreash: string
    /** A sample was approved or returned. */
    refreshSampleList: string
    /** Another project was chosen for the samples. */
    Samples_RefashProjectName: string
  }
}

declare module './pages' {
  interface PageKeys {
    information_conent: []
    keldoStandard: ['project_info_status'?, 'title'?]
    project_info: []
    projectInfo_detail: ['project_info_projectId', 'project_info_projectName']

    samples: []
    sampleList: ['thirdTypeId', 'thirdTypeName', 'sampleID', 'sampleName', 'sampleDesc', 'Samples_currentProId'?]
    searchSample: ['thirdTypeId'?, 'Samples_currentProId'?]
    sampleDetail: ['templateDteailId']
    addSample: [
      'Samples_currentProId'?,
      'firstTypeId'?,
      'firstTypeName'?,
      'secondTypeId'?,
      'secondTypeName'?,
      'thirdTypeId'?,
      'thirdTypeName'?,
      'sampleID'?,
      'sampleDesc'?,
    ]
    confirmList: ['Samples_currentProId'?]
    confirmHistoryList: ['Samples_currentProId'?]
    confirmBack: ['backDetailId']

    // What no window opens.
    information_content: []
    fileInfo_content: []
    keldoStandard2: PageKeys['keldoStandard']
    detail2_content: []
    searchData: []
    selectProject: []
    patternShow: []
    patternList: ['treeId', 'treeName']
    serchPattern: ['treeId'?]
    addPatternShow: []
    addPatternList: ['treeName'?]
    addPatternConfList: []
    addItem: []
  }
}
