// How far an instruction is, and who may decide on it.

import type { Step } from '@/components/StepStrip.vue'
import type { Instruction } from '@/contract/changeOrders'
import { isSame } from '@/core/values/values'

const states: Record<string, Step['state']> = { 1: 'done', 2: 'failed', 3: 'failed', 4: 'failed' }

/** A step that was returned says enough: none is marked as the current one then. */
export function stepsOf({ logList, recommandStatus }: Partial<Instruction>): Step[] {
  const steps = (logList ?? []).map(({ logTitle, status }) => ({ name: logTitle, state: states[status] ?? 'pending' }))
  const wasReturned = steps.some(({ state }) => state === 'failed')
  const isWithContractor = Number(recommandStatus) === 60
  return steps.map((step, index) => ({
    ...step,
    state: !wasReturned && isSame(logList![index]!.step, recommandStatus) ? 'current' : step.state,
    note: isWithContractor && index === 1 ? '施工方处理中' : undefined,
  }))
}

/** Finished work, from its report until the last approval. */
export function mayApprove({ dealperson, recommandStatus }: Partial<Instruction>, account?: string): boolean {
  const code = Number(recommandStatus)
  return Boolean(account) && dealperson === account && code > 60 && code < 100
}
