// Where a notification leads. It only tells: the windows get its id, which makes it read, and offer nothing to decide.

import type { Message } from '@/contract/messages'
import { enterProjectOfRole } from '@/core/messages/enterProjectOfRole'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import {
  ofAcceptance,
  ofAuthority,
  ofClaim,
  ofControlPoint,
  ofOlderChange,
  ofProblem,
  ofReceipt,
  ofRequisition,
} from '@/core/messages/sharedRoutes'
import { info_back_nodemain_list_URL } from '@/core/server/endpoints'
import type { AppWindow } from '@/core/window/AppWindow'
import { inOwnProject } from '@/platform/window/projectView'
import { getRecord, setText } from '@/platform/store'

const everywhere: MessageRoute[] = [
  ofClaim,
  ofControlPoint,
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
  ofReceipt,
  ofAcceptance,
]

export const notificationRoutes: MessageRoute[] = [
  ...everywhere,
  ofRequisition([3], [1, 2, 4, 5, 6]),
  ofAuthority,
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
  ofRequisition([3], [2, 4, 5, 6]),
  ...ofOlderChange,
  ofProblem,
]

/** Opens what a notification is about. */
export async function openNotification(window: AppWindow, notification: Message): Promise<void> {
  setText('orderStatus', String(notification.messagestatus))
  const roleCode = enterProjectOfRole(notification.projectId)
  await inOwnProject(() =>
    openMessage(window, notificationRoutes, notification, roleCode, () => askForStep(window, notification)),
  )
}

/** The same from the older list, which leaves the current project alone. */
export async function openOlderNotification(window: AppWindow, notification: Message): Promise<void> {
  await openMessage(window, olderRoutes, notification, ownRole(), () => askForStep(window, notification))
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
