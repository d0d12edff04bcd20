// What the detail of a report tells about its state. It knows more codes than the task list: 3 to 5 stand there for a
// failed acceptance, a good and a failed spot check, as 7, 6 and 8 do everywhere.

import type { CheckedItem, FormItem, ProcessReport } from '@/contract/acceptance'
import type { Step } from '@/components/StepStrip.vue'
import { isDefine } from '@/core/values/values'

type State = ProcessReport['newPlanTaskMany']['state']

const acceptance: Record<string, Step['state']> = { 1: 'current', 3: 'failed', 7: 'failed' }
const spotCheck: Record<string, Step['state']> = { 4: 'done', 6: 'done', 5: 'failed', 8: 'failed' }

/** Report, acceptance and spot check; none is done before the report has come. */
export function mainSteps(report: ProcessReport | undefined, isLogistics: boolean): Step[] {
  const state = report?.newPlanTaskMany.state ?? ''
  const mustCheck = Number(report?.mustCheck || 0) !== 0
  const isDone = report ? 'done' : 'pending'
  return [
    { name: '工序提报', state: isDone },
    { name: '监理验收', state: acceptance[state] ?? isDone },
    {
      name: mustCheck ? '甲方必检' : isLogistics ? '甲方验收' : '甲方抽检',
      state: spotCheck[state] ?? 'pending',
      optional: !mustCheck && !isLogistics,
    },
  ]
}

const openStates = [2, 3, 5, 7, 8]

/** Whether something of the step is left to be reported: what was accepted in part, or has failed. */
export function isOpen({ state, totalRate }: { state: State; totalRate: number | string }): boolean {
  return Number(totalRate) < 100 && openStates.includes(Number(state))
}

/** The items as a form has them; a general one that nobody has measured counts as qualified. */
export function resultsOf({ mainControlItem, commonItem }: ProcessReport): {
  mainControl: FormItem[]
  general: FormItem[]
} {
  return { mainControl: (mainControlItem ?? []).map(resultOf), general: (commonItem ?? []).map(measuredResult) }
}

function resultOf(item: CheckedItem): FormItem {
  return { ...item, isQualified: item.isQualified ?? '', rangeValue: item.rangeValue ?? '' }
}

function measuredResult(item: CheckedItem): FormItem {
  const result = resultOf(item)
  const isJudged = result.rangeValue !== '' && isDefine(String(result.isQualified))
  return { ...result, isQualified: isJudged ? Number(result.isQualified) : 1 }
}
