// The older problem lists: whose problems each asks for, what it can be narrowed by, and what a problem opens in.

import type { CachedList } from '@/core/problems/problemCaches'
import type { BugStatus } from '@/contract/problems'
import type { TextKey } from '@/contract/store'
import type { RequestFields } from '@/core/server/requestFields'
import type { LanguageKey } from '@/core/texts/language'
import { getText, isStored } from '@/platform/store'

type DetailPage = 'quesCorrectDetail' | 'quesVerifyDetail' | 'quesCloseDetail'

export interface ProblemList {
  title: LanguageKey
  empty: LanguageKey
  family: '1' | '2'
  /** Fields of the request, beside what the list is narrowed by. */
  asksFor: () => RequestFields
  /** Name of the filter by state; without it the list holds problems of one state. */
  states?: LanguageKey
  categories?: boolean
  /** The list can be narrowed to places. */
  places?: boolean
  /** Can't be narrowed before it has had anything to list. */
  narrowsLater?: boolean
  /** Where the phone keeps what was listed last. */
  cache?: Exclude<CachedList, 'approveDelayList'>
  /** Offers to record a problem, and what waits to be sent. */
  records?: boolean
  /** What is said when the reader has come to the end, where it isn't the usual text. */
  end?: string
  detailOf: (status: BugStatus) => DetailPage
}

const inProject = () => ({ projectId: getText('currentProId') })

/** By page. */
export const problemLists: Record<string, ProblemList> = {
  quesCorrectList: {
    title: 'ID_PROBLEM_RECTIFICATION',
    empty: 'ID_NO_RECTIFICATION_PROBLEM_AT_PRESENT',
    family: '1',
    asksFor: () => ({ ifcurrent: 1, bugstate: '11' }),
    categories: true,
    narrowsLater: true,
    cache: 'quesCorrectList',
    detailOf: () => 'quesCorrectDetail',
  },
  quesVerifyList: {
    title: 'ID_PROBLEM_CHECK',
    empty: 'ID_NO_PROBLEM_TO_BE_CHECK',
    family: '1',
    asksFor: () => ({ ...inProject(), ifcurrent: 1, bugstate: '2' }),
    categories: true,
    cache: 'quesVerifyList',
    detailOf: () => 'quesVerifyDetail',
  },
  quesAllList: {
    title: 'ID_TOTAL_PROBLEM',
    empty: 'ID_NO_PROBLEM',
    family: '1',
    asksFor: () => ({ ...inProject(), ifcurrent: 0 }),
    states: 'ID_PROGRESS',
    categories: true,
    places: true,
    cache: 'quesAllList',
    end: '已经到底啦!',
    detailOf: () => 'quesCloseDetail',
  },
  simuAcceptance: {
    title: 'ID_ACCEPTANCE_TEST',
    empty: 'ID_NO_PROBLEM',
    family: '2',
    asksFor: () => ({ ...inProject(), ifcurrent: 0 }),
    states: 'ID_PROBLEM_PROGRESS',
    places: true,
    records: true,
    detailOf: status => simulatedDetails[status] ?? 'quesCloseDetail',
  },
}

const simulatedDetails: Partial<Record<BugStatus, DetailPage>> = {
  0: 'quesCorrectDetail',
  1: 'quesCorrectDetail',
  2: 'quesVerifyDetail',
  4: 'quesVerifyDetail',
}

/** What the place picker has left in the store; null where it has left nothing. */
export function chosenPlaces() {
  const stored = (key: TextKey) => (isStored(key) ? getText(key) : null)
  return {
    type: stored('climateType'),
    projectitemid: stored('projectitemid'),
    projectitemfloor: stored('projectitemfloor'),
    projectitemunit: stored('projectitemunit'),
    rooms: stored('climateRooms'),
  }
}
