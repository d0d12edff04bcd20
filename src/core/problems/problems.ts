// How the states, kinds and families of problems read on screen.

import type { BugDetail, BugStatus, ProblemFamily, SeverityLevel } from '@/contract/problems'
import type { LanguageKey } from '../texts/language'

/** How `StateTag` draws it, beside its word. */
export type StateKind = 'plain' | 'accent' | 'good' | 'warn' | 'bad'

export const problemStates: Record<BugStatus, { label: LanguageKey; kind: StateKind }> = {
  0: { label: 'ID_ARRIVED', kind: 'plain' },
  1: { label: 'ID_TO_BE_RECTIFIED', kind: 'warn' },
  2: { label: 'ID_TO_BE_CHECKED', kind: 'accent' },
  3: { label: 'ID_CLOSED', kind: 'good' },
  4: { label: 'ID_RETURNED', kind: 'bad' },
}

/** Texts of `nodestatus`; any other value has none. */
export const problemSubStates: Record<number, string> = {
  1: '延期申请中',
  2: '申诉中',
  3: '延期通过',
  4: '延期退回',
}

export const severities: Record<SeverityLevel, { label: LanguageKey; kind: StateKind }> = {
  1: { label: 'ID_FUNCTION_DEFECT', kind: 'bad' },
  2: { label: 'ID_SERIOUS', kind: 'warn' },
  3: { label: 'ID_GENERAL', kind: 'plain' },
  4: { label: 'ID_SLIGHT', kind: 'plain' },
}

/** Titles of the steps in a problem's history, by `sstatus`, and whether the step led on. */
export const problemSteps: Record<number, { title: LanguageKey; outcome?: 'done' | 'failed' }> = {
  0: { title: 'ID_QUESTIONER', outcome: 'done' },
  1: { title: 'ID_PROBLEM_RECTIFICATION', outcome: 'done' },
  2: { title: 'ID_PROBLEM_CHECK', outcome: 'done' },
  3: { title: 'ID_PROBLEM_FINISHED', outcome: 'done' },
  4: { title: 'ID_PROBLEM_FINISHED', outcome: 'done' },
  5: { title: 'ID_RETURN_PROBLEM', outcome: 'failed' },
  6: { title: 'ID_DEFERRED_APPLICATION' },
  7: { title: 'ID_DELAYED_BY', outcome: 'done' },
  8: { title: 'ID_DEFERRED_RETURN', outcome: 'failed' },
}

/** The word beside one to five stars. */
export const ratings: Record<number, LanguageKey> = {
  1: 'ID_SCORE_VERY_POOR',
  2: 'ID_SCORE_POOR',
  3: 'ID_SCORE_GENERAL',
  4: 'ID_SCORE_GOOD',
  5: 'ID_SCORE_VERY_GOOD',
}

interface Family {
  /** The problem list's window. */
  window: string
  title: LanguageKey
  /** What the list's category filter offers; sent by its position, from 1. */
  categories: LanguageKey[]
  /** Its templates in the category tree. */
  bugTypes: '1' | '2'
}

const categories: LanguageKey[] = ['ID_QUALITY_PROBLEMS', 'ID_SAFETY_PROBLEMS', 'ID_DESIGNING_PROBLEMS']

export const problemFamilies: Record<ProblemFamily, Family> = {
  1: { window: 'quesAllList', title: 'ID_PROBLEM_CHECK_Second', categories, bugTypes: '1' },
  2: { window: 'simuAcceptance', title: 'ID_ACCEPTANCE_TEST', categories, bugTypes: '1' },
  3: {
    window: 'problemXunjian',
    title: 'ID_XUNJIAN',
    categories: ['ID_ACTUAL_MEASUREMENT', 'ID_SPECIAL_EXPERIMENT', 'ID_RISK_DETECTION'],
    bugTypes: '2',
  },
}

const entities: Record<string, string> = { lt: '<', gt: '>', nbsp: ' ', amp: '&', quot: '"' }

/** Category and place texts may hold these character entities; the result is plain text. */
export function decodeEntities(text?: string | null): string {
  return (text ?? '').replace(/&(lt|gt|nbsp|amp|quot);/gi, (_, name: string) => entities[name.toLowerCase()]!)
}

/** What a reply tells of the problem with this id. One that is gone leaves nothing there. */
export function readProblem(reply: BugDetail, bugid: string): BugDetail | undefined {
  if ((reply.bugid ?? reply.bugstatus ?? reply.createtime) === undefined) return undefined
  return { ...reply, bugid: reply.bugid || bugid }
}
