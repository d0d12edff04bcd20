// The problems of projects, as reports count and list them.

import type { BugStatus } from './problems'
import type { Figure } from './reports'

export interface ProblemStatistics {
  projectId: string
  projectName: string
  dataList: ProblemFigures[]
}

export interface ProblemFigures {
  /** 质量, 安全 or 设计. */
  bugTypeName: string
  notCompleteCount: Figure
  completeCount: Figure
  totalCount: Figure
}

/** "1" quality, "2" safety, "3" design; "-1" for a kind that the app doesn't know. */
export type ProblemKind = '1' | '2' | '3' | '-1'

export interface ReportedProblem {
  bugid: string
  /** Empty without a picture. */
  iconimage: string
  /** The second and third level of its category. */
  typename2: string
  typename3: string
  /** The stage. */
  itemname: string
  /** The building, as "5#". */
  areaname?: string | null
  /** The room, floor or place. */
  areanumber?: string | null
  /** 0 room or public area, 1 basement, 2 pile, 3 landscape, 4 other. */
  tableflag: number | string
  createtime?: string | null
  lstatus: BugStatus
}

/** How a company rectifies its problems of a project. */
export interface Rectification {
  companyName: string
  problemNumber: Figure
  onScheduleHandleNumber: Figure
  overdueHandleNumber: Figure
  notHandleNumber: Figure
  overdueNumber: Figure
}

declare module './store' {
  interface StoredTexts {
    /** The project whose problems or changes are listed. */
    projectId: string
    quesType: ProblemKind
    /** The problem that is shown, and the word for its state. */
    problemId: string
    text: string
    /** The project of the rectification board. */
    projectId3: string
    projectName3: string
    /** The project that was pinned on top of the problem report; `companyId2` tells where. */
    toTopProjectProblemId: string
  }
}

declare module './pages' {
  interface PageKeys {
    problemList: ['projectname', 'projectId', 'quesType']
    problemDetail: ['problemId', 'text']
    problemHandleState: ['projectId3', 'projectName3']
  }
}
