// How a node of the plan, or a step at a place, keeps its dates.

import type { PlanDates, PlanReport } from '@/contract/schedule'
import type { StateKind } from '@/core/problems/problems'
import { formatDate } from '@/core/texts/dates'
import { t } from '@/core/texts/language'
import { isDefine, isSame } from '@/core/values/values'

/** Each window says it in words of its own: for categories, nodes, steps, or the places of a step. */
export type Wording = 'category' | 'node' | 'step' | 'place'

/** Whether it is done, and how many days it is early or late; nothing where no date is planned. */
export function progressLabel(dates: PlanDates, wording: Wording): string {
  const { planEndDate, realEndDate, daysBetween } = dates
  if (!isDefine(planEndDate)) return ''
  const isDone = isDefine(realEndDate)
  // Until the evening of its day nothing is late.
  const [planned, reached] = [formatDate(planEndDate), formatDate(isDone ? realEndDate : Date.now())]
  if (isDone && reached === planned) return '如期完成'
  const isLate = reached > planned
  if (wording === 'step') {
    if (isDone) return isLate ? '逾期完成' : '提前完成'
    return isLate ? '逾期未完成' : t('ID_Incomplete')
  }
  const state = isDone ? (wording === 'node' ? '完成' : t('ID_DONE')) : t('ID_Incomplete')
  const late = wording === 'category' ? '逾期' : t('ID_OVERDUE')
  return `${state} ${isLate ? late : '剩余'}${String(daysBetween ?? '').replace('-', '')}天`
}

export function labelKind({ realEndDate, daysBetween }: PlanDates): StateKind {
  if (Number(daysBetween) < 0) return 'bad'
  return isDefine(realEndDate) ? 'good' : 'plain'
}

/** What became of a report; nothing as long as nobody has judged it. */
export function verdictOf({ is_eligibility }: PlanReport, wording: Wording): '合格' | '不合格' | '' {
  if (is_eligibility == null || is_eligibility === '') return ''
  if (isSame(is_eligibility, 0)) return '合格'
  return isSame(is_eligibility, 1) || wording === 'place' ? '不合格' : ''
}
