// Where a notification leads. It only tells: the windows get its id, which makes it read, and offer nothing to decide.

import type { Message } from '@/contract/messages'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import { switchProject } from '@/core/projects/projects'
import { info_back_nodemain_list_URL } from '@/core/server/endpoints'
import { isSame } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, setText } from '@/platform/store'

/** Claim forms, control points, the statistical table of changes, goods receipts, process reports and samples. */
const everywhere: MessageRoute[] = [
  {
    types: [10],
    parms: [1],
    atOnce: true,
    leads: (open, { servid }) => open('claimForm_detail', { handOff: { claimDemageId: servid } }),
  },
  {
    types: [8],
    parms: [1],
    atOnce: true,
    leads: (open, { servid }) =>
      open('controlPointNotificationDetail', { handOff: { controlPointNotificationDetailId: servid } }),
  },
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
  {
    types: [3],
    parms: [7, 8, 9, 11],
    leads: (open, { servid, messageid }) =>
      open('armourWoodConfirmConf', {
        handOff: { 'armourWoodConfirmConf.receiveId': servid, 'armourWoodConfirmConf.messageid': messageid },
      }),
  },
  {
    types: [7, 13],
    leads: (open, { projectId, servid, messageid }, { roleCode }) =>
      open('acceptanceDetail', {
        handOff: { nodeParamsforDetails: { projectId, manyId: servid, stastId: '', roleCode, messageId: messageid } },
      }),
  },
]

function requisitions(parms: number[]): MessageRoute {
  return {
    types: [3],
    parms,
    leads: (open, { servid, messageid }) =>
      open('armourForWoodConf', {
        handOff: { 'armourForWoodConf.orderId': servid, 'armourForWoodConf.messageid': messageid },
      }),
  }
}

export const notificationRoutes: MessageRoute[] = [
  ...everywhere,
  requisitions([1, 2, 4, 5, 6]),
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
  // Problems.
  {
    types: [1, 11, 14],
    parms: [1, 2, 3],
    leads: (open, { servid, messageid }) =>
      open('issueDetail', { handOff: { allQuestionItem: { bugid: servid, messageid } } }),
  },
]

/** The older list leads to the older windows of the changes. */
export const olderRoutes: MessageRoute[] = [
  ...everywhere,
  requisitions([2, 4, 5, 6]),
  {
    types: [2],
    parms: [5, 6],
    leads: (open, { servid, messageid }) =>
      open('changeOrderConf2', { window: 'changeOrderConf', handOff: { serialId: servid, messageid } }),
  },
  {
    types: [2],
    parms: [2],
    leads: (open, { servid, messageid }) =>
      open('instructionOrderInfo2', { window: 'instructionOrderInfo', handOff: { sureId: servid, messageid } }),
  },
  {
    types: [2],
    parms: [8],
    leads: (open, { servid, messageid }) =>
      open('instructionOrderConf2', { window: 'instructionOrderConf', handOff: { sureId: servid, messageid } }),
  },
  {
    types: [1, 11, 14],
    parms: [1, 2, 3],
    leads: (open, { servid }) => open('issueDetail', { handOff: { allQuestionItem: { bugid: servid } } }),
  },
]

/** Opens what a notification is about. */
export async function openNotification(window: AppWindow, notification: Message): Promise<void> {
  setText('orderStatus', String(notification.messagestatus))
  const roleCode = enterProject(notification.projectId)
  await openMessage(window, notificationRoutes, notification, roleCode, () => askForStep(window, notification))
}

/** The same from the older list, which leaves the current project alone. */
export async function openOlderNotification(window: AppWindow, notification: Message): Promise<void> {
  await openMessage(window, olderRoutes, notification, ownRole(), () => askForStep(window, notification))
}

/** Only older pages store the list of roles: otherwise the current project stays. Gives the user's role. */
function enterProject(projectId: string): string {
  const roles = getRecord('projectRoleList')
  const found = Array.isArray(roles) ? roles.find(({ projectCode }) => isSame(projectCode, projectId)) : undefined
  if (!found) return ownRole()
  switchProject({ ...found, projectId: found.projectCode }, { everybody: true, reloadMessages: true })
  return found.roleCode
}

function ownRole(): string {
  return getRecord('userInfo')?.roleCode ?? ''
}

async function askForStep(window: AppWindow, { servid }: Message): Promise<boolean> {
  const { ok, reply } = await window.post_default<{ nodeMain?: { nodetypedesc: string } | null }>(
    info_back_nodemain_list_URL,
    { nodeId: servid },
  )
  if (ok && reply.nodeMain) setText('nodeTypeName', reply.nodeMain.nodetypedesc)
  return ok
}
