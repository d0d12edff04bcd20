// Deep in the reports, one tap leads back up: every report above closes, but for the one that the user's role starts from.

import type { PageName } from '@/contract/pages'
import { useWindow } from '@/core/window/useWindow'
import { getRecord } from '@/platform/store'

const starts: { [Page in PageName]?: string } = { reportCompanyList: 'QY', reportFirmListMap: 'ZJL' }

/** Lets a report close when somebody goes back up. */
export function closeOnWayUp(): void {
  const win = useWindow()
  win.subscribe('close', () => {
    if (starts[win.page as PageName] !== getRecord('userInfo')?.roleCode) win.close()
  })
}
