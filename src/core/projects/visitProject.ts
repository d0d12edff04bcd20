// Work of another project opens in that project, and so does what opens from there; the user's own stays current below:
//
//   visitProject(recorded.projectId, () => win.open('issueRectification', { handOff }))

import { inOwnProject, within } from '@/platform/window/projectView'
import { getText } from '@/platform/store'
import { isSame } from '../values/values'
import { getProjectByProjectId, viewOf } from './projects'

/** @param open opens the window; without a project, or in the one that shows, it does nothing else */
export function visitProject(projectId: string | undefined, open: () => void): void {
  const isCurrent = () => isSame(projectId, getText('currentProId'))
  if (inOwnProject(isCurrent)) return inOwnProject(open)
  if (!projectId || isCurrent()) return open()
  // One that the user doesn't have any more has no name.
  const project = getProjectByProjectId(projectId) ?? { projectId, projectName: '' }
  within({ project: viewOf(project) }, open)
}
