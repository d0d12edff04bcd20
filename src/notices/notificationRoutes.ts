// Where a notification leads. It only tells: the windows get its id, which makes it read, and offer nothing to decide.

import type { Message } from '@/contract/messages'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import { switchProject } from '@/core/projects/projects'
import { info_back_nodemain_list_URL } from '@/core/server/endpoints'
import { isSame } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, setText } from '@/platform/store'

export const notificationRoutes: MessageRoute[] = [
  // Claim forms.
  {
    types: [10],
    parms: [1],
    atOnce: true,
    leads: (open, { servid }) => open('claimForm_detail', { handOff: { claimDemageId: servid } }),
  },
  // Control points.
  {
    types: [8],
    parms: [1],
    atOnce: true,
    leads: (open, { servid }) =>
      open('controlPointNotificationDetail', { handOff: { controlPointNotificationDetailId: servid } }),
  },
  // Scopes of responsibility.
  {
    types: [8],
    parms: [2],
    atOnce: true,
    leads: (open, { messageid }) =>
      open('responsibilityAuthorityNotice', { handOff: { responsibilityAuthorityNoticeId: messageid } }),
  },
  // Change orders.
  {
    types: [2],
    parms: [5, 6],
    leads: (open, { messageid, servid }) =>
      open('changeOrderConf', { query: 'type=1', handOff: { messageid, serialId: servid } }),
  },
  // Instructions, and the confirmations of their completion.
  {
    types: [2],
    parms: [2, 8],
    leads: (open, { messageid, servid }) =>
      open('instructionSheetDetail', { query: 'type=1', handOff: { messageid, instructionCommandId: servid } }),
  },
  // The statistical table of changes and visas.
  {
    types: [2],
    parms: [9],
    leads: (open, { messageid, servid }) =>
      open('statisticalTable', {
        window: 'instructionOrderInfo',
        handOff: {
          alterationVisaDetailId_messageid: messageid,
          alterationVisaDetailId: servid,
          alterationVisaButtonHidden: '1',
        },
      }),
  },
  // Goods receipts.
  {
    types: [3],
    parms: [7, 8, 9, 11],
    leads: (open, { servid, messageid }) =>
      open('armourWoodConfirmConf', {
        handOff: { 'armourWoodConfirmConf.receiveId': servid, 'armourWoodConfirmConf.messageid': messageid },
      }),
  },
  // Requisitions of material.
  {
    types: [3],
    parms: [1, 2, 4, 5, 6],
    leads: (open, { servid, messageid }) =>
      open('armourForWoodConf', {
        handOff: { 'armourForWoodConf.orderId': servid, 'armourForWoodConf.messageid': messageid },
      }),
  },
  // Problems.
  {
    types: [1, 11, 14],
    parms: [1, 2, 3],
    leads: (open, { servid, messageid }) =>
      open('issueDetail', { handOff: { allQuestionItem: { bugid: servid, messageid } } }),
  },
  // Process reports and samples.
  {
    types: [7, 13],
    leads: (open, { projectId, servid, messageid }, { roleCode }) =>
      open('acceptanceDetail', {
        handOff: {
          nodeParamsforDetails: { projectId, manyId: servid, stastId: '', roleCode, messageId: messageid },
        },
      }),
  },
]

/** Opens what a notification is about. */
export async function openNotification(window: AppWindow, notification: Message): Promise<void> {
  setText('orderStatus', String(notification.messagestatus))
  const roleCode = enterProject(notification.projectId)
  await openMessage(window, notificationRoutes, notification, roleCode, () => askForStep(window, notification))
}

/** Only older pages store the list of roles: otherwise the current project stays. Gives the user's role. */
function enterProject(projectId: string): string {
  const roles = getRecord('projectRoleList')
  const found = Array.isArray(roles) ? roles.find(({ projectCode }) => isSame(projectCode, projectId)) : undefined
  if (!found) return getRecord('userInfo')?.roleCode ?? ''
  switchProject({ ...found, projectId: found.projectCode }, { everybody: true, reloadMessages: true })
  return found.roleCode
}

async function askForStep(window: AppWindow, { servid }: Message): Promise<boolean> {
  const { ok, reply } = await window.post_default<{ nodeMain?: { nodetypedesc: string } | null }>(
    info_back_nodemain_list_URL,
    { nodeId: servid },
  )
  if (ok && reply.nodeMain) setText('nodeTypeName', reply.nodeMain.nodetypedesc)
  return ok
}
