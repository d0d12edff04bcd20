// Whose report it is: the region or company that was chosen further up, or else the one where the user works.

import type { UserRecord } from '@/contract/records'
import { isDefine } from '@/core/values/values'
import { useWindow } from '@/core/window/useWindow'
import { getRecord } from '@/platform/store'

export type Region = ReturnType<typeof useRegion>

export function useRegion() {
  const win = useWindow()
  const { account, companyId, companyName } = user()
  const [areaId, areaName] = [win.handOffText('areaId'), win.handOffText('areaName')]
  return {
    account,
    id: isDefine(areaId) ? areaId : companyId,
    name: isDefine(areaName) ? areaName : companyName,
    /** How requests for figures name it. */
    asked: isDefine(areaId) ? { areaId } : { account },
  }
}

export function useCompany() {
  const win = useWindow()
  const { account, companyId, companyName, roleCode } = user()
  const [companyId1, companyName1] = [win.handOffText('companyId1'), win.handOffText('companyName1')]
  return {
    account,
    id: isDefine(companyId1) ? companyId1 : companyId,
    name: isDefine(companyName1) ? companyName1 : companyName,
    /** All projects of the company count, not only the user's own. */
    isWhole: ['JT', 'QY', 'ZJL', 'GCBJL'].includes(roleCode),
  }
}

function user(): Pick<UserRecord, 'account' | 'companyId' | 'companyName' | 'roleCode'> {
  return getRecord('userInfo') ?? { account: '', companyId: '', companyName: '', roleCode: '' }
}
