// The four-level catalogue of problem categories, and what the category pickers hand back.

/** A node of the catalogue, as the table questionKindFromInfo holds it. */
export interface CategoryRow {
  id: string
  /** "1" to "4"; problems are filed under the fourth. */
  level: string
  name: string
  parentid: string
  state: string
  /** The place among its siblings, a number. */
  typeorder: string
  /** The names from the first level down: "一级>二级>三级☆四级". */
  allName: string
  companyCode: string
  /** `companyId` of the projects that use it. */
  lineCompanyId: string
  companyName: string
  templetId: string
  templetName: string
  /** `projectType` of the projects that use it. */
  templetType: string
  /** "1" problem check, "2" patrol. */
  bugTypes: string
  /** 1 to 4 as in `SeverityLevel`. */
  severityLevel: string
}

/** A category that was chosen before. */
export interface CommonIssue extends CategoryRow {
  /** How often it was chosen, and when last. */
  count: number
  time: number
  /** The names of its third and fourth level. */
  descName: string
  /** The names of all its levels. */
  allNamebyLevel: string
}

declare module './store' {
  interface StoredTexts {
    /** The chosen category, and the names of its levels joined by ">". */
    bugtypeid: string
    bugtypedesc: string
    /** The names of the category that was last chosen from the catalogue. */
    lastBugtypedesc: string
    /** What was searched for, oldest first, each text followed by "-". */
    historyList: string
  }

  interface StoredRecords {
    /** The categories chosen most often, by the template family "1" or "2". */
    [commonIssues: `commonIssueList_${string}`]: CommonIssue[]
  }
}

declare module './channels' {
  interface Channels {
    /** A category was chosen; carries its description. */
    changes: string
    /** Close the older category picker, and its search. */
    colseSearch: ''
    colseSearch2: ''
  }
}
