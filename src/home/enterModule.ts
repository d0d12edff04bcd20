// What a tap on a module of the work bench does.

import { kdCustomEvent } from '@/core/window/analytics'
import type { AppWindow } from '@/core/window/AppWindow'
import { enterProblemFamily } from '@/core/problems/problemFamily'
import { reportCentre } from '@/core/user/reportCentre'
import { getRecord, setText } from '@/platform/store'
import type { ModuleEntry } from './modules'
import { requireProjectData } from '@/core/projects/projectData'

/** Opens a module, also known as `newInModel`. */
export function enterModule(window: AppWindow, { page, query, tag, atOnce, waits, family, event }: ModuleEntry): void {
  if (page === 'reportAreaList') return window.open(reportCentre(getRecord('userInfo')))
  if (!atOnce) {
    // Without the list of projects a draft that goes on would lose its company, and its photos their project's name.
    if (!(waits && getRecord('projectList')) && requireProjectData(window) !== 'there') return
    setText('userType', '0')
    if (family) enterProblemFamily(family)
  }
  window.open(page, { window: tag, query })
  if (event) kdCustomEvent(event)
}
