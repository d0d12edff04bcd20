import { getRecord } from '@/platform/store'
import { switchProject } from '../projects/projects'
import { isSame } from '../values/values'

/**
 * Makes the project of a message current, and the user's role in it, by the list of roles that only older pages store; also
 * known as `findRoleCodeByProId`. A project that isn't in it changes nothing.
 * @returns the user's role there
 */
export function enterProjectOfRole(projectId: string | undefined): string {
  const roles = getRecord('projectRoleList')
  const found = Array.isArray(roles) ? roles.find(({ projectCode }) => isSame(projectCode, projectId)) : undefined
  if (!found) return getRecord('userInfo')?.roleCode ?? ''
  switchProject({ ...found, projectId: found.projectCode }, { everybody: true, reloadMessages: true })
  return found.roleCode
}
