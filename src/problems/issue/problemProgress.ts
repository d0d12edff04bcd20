// How far a problem is: what its detail shows of the states beside their words.

import type { BugDetail } from '@/contract/problems'
import type { LanguageKey } from '@/core/language'

type Progress = Partial<Pick<BugDetail, 'bugstatus' | 'nodestatus'>>

/** The main steps; each stands at the place of its `bugstatus`. */
export const mainSteps: LanguageKey[] = ['ID_NEW_PROBLEMS', 'ID_RECTIFICATION', 'ID_INSPECTION', 'ID_CLOSED']

/** An open request or a former decision keeps every step that was reached in motion. */
export function statusIcon(step: number, { bugstatus = 0, nodestatus }: Progress): 'todo' | 'done' | 'doing' | 'void' {
  if (step === 0) return 'done'
  if (step > bugstatus) return 'todo'
  if (bugstatus === 4 && step === 1) return 'void'
  return nodestatus ? 'doing' : 'done'
}

interface Handling {
  title?: LanguageKey
  /** Above the photos; without it there are none to show. */
  caption?: LanguageKey
}

/** What the description of the latest step is, and what its photos show. */
export function lastNodeDes({ bugstatus, nodestatus }: Progress): Handling {
  if (bugstatus === 2) return { title: 'ID_RECTIFICATION_RESULTS', caption: 'ID_INSPECTION_PICTURES' }
  if (bugstatus === 3) return { title: 'ID_ACCEPTANCE_OPINION', caption: 'ID_ACCEPTANCE_PICTURES' }
  if (bugstatus !== 1) return {}
  if (nodestatus === 1 || nodestatus === 3) return { title: 'ID_DEFERRED_APPLICATION' }
  if (nodestatus === 2) return { title: 'ID_REASON_FOR_APPEALS', caption: 'ID_PICTURES_FOR_APPEALS' }
  return { title: 'ID_FEEDBACK_INFORMATION', caption: 'ID_PROBLEM_PICTURES' }
}
