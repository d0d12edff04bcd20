import type { ProjectRecord } from '@/contract/records'
import type { PlatformWindow } from '@/platform/PlatformWindow'
import { getRecord, setRecord } from '@/platform/store'
import { fetchCategories } from '../reference/categories'
import { projectInfo_URL } from '../server/endpoints'
import { post_default } from '../server/request'
import { listProcess } from '../values/values'
import { switchProject } from './projects'

/**
 * Fetches the projects in which the user has a role and makes the first one current; the problem categories come beside
 * it. Without any project nothing changes. It goes on when the window closes; a screen waits with
 * `win.whileOpen(fetchProjects(win))`.
 * @returns nothing after a failure, of which the user has been told
 */
export async function fetchProjects(window: PlatformWindow): Promise<ProjectRecord[] | undefined> {
  const account = getRecord('userInfo')?.account
  const { ok, reply } = await post_default<{ list: ProjectRecord[] }>(window, projectInfo_URL, {})
  // Somebody else may have logged in meanwhile.
  if (!ok || getRecord('userInfo')?.account !== account) return undefined
  void fetchCategories()
  const projects = listProcess(reply.list).map(project => ({ ...project, projectDataTime: '', projectPersonTime: '' }))
  if (!projects[0]) return projects
  setRecord('projectList', projects)
  switchProject(projects[0], { everybody: true })
  return projects
}
