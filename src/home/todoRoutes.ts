// Where a to-do leads, and what its window is handed.

import type { Message } from '@/contract/messages'
import type { AppWindow } from '@/core/window/AppWindow'
import { getProjectByProjectId, setCurrentProject, switchProject } from '@/core/projects/projects'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import { operatorTypeOf } from '@/core/messages/operatorType'
import {
  toAcceptance,
  toAuthority,
  toChangeOrder,
  toChangeTable,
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

/** Switches to the project of the to-do and opens the window that handles it. */
export async function openTodo(window: AppWindow, todo: Message): Promise<void> {
  setText('orderStatus', String(todo.messagestatus))
  const roleCode = enterProject(todo.projectId)
  setText('OperatorType', operatorTypeOf(roleCode))
  await openMessage(window, todoRoutes, todo, roleCode)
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
