// How far a problem is: what its detail shows of the states beside their words.

import type { Step } from '@/components/StepStrip.vue'
import type { BugDetail } from '@/contract/problems'
import { t, type LanguageKey } from '@/core/texts/language'
import { problemSubStates } from '@/core/problems/problems'

type Progress = Partial<Pick<BugDetail, 'bugstatus' | 'nodestatus'>>

/** Each stands at the place of its `bugstatus`. */
const mainSteps: LanguageKey[] = ['ID_NEW_PROBLEMS', 'ID_RECTIFICATION', 'ID_INSPECTION', 'ID_CLOSED']

export function stepsOf(problem: Progress): Step[] {
  const note = problemSubStates[problem.nodestatus ?? 0]
  return mainSteps.map((label, step) => ({
    name: t(label),
    state: statusIcon(step, problem),
    note: step === 1 ? note : undefined,
  }))
}

/** A request that is open, or was decided last, keeps every step that was reached in motion. */
function statusIcon(step: number, { bugstatus = 0, nodestatus }: Progress): Step['state'] {
  if (step === 0) return 'done'
  if (step > bugstatus) return 'pending'
  if (bugstatus === 4 && step === 1) return 'failed'
  return nodestatus || (step === bugstatus && step < 3) ? 'current' : 'done'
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
