// Who may ask for other authorities, and how such an application stands.

import { getRecord } from '@/platform/store'
import { isSame } from '@/core/values/values'

/** Partners' people do; those who approve, and Keldo's own staff, only look. */
export function mayChangeAuthorities(): boolean {
  const { isKeldo, zcsprFlag } = getRecord('userInfo') ?? {}
  return !isSame(isKeldo, 1) && !isSame(zcsprFlag, 1)
}

/** The user's company, for which all authorities are. */
export function ownCompany(): { id: string; name: string } {
  const { companyId = '', companyName = '' } = getRecord('userInfo') ?? {}
  return { id: companyId, name: companyName }
}

/** @param kind 1 a new authority, 2 a change, 3 a handover, 4 one of all */
export function waitingText(kind?: string | number): string | undefined {
  const handover = '待审批(交接)'
  return { 1: '待审批(新增)', 2: '待审批(编辑)', 3: handover, 4: handover }[Number(kind)]
}
