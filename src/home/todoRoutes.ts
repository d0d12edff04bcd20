// Where a to-do leads, and what its window is handed.

import type { Message } from '@/contract/messages'
import type { AppWindow } from '@/core/window/AppWindow'
import { getProjectByProjectId, setCurrentProject, switchProject } from '@/core/projects/projects'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import { operatorTypeOf } from '@/core/messages/operatorType'
import { findReceiptPage } from '@/core/messages/receiptPage'
import { isDefine } from '@/core/values/values'
import { getRecord, setText } from '@/platform/store'

export const todoRoutes: MessageRoute[] = [
  // Problems: rectification, acceptance, approval of a delay.
  {
    types: [1, 11, 14],
    parms: [1, 2, 4],
    leads: (open, { servid }) => open('issueDetail', { handOff: { allQuestionItem: { bugid: servid } } }),
  },
  // Process reports and samples.
  {
    types: [7, 13],
    leads: (open, { projectId, servid }, { roleCode }) =>
      open('supervisorAcceptance', {
        handOff: { nodeParamsforDetails: { projectId, manyId: servid, stastId: '', roleCode } },
      }),
  },
  // Change orders.
  {
    types: [2],
    parms: [1, 6],
    leads: (open, { servid, messageid }) => open('changeOrderConf', { handOff: { serialId: servid, messageid } }),
  },
  // Instructions, and the confirmations of their completion.
  {
    types: [2],
    parms: [3, 4, 7],
    leads: (open, { servid, messageid }) =>
      open('instructionSheetDetail', { handOff: { messageid, instructionCommandId: servid } }),
  },
  // The statistical table of changes and visas.
  {
    types: [2],
    parms: [9],
    leads: (open, { servid, messageid }) =>
      open('statisticalTable', {
        window: 'instructionOrderInfo',
        handOff: { alterationVisaDetailId_messageid: messageid, alterationVisaDetailId: servid },
      }),
  },
  // Goods receipts of supervisor, supplier, contractor and owner.
  {
    types: [3],
    parms: [6, 7, 8, 9],
    async leads(open, { servid, messageid }, { window }) {
      const page = await findReceiptPage(window, { receiveId: servid })
      if (!page) return
      open(page, {
        handOff: {
          'armourWoodConfirmConf.receiveId': servid,
          'armourWoodConfirmConf.servid': servid,
          'armourWoodConfirmConf.messageid': messageid,
        },
      })
    },
  },
  // Requisitions of material.
  {
    types: [3],
    parms: [1, 3, 5, 10],
    leads: (open, { servid, messageid }) =>
      open('armourForWoodConf', {
        handOff: {
          'armourForWoodConf.orderId': servid,
          'armourForWoodConf.closeFlag': '1',
          'armourForWoodConf.messageid': messageid,
        },
      }),
  },
  // Registrations, and applications for a project.
  {
    types: [6],
    parms: [1],
    leads: (open, { servid }) => open('registrationDetailPage', { handOff: { registerApproveId_two: servid } }),
  },
  {
    types: [8],
    parms: [1],
    leads: (open, { servid }) => open('changeApproval', { handOff: { registerApproveId: servid } }),
  },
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
