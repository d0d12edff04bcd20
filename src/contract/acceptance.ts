// Process reports and their acceptance: what other windows hand to their pages.

export interface ProcessReportToOpen {
  projectId: string
  /** The report. */
  manyId: string
  stastId: string
  /** The user's role in the project. */
  roleCode: string
  messageId?: string
}

declare module './store' {
  interface StoredRecords {
    nodeParamsforDetails: ProcessReportToOpen
  }
}
