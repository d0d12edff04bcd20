import type { PlainPageName } from '@/contract/pages'
import type { UserRecord } from '@/contract/records'
import { isSame } from '../values/values'

/** The reports of the level at which somebody works: the whole group, a region, or a city company. */
export function reportCentre(user?: Pick<UserRecord, 'isKeldo' | 'roleCode'>): PlainPageName {
  if (user?.roleCode === 'JT' && isSame(user.isKeldo, 1)) return 'reportAreaList'
  return user?.roleCode === 'QY' ? 'reportCompanyList' : 'reportFirmList'
}
