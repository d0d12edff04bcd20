// How requisitions and receipts stand.

import type { RequisitionRow } from '@/contract/materials'
import type { StateKind } from '@/core/problems/problems'
import { ownText } from '@/core/texts/ownTexts'
import { t } from '@/core/texts/language'
import { isSame } from '@/core/values/values'
import { receiptTurns } from './receiptTurns'

interface State {
  state: string
  kind: StateKind
}

/** Those that a list can be narrowed to, by their code. */
export const requisitionStates = (): Record<string, State> => ({
  0: { state: ownText('toBeApproved'), kind: 'warn' },
  1: { state: ownText('approved'), kind: 'accent' },
  2: { state: ownText('ordered'), kind: 'good' },
})

export function requisitionState({ status }: Pick<RequisitionRow, 'status'>): State {
  return requisitionStates()[status] ?? { state: t('ID_RETURNED'), kind: 'bad' }
}

export const receiptStates = (): Record<string, State> => ({
  0: { state: ownText('toBeConfirmed'), kind: 'warn' },
  1: { state: ownText('confirmed'), kind: 'good' },
})

/** @param turn whose turn it is, where the server says so */
export function receiptState(status: unknown, turn: unknown): State {
  const { 0: open, 1: closed } = receiptStates() as Record<0 | 1, State>
  return isSame(status, 1) ? closed : { ...open, state: receiptTurns[String(turn)]?.waits ?? open.state }
}

/** The filter of a list, by the states that it can be narrowed to. */
export function statusFilter(states: Record<string, State>) {
  const options = Object.entries(states).map(([value, { state }]) => ({ text: state, value }))
  return { field: 'status', name: t('ID_CURRENT_STATUS'), options: [{ text: t('ID_All'), value: '' }, ...options] }
}
