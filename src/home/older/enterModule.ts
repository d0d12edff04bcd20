// What a tap on one of the older modules does.

import { clearPlaceFilter } from '@/core/problems/problemFamily'
import { leadToDownload } from '@/core/projects/projectData'
import { checkProjectData } from '@/core/projects/projects'
import { reportCentre } from '@/core/user/reportCentre'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, setText } from '@/platform/store'
import type { OlderEntry } from './modules'

/** Opens a module, also known as `newInModel`. */
export function enterModule(window: AppWindow, { id, page, tag, atOnce, dataTag }: OlderEntry): void {
  const user = getRecord('userInfo')
  if (!user) return
  if (page === 'reportAreaList') return window.open(reportCentre(user))
  const accepts = id === 'B2'
  if (accepts && ['JLY', 'ZJ'].includes(user.roleCode)) {
    setText('userType', '1')
    return window.open('getNodeList')
  }
  if (accepts) setText('userType', '2')
  if (!atOnce) {
    if (!hasProjectData(window)) return
    if (!accepts) setText('userType', '0')
    if (dataTag) setText('dataTag', dataTag)
    if (dataTag === '2') clearPlaceFilter()
  }
  window.open(page, { window: tag })
}

function hasProjectData(window: AppWindow): boolean {
  const state = checkProjectData()
  if (state === 'missing') leadToDownload(window)
  if (state === 'empty') window.openToastText('ID_NO_PHASE_PERMISSIONS')
  return state === 'there'
}
