// Work of another project opens in that project, and so does what opens from there; the user's own stays current below:
//
//   visitProject(recorded.projectId, () => win.open('issueRectification', { handOff }))

import { within } from '@/platform/projectView'
import { openIn } from '@/platform/stack'
import { getText } from '@/platform/store'
import { isSame } from '../values/values'
import { getProjectByProjectId, viewOf } from './projects'

/** @param open opens the window; without such a project, or in the one in front, it does nothing else */
export function visitProject(projectId: string | undefined, open: () => void): void {
  // The window in front may belong to another one, as a list does whose message has changed the user's own.
  if (within(undefined, () => isSame(projectId, getText('currentProId')))) return openIn(undefined, open)
  const project = projectId && getProjectByProjectId(projectId)
  if (!project || isSame(projectId, getText('currentProId'))) open()
  else openIn(viewOf(project), open)
}
