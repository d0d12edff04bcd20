// The changes of projects, as reports count and list them.

import type { Figure } from './reports'

/** 0 site visa, 1 design change. */
type Kind = 0 | 1
/** In the back office, issued as an instruction, confirmed as finished. */
type Stage = 'TzwAndK2' | 'Constructor' | 'Finish'

/** How many changes of each kind a project has at each stage: `serialType1Constructor`. */
export type ProjectChangeCounts = { projectId: string; projectName: string } & Partial<
  Record<`serialType${Kind}${Stage}`, Figure>
>

export interface ReportedChange {
  serialId: string
  /** The subject. */
  changeStyle: string
  /** The stage. */
  projectItemName: string
  serialType: number
  /** The discipline. */
  type3: string
  createDate: string
  /** 1 waits for the supervisor, 2 for the cost engineer, 3 for the back office; 4 issued, 5 finished. */
  processStatus: number
}

/** A missing text leaves its row empty; of the items only those with a text show. */
export type ReportedChangeDetail = Partial<
  Record<
    | ('changeStyle' | 'rechangeRecordSerialId' | 'contractName' | 'contractNumber' | 'projectItemName')
    | ('rechangeType' | 'qualityDesc' | 'changeDesc' | 'changeStartTime' | 'changeEndTime')
    | `itemDesc${'A' | 'B' | 'C' | 'D' | 'E'}`,
    string
  >
>

declare module './store' {
  interface StoredTexts {
    reportSeriaId: string
  }
  interface StoredRecords {
    /** The project that was pinned on top of a company's change report. */
    [pinned: `stickCompany${string}`]: { stickCompanyId: string; stickProjectId: string }
  }
}

declare module './pages' {
  interface PageKeys {
    changeSelect: ['projectId', 'projectName']
    changeReportDetail: ['reportSeriaId']
  }
}
