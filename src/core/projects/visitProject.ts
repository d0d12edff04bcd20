// Work of another project opens in that project, which is current as long as its window is there. The user's own comes back
// with its end, also when the phone has ended the app over it:
//
//   visitProject(recorded.projectId, () => win.open('issueRectification', { handOff }))

import { publish } from '@/platform/channels'
import { frontWindow } from '@/platform/stack'
import { getText, rememberKeys } from '@/platform/store'
import { problemChoices } from '../problems/problemChoices'
import { isSame } from '../values/values'
import { getProjectByProjectId, switchProject } from './projects'

/** In the session storage, which ends with the tab, like the address of the window that is in front. */
const visited = 'visitedProject'

/** @param open opens the window; without such a project, or in the current one, it does nothing else */
export function visitProject(projectId: string | undefined, open: () => void): void {
  const project = projectId && getProjectByProjectId(projectId)
  if (!project || isSame(projectId, getText('currentProId'))) return open()
  const leave = rememberKeys('currentProId', 'currentProName', 'currentRoleCode', 'currentRoleName', ...problemChoices)
  switchProject(project)
  open()
  sessionStorage.setItem(visited, projectId)
  frontWindow()!.onClosed(() => {
    sessionStorage.removeItem(visited)
    // A to-do may have led on to another project since.
    leave(!isSame(projectId, getText('currentProId')))
    publish('refashProjectName', '')
  })
}

/** For what was open when the phone ended the app: the window that was visited, or one above it. */
export function visitAgain(open: () => void): void {
  const projectId = sessionStorage.getItem(visited) ?? undefined
  sessionStorage.removeItem(visited)
  visitProject(projectId, open)
}
