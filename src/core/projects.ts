import type { ProjectRecord } from '@/contract/records'
import { getRecord, getText } from '@/platform/store'
import { isSame } from './values'

/** The record of a project that the user has; nothing when it isn't in the stored list. */
export function getProjectByProjectId(id: string | number): ProjectRecord | undefined {
  return getRecord('projectList')?.find(project => isSame(project.projectId, id))
}

export function currentProject(): ProjectRecord | undefined {
  return getProjectByProjectId(getText('currentProId'))
}
