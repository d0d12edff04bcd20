// How far an instruction is, and who may decide on it.

import type { Step } from '@/components/StepStrip.vue'
import type { Instruction } from '@/contract/changeOrders'
import { isSame } from '@/core/values/values'

const states: Record<string, Step['state']> = { 1: 'done', 2: 'failed', 3: 'failed', 4: 'failed' }

/** A step that was returned says enough: none is marked as the current one then. */
export function stepsOf(order: Partial<Instruction>): Step[] {
  const { recommandStatus } = order
  const logList = order.logList ?? []
  const steps = logList.map(({ logTitle, status }) => ({ name: logTitle, state: states[status] ?? 'pending' }))
  const wasReturned = steps.some(({ state }) => state === 'failed')
  const reached = logList.findIndex(({ step }) => isSame(step, recommandStatus))
  /** The contractor begins as soon as the instruction is issued, whatever that step is called. */
  const next = isSame(recommandStatus, 60) ? 1 : reached + 1
  return steps.map((step, index) => ({
    ...step,
    state: index === reached && !wasReturned ? 'current' : step.state,
    note: next > 0 && index === next ? whoseTurn(order) : undefined,
  }))
}

/** Who is at work on the next step. */
function whoseTurn({ recommandStatus, ...order }: Partial<Instruction>): string | undefined {
  const { ownCheckName, lanshiIdName, projectManageName } = order
  const names: Record<string, string | undefined> = {
    60: '施工方',
    70: ownCheckName,
    80: lanshiIdName,
    90: projectManageName,
  }
  const name = names[recommandStatus ?? '']
  return name && `${name}处理中`
}

/** Finished work, from its report until the last approval. */
export function mayApprove({ dealperson, recommandStatus }: Partial<Instruction>, account?: string): boolean {
  const code = Number(recommandStatus)
  return Boolean(account) && dealperson === account && code > 60 && code < 100
}
