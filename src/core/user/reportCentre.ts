import type { PlainPageName } from '@/contract/pages'
import type { UserRecord } from '@/contract/records'
import { isSame } from '../values/values'
import type { AppWindow } from '../window/AppWindow'

/** The reports of the level at which somebody works: the whole group, a region, or a city company. */
export function reportCentre(user?: Pick<UserRecord, 'isKeldo' | 'roleCode'>): PlainPageName {
  if (user?.roleCode === 'JT' && isSame(user.isKeldo, 1)) return 'reportAreaList'
  return user?.roleCode === 'QY' ? 'reportCompanyList' : 'reportFirmList'
}

/**
 * Managers of Keldo, those with one of the roles, see the reports of their level first. A window that a reload brought back
 * stays in front.
 * @returns whether the user is one of them
 */
export function openReportsFirst(window: AppWindow, user: UserRecord | undefined, roles: readonly string[]): boolean {
  const isManager = isSame(user?.isKeldo, 1) && roles.includes(user?.roleCode ?? '')
  if (isManager && window.isInFront) window.open(reportCentre(user), { slides: false })
  return isManager
}
