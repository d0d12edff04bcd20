// The user's projects, and the one that is current: every request and every module works in it.

import type { ProjectRecord, UserRecord } from '@/contract/records'
import { publish } from '@/platform/window/channels'
import { inOwnProject, within, type ProjectView } from '@/platform/window/projectView'
import { keepProject } from '@/platform/window/stack'
import { changeRecord, getRecord, getText, read, removeKeys, setRecord, setText } from '@/platform/store'
import { problemChoices } from '../problems/problemChoices'
import { hongKongCompany } from '../server/settings'
import { isDefine, isSame } from '../values/values'

/** The record of a project that the user has; nothing when it isn't in the stored list. */
export function getProjectByProjectId(id: string | number): ProjectRecord | undefined {
  return getRecord('projectList')?.find(project => isSame(project.projectId, id))
}

export function currentProject(): ProjectRecord | undefined {
  return getProjectByProjectId(getText('currentProId'))
}

/** The current project belongs to the Hong Kong company, which has rules of its own for problems. */
export function isInHongKong(): boolean {
  return isSame(currentProject()?.companyId, hongKongCompany)
}

/**
 * Whether the phone holds the data of a project: 'missing' asks for a download, 'empty' means that the user has no stage
 * of the project.
 */
export function checkProjectData(projectId = getText('currentProId')): 'missing' | 'empty' | 'there' {
  const stages = projectId ? getRecord(`projectInfo_${projectId}`) : undefined
  if (!stages) return 'missing'
  return stages.length > 0 ? 'there' : 'empty'
}

type Project = Pick<ProjectRecord, 'projectId' | 'projectName'>
/** With the office codes that belong to it. */
type Role = Partial<Pick<UserRecord, 'roleCode' | 'roleName' | 'officeCode' | 'projectOfficeCode'>>

interface SwitchOptions {
  /**
   * Also Keldo's own staff and senior roles take the project's role into their user record. Otherwise they keep the role
   * that their rights to reports rest on.
   */
  everybody?: boolean
  /** Marks the project in the stored list, as the screens do that offer the choice. */
  mark?: boolean
  /** The older message lists load again, too. */
  reloadMessages?: boolean
}

const projectKeys = [
  ...(['currentProId', 'currentProName', 'currentRoleCode', 'currentRoleName'] as const),
  ...problemChoices,
] as const

/** The user's own project as it is now. */
function ownView(): ProjectView {
  return inOwnProject(() => ({
    texts: Object.fromEntries(projectKeys.map(key => [key, read(key)])),
    role: roleOf(getRecord('userInfo') ?? {}),
  }))
}

/** What the store shows in a window of this project. */
export function viewOf(project: Project & Role): ProjectView {
  const view = ownView()
  within({ project: view }, () => {
    writeProject(project)
    Object.assign(view.role, writeRole(project))
  })
  return view
}

/** Makes a project current without a role in it. */
export function setCurrentProject(project: Project): void {
  const former = ownView()
  // Whoever had none goes on in the first.
  if (former.texts.currentProId && !isSame(former.texts.currentProId, project.projectId)) keepProject(former)
  inOwnProject(() => writeProject(project))
}

/** Makes a project current, and the user's role in it; a project without a role leaves the person's role as it is. */
export function switchProject(project: Project & Role, { everybody, mark, reloadMessages }: SwitchOptions = {}): void {
  setCurrentProject(project)
  inOwnProject(() => changeRecord('userInfo', writeRole(project, everybody)))
  if (mark) markProject(project.projectId)
  publish('refashProjectName', '')
  if (reloadMessages) publish('reloadMessages_content', '')
}

/** What was chosen for a problem in another project is forgotten. */
function writeProject({ projectId, projectName }: Project): void {
  if (!isSame(projectId, getText('currentProId'))) removeKeys(...problemChoices)
  setText('currentProId', projectId)
  setText('currentProName', projectName)
}

const seniorRoles = ['JT', 'QY', 'ZJL', 'FZJL']

/** @returns what the user record takes */
function writeRole(role: Role, everybody = false): Role {
  const { roleCode, roleName } = role
  if (!isDefine(roleCode) || !isDefine(roleName)) return {}
  setText('currentRoleCode', roleCode)
  setText('currentRoleName', roleName)
  const isSenior = isSame(getRecord('userInfo')?.isKeldo, 1) || seniorRoles.includes(roleCode)
  return everybody || !isSenior ? roleOf(role) : {}
}

/** Nothing else of the record. */
export function roleOf({ roleCode, roleName, officeCode, projectOfficeCode }: Role): Role {
  return { roleCode, roleName, officeCode, projectOfficeCode }
}

function markProject(projectId: string): void {
  const projects = getRecord('projectList') ?? []
  setRecord(
    'projectList',
    projects.map(project => ({ ...project, flag: isSame(project.projectId, projectId) ? 1 : 0 })),
  )
}
