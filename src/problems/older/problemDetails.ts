// What the older problem details differ in, by page: whether they may act on the problem, and what they tell of it.

import type { OlderActionPage } from '@/contract/olderProblems'
import type { BugDetail, ProblemStep } from '@/contract/problems'
import { bugs_detail_URL, newBugs_detail_URL } from '@/core/server/endpoints'
import type { LanguageKey } from '@/core/texts/language'

export interface ProblemDetail {
  title: LanguageKey
  url: string
  /** The phone keeps a copy, and shows it until the answer comes. */
  keepsCopy?: boolean
  /** Tells the server which message led there. */
  ofMessage?: boolean
  /** Shows the zones of the marks, and how many days are left. */
  forRectifier?: boolean
  stages: (problem: Partial<BugDetail>) => Stage[]
  /** Of the first generation, which tells less of steps and people, and draws rooms only. */
  first?: boolean
  /** Whoever gets a copy can be called. */
  callsRecipients?: boolean
  /** What is recorded next doesn't belong to the problem's family. */
  leavesFamily?: boolean
  /** Photos of the steps show where this holds. */
  showsPhotos: (problem: BugDetail) => unknown
  feedback: LanguageKey
  feedbackOf: (problem: BugDetail) => string | undefined
  /** What the user can do; also before the problem is there, since whoever must act may be without a network. */
  actionsFor: (user: Handler, problem?: BugDetail) => DetailAction[]
}

export interface Handler {
  account?: string
  /** Decides on appeals against the problems that they have recorded, not on those that they check. */
  isSenior: boolean
}

export interface DetailAction {
  label: LanguageKey | '延期申请中'
  /** Stands out. */
  main?: boolean
  page?: OlderActionPage
  /** Voids the problem at once. */
  voids?: boolean
}

const delay: DetailAction = { label: 'ID_APPLICATION_FOR_DEFERRAL', page: 'quesCorrectDelay' }
const rectifying: DetailAction[] = [
  { label: 'ID_PROBLEM_APPEALS', page: 'quesCorrectAbort' },
  { label: 'ID_PROBLEM_TRANSFER', page: 'quesCorrectOthers' },
  delay,
  { label: 'ID_RECTIFICATION_COMPLETED', page: 'quesCorrectFinish', main: true },
]
const decidingAppeal: DetailAction[] = [
  { label: 'ID_INVALID', voids: true },
  { label: 'ID_RECTIFICATION', page: 'quesCorrectBack', main: true },
]
const checking: DetailAction[] = [
  { label: 'ID_RETURN_TO_RECTIFY', page: 'quesBack' },
  { label: 'ID_INSPECTION', page: 'feedback', main: true },
]

const hasPhotos = ({ nodelists }: BugDetail) => nodelists?.some(({ imagelist }) => imagelist?.length)
const beforeLast = ({ nodelists }: BugDetail) => nodelists?.at(-2)?.infodesc

const correctDetail: ProblemDetail = {
  title: 'ID_RECTIFICATION_DETAILS',
  url: newBugs_detail_URL,
  keepsCopy: true,
  forRectifier: true,
  stages: problem => stagesOf(problem),
  showsPhotos: ({ imagelist }) => imagelist?.length,
  feedback: 'ID_REASONS_FOR_RETURN',
  feedbackOf: ({ nodelists }) => nodelists?.findLast(({ sstatus }) => sstatus === 2)?.rejectDesc,
  actionsFor(user, problem) {
    if (!problem) return rectifying
    const isDelayed = problem.delayAble !== true
    if (decidesAppeal(user, problem)) return isDelayed ? [] : decidingAppeal
    if (problem.nowpersonid !== user.account) return []
    return isDelayed ? [{ label: '延期申请中' }] : rectifying
  },
}

const closeDetail: ProblemDetail = {
  title: 'ID_PROBLEM_DETAILS',
  url: newBugs_detail_URL,
  keepsCopy: true,
  ofMessage: true,
  stages: problem => stagesOf(problem, true),
  showsPhotos: hasPhotos,
  feedback: 'ID_FEEDBACK_INFORMATION',
  feedbackOf: ({ rejectDesc }) => rejectDesc ?? '',
  actionsFor: () => [],
}

const verifyDetail: ProblemDetail = {
  title: 'ID_PROBLEM_DETAILS',
  url: newBugs_detail_URL,
  keepsCopy: true,
  stages: problem => stagesOf(problem),
  showsPhotos: hasPhotos,
  feedback: 'ID_FEEDBACK_INFORMATION',
  feedbackOf: problem => beforeLast(problem) ?? '',
  actionsFor: ({ account }, problem) => (!problem || problem.nowpersonid === account ? checking : []),
}

/** The first generation asks for the older record, and keeps nothing. */
const first = { url: bugs_detail_URL, keepsCopy: false, ofMessage: false, first: true }

export const problemDetails: Record<string, ProblemDetail> = {
  quesCorrectDetail: correctDetail,
  quesCorrectDetail2_content_bak: correctDetail,
  quesCloseDetail: closeDetail,
  quesCloseDetail_content: {
    ...closeDetail,
    ...first,
    callsRecipients: true,
    leavesFamily: true,
    stages: problem => firstStages(problem, 'ID_TO_BE_CHECKED', { 1: 1, 2: 2 }, ['done', 'done', 'done']),
    feedbackOf: verifyDetail.feedbackOf,
  },
  quesVerifyDetail: verifyDetail,
  quesVerifyDetail2_content_bak: verifyDetail,
  quesVerifyDetail_content: {
    ...verifyDetail,
    ...first,
    stages: problem => firstStages(problem, 'ID_CLOSED', { 2: 2 }),
  },
}

/** An appeal that is open has this mark. */
function decidesAppeal({ account, isSenior }: Handler, problem: BugDetail): boolean {
  const isAppealed = problem.nodelists?.at(-1)?.pstatus === '3' && problem.bugstatus === 1
  return isAppealed && account === (isSenior ? problem.createpersonid : problem.checkpersonid)
}

// --- How far it is -------------------------------------------------------------------------------------------------------

type State = 'done' | 'current' | 'pending'

export interface Stage {
  label: LanguageKey
  state: State
}

/** The first generation only marks the stage at which the problem is, over states that never change. */
function firstStages(
  { nodelists }: Partial<BugDetail>,
  last: LanguageKey,
  /** By the latest step. */
  current: Record<number, number>,
  states: State[] = [],
): Stage[] {
  const marked = current[nodelists?.at(-1)?.sstatus ?? -1]
  return (['ID_SUBMISSION', 'ID_TO_BE_RECTIFIED', 'ID_TO_BE_CHECKED', last] as const).map((label, stage) => ({
    label,
    state: stage === marked ? 'current' : (states[stage] ?? 'pending'),
  }))
}

/**
 * The latest step of the history decides.
 * @param heedsDelivery a problem that is only delivered has come no further, whatever its history says
 */
export function stagesOf({ bugstatus, nodelists }: Partial<BugDetail>, heedsDelivery = false): Stage[] {
  const last = nodelists?.at(-1)?.sstatus
  const reached = heedsDelivery && bugstatus === 0 ? 0 : reachedWith(last)
  const labels = ['ID_ARRIVED', 'ID_TO_BE_RECTIFIED', 'ID_TO_BE_CHECKED'] as const
  return [...labels, last === 4 ? ('ID_RETURNED' as const) : ('ID_CLOSED' as const)].map((label, stage) => ({
    label,
    state: stage < reached ? 'done' : stage === reached ? 'current' : 'pending',
  }))
}

/** The stage that is current; between two of them none is. */
function reachedWith(step?: ProblemStep['sstatus']): number {
  if (step === undefined || step === 5) return 0.5
  if (step === 2) return 2
  return step === 3 || step === 4 ? 4 : 1
}
