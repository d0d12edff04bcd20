// The older problem lists: whose problems each asks for, what it can be narrowed by, and what a problem opens in.

import type { CachedList } from '@/core/problems/problemCaches'
import type { BugStatus } from '@/contract/problems'
import type { RequestFields } from '@/core/server/requestFields'
import type { LanguageKey } from '@/core/texts/language'
import { getRecord, getText } from '@/platform/store'

type DetailPage = 'quesCorrectDetail' | 'quesVerifyDetail' | 'quesCloseDetail'

export interface ProblemList {
  title: LanguageKey
  empty: LanguageKey
  /** Fields of the request, beside what the list is narrowed by. */
  asksFor: () => RequestFields
  /** Name of the filter by state; without it the list holds problems of one state. */
  states?: LanguageKey
  categories?: boolean
  /** The list can be narrowed to places: by this flag the picker knows it. */
  places?: '1' | '2'
  /** Where the phone keeps what was listed last. */
  cache?: Exclude<CachedList, 'approveDelayList'>
  /** Offers to record a problem, and what waits to be sent. */
  records?: boolean
  detailOf: (status: BugStatus) => DetailPage
}

const inProject = () => ({ projectId: getText('currentProId') })
const ofUser = { ifcurrent: 1, isClimate: 1 }

/** By page. */
export const problemLists: Record<string, ProblemList> = {
  quesCorrectList: {
    title: 'ID_PROBLEM_RECTIFICATION',
    empty: 'ID_NO_RECTIFICATION_PROBLEM_AT_PRESENT',
    asksFor: () => ({ ...ofUser, bugstate: '11' }),
    categories: true,
    cache: 'quesCorrectList',
    detailOf: () => 'quesCorrectDetail',
  },
  quesVerifyList: {
    title: 'ID_PROBLEM_CHECK',
    empty: 'ID_NO_PROBLEM_TO_BE_CHECK',
    asksFor: () => ({ ...ofUser, ...inProject(), bugstate: '2' }),
    categories: true,
    cache: 'quesVerifyList',
    detailOf: () => 'quesVerifyDetail',
  },
  quesAllList: {
    title: 'ID_TOTAL_PROBLEM',
    empty: 'ID_NO_PROBLEM',
    asksFor: () => ({ ...inProject(), ifcurrent: 0, isClimate: 1, climate: chosenPlaces() }),
    states: 'ID_PROGRESS',
    categories: true,
    places: '1',
    cache: 'quesAllList',
    detailOf: () => 'quesCloseDetail',
  },
  simuAcceptance: {
    title: 'ID_ACCEPTANCE_TEST',
    empty: 'ID_NO_PROBLEM',
    asksFor: () => ({ ...inProject(), ifcurrent: 0, isClimate: 2, climate: chosenPlaces() }),
    states: 'ID_PROBLEM_PROGRESS',
    places: '2',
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

/** What the place picker has left in the store. */
export function chosenPlaces() {
  return {
    type: getText('climateType'),
    projectitemid: getText('projectitemid'),
    projectitemfloor: getText('projectitemfloor'),
    projectitemunit: getText('projectitemunit'),
    rooms: JSON.stringify(getRecord('climateRooms') ?? []),
  }
}
