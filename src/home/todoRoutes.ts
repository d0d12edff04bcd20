// Where a to-do leads, and what its window is handed.

import type { Message } from '@/contract/messages'
import type { AppWindow } from '@/core/window/AppWindow'
import { noteTap } from '@/core/window/latestTap'
import { fetchProjects, knownProjects } from '@/core/projects/fetchProjects'
import { getProjectByProjectId, setCurrentProject, switchProject } from '@/core/projects/projects'
import { enterProjectOfRole } from '@/core/messages/enterProjectOfRole'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import { operatorTypeOf } from '@/core/messages/operatorType'
import {
  toAcceptance,
  toAuthority,
  toChangeOrder,
  toChangeTable,
  toOlderInspection,
  toOlderInstruction,
  toOlderRegistration,
  toProblem,
  toReceipt,
  toRequisition,
} from '@/core/messages/sharedRoutes'
import { isDefine } from '@/core/values/values'
import { getRecord, setText } from '@/platform/store'

export const todoRoutes: MessageRoute[] = [
  toProblem,
  toAcceptance,
  toChangeOrder,
  // Instructions, and the confirmations of their completion.
  {
    types: [2],
    parms: [3, 4, 7],
    leads: (open, { servid, messageid }) =>
      open('instructionSheetDetail', { handOff: { messageid, instructionCommandId: servid } }),
  },
  toChangeTable,
  toReceipt,
  toRequisition,
  // Registrations.
  {
    types: [6],
    parms: [1],
    leads: (open, { servid }) => open('registrationDetailPage', { handOff: { registerApproveId_two: servid } }),
  },
  toAuthority,
]

/** The older list leads to the older windows of changes, registrations and process reports. */
export const olderRoutes: MessageRoute[] = [
  toProblem,
  ...toOlderInspection([7], 'backLogListToEntering'),
  toChangeOrder,
  ...toOlderInstruction,
  toChangeTable,
  toReceipt,
  toRequisition,
  toOlderRegistration,
  toAuthority,
]

/** Switches to the project of the to-do and opens the window that handles it. */
export async function openTodo(window: AppWindow, todo: Message): Promise<void> {
  const known = getRecord('projectList')
  if (!known || (todo.projectId && !getProjectByProjectId(todo.projectId))) {
    // Without its project it would be handled for none, or another one, and in the wrong role. One that the user has been
    // given lately isn't known yet.
    const isLatest = noteTap(window)
    window.toastText('ID_LOADING_IN')
    const projects = await (known ? fetchProjects(window, { stays: true }) : knownProjects(window))
    window.closeToast()
    if ((!projects && !known) || !isLatest()) return
  }
  await open(window, todoRoutes, todo, enterProject(todo.projectId))
}

/** The same from the older list. There everybody takes the role of the project into their user record. */
export async function openOlderTodo(window: AppWindow, todo: Message): Promise<void> {
  await open(window, olderRoutes, todo, enterProjectOfRole(todo.projectId))
}

async function open(window: AppWindow, routes: MessageRoute[], todo: Message, roleCode: string): Promise<void> {
  setText('orderStatus', String(todo.messagestatus))
  setText('OperatorType', operatorTypeOf(roleCode))
  await openMessage(window, routes, todo, roleCode)
}

/** Gives the user's role in the project; it is their own where they don't have the project any more. */
function enterProject(projectId: string): string {
  const ownRole = getRecord('userInfo')?.roleCode ?? ''
  if (!projectId || !getRecord('projectList')?.length) return ownRole
  const project = getProjectByProjectId(projectId)
  if (!project) {
    // Without a name: that of another project would show, and be drawn on photos.
    setCurrentProject({ projectId, projectName: '' })
    return ownRole
  }
  switchProject(project, { reloadMessages: true })
  return isDefine(project.roleCode) ? project.roleCode : ownRole
}
