// Work of another project opens in that project, which is current as long as its window is there. The user's own comes back
// with its end, also when the phone has ended the app over it:
//
//   visitProject(recorded.projectId, () => win.open('issueRectification', { handOff }))

import type { UserRecord } from '@/contract/records'
import type { TextKey } from '@/contract/store'
import { publish } from '@/platform/channels'
import { frontWindow } from '@/platform/stack'
import { changeRecord, getRecord, getText, isStored, removeKeys, setRecord, setText } from '@/platform/store'
import { problemChoices } from '../problems/problemChoices'
import { isSame } from '../values/values'
import { getProjectByProjectId, switchProject } from './projects'

interface Visit {
  projectId: string
  /** The window that it ends with. */
  window: string
  before: Home
}

/** The current project, the user's role in it, and what was chosen there for the next problem. */
interface Home {
  /** Null: nothing is stored. */
  texts: Record<string, string | null>
  user: Pick<UserRecord, 'account' | 'roleCode' | 'roleName' | 'officeCode' | 'projectOfficeCode'>
}

declare module '@/contract/store' {
  interface StoredRecords {
    projectVisit: Visit
  }
}

const keys = ['currentProId', 'currentProName', 'currentRoleCode', 'currentRoleName', ...problemChoices] as TextKey[]

/** @param open opens the window; without such a project, or in the current one, it does nothing else */
export function visitProject(projectId: string | undefined, open: () => void): void {
  const project = projectId && getProjectByProjectId(projectId)
  const home = homeNow()
  if (!project || !home || isSame(projectId, getText('currentProId'))) return open()
  const outer = getRecord('projectVisit')
  switchProject(project)
  open()
  const window = frontWindow()!
  setRecord('projectVisit', { projectId, window: window.name, before: outer?.before ?? home })
  window.onClosed(() => {
    if (outer) setRecord('projectVisit', outer)
    else removeKeys('projectVisit')
    comeHome(home, projectId)
  })
}

/** At the start: ends what the phone has ended the app over, and tells what it was. */
export function endVisit(): Pick<Visit, 'projectId' | 'window'> | undefined {
  const visit = getRecord('projectVisit')
  removeKeys('projectVisit')
  if (visit) comeHome(visit.before, visit.projectId)
  return visit
}

function homeNow(): Home | undefined {
  const user = getRecord('userInfo')
  if (!user) return undefined
  const { account, roleCode, roleName, officeCode, projectOfficeCode } = user
  const texts = Object.fromEntries(keys.map(key => [key, isStored(key) ? getText(key) : null]))
  return { texts, user: { account, roleCode, roleName, officeCode, projectOfficeCode } }
}

function comeHome({ texts, user }: Home, visited: string): void {
  // A to-do has led on to another project since, or the phone to another person.
  if (!isSame(getText('currentProId'), visited) || getRecord('userInfo')?.account !== user.account) return
  for (const [key, text] of Object.entries(texts)) {
    if (text === null) removeKeys(key as TextKey)
    else setText(key as TextKey, text as never)
  }
  changeRecord('userInfo', user)
  publish('refashProjectName', '')
}
