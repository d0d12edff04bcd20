import type { ProjectRecord } from '@/contract/records'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { inOwnProject } from '@/platform/window/projectView'
import { getRecord, getText, setRecord } from '@/platform/store'
import { fetchCategories } from '../reference/categories'
import { postForUser } from '../reference/postForUser'
import { projectInfo_URL } from '../server/endpoints'
import { perSession } from '../user/perSession'
import { listProcess } from '../values/values'
import { switchProject } from './projects'

type Projects = Promise<ProjectRecord[] | undefined>

/**
 * Fetches the projects in which the user has a role and makes the first one current; the problem categories come beside
 * it. Without any project nothing changes. It goes on when the window closes; a screen waits with
 * `win.whileOpen(fetchProjects(win))`.
 * @param stays the user goes on in the current project, where there is one
 * @returns nothing after a failure, of which the user has been told
 */
export async function fetchProjects(window: PlatformWindow, { stays = false } = {}): Projects {
  const own = () => inOwnProject(() => getText('currentProId'))
  const current = own()
  const { ok, reply } = await postForUser<{ list: ProjectRecord[] }>(window, projectInfo_URL, {})
  if (!ok) return undefined
  void fetchCategories()
  const projects = listProcess(reply.list).map(project => ({ ...project, projectDataTime: '', projectPersonTime: '' }))
  if (!projects[0]) return projects
  setRecord('projectList', projects)
  // Whoever has gone on to another project meanwhile stays there.
  if (own() === current && !(stays && current)) switchProject(projects[0], { everybody: true })
  return projects
}

const first = perSession<{ coming?: Projects }>(() => ({}))

/** The projects that the phone knows. Where it knows none they are fetched, once for all who ask meanwhile. */
export async function knownProjects(window: PlatformWindow): Projects {
  const known = getRecord('projectList')
  if (known) return known
  const session = first()
  session.coming ??= fetchProjects(window).finally(() => delete session.coming)
  return session.coming
}
