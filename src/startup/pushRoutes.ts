// Where a push message leads: a to-do, or a notification that only tells. No push service is attached yet; one would hand its
// messages to the window in front:
//
//   await notificationToPage(win, message)

import type { Message, PushRecord } from '@/contract/messages'
import { enterProjectOfRole } from '@/core/messages/enterProjectOfRole'
import { openMessage, type MessageRoute } from '@/core/messages/messageRoutes'
import { operatorTypeOf } from '@/core/messages/operatorType'
import {
  ofAcceptance,
  ofAuthority,
  ofClaim,
  ofControlPoint,
  ofOlderChange,
  ofProblem,
  ofReceipt,
  ofRequisition,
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
import { isSame } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, setText } from '@/platform/store'

export interface PushRoutes {
  /** Also known as `notificationToBackListPage`. */
  todos: MessageRoute[]
  /** Also known as `notificationToNotifictionListPage`. */
  notifications: MessageRoute[]
  /** The project of the message becomes current. */
  entersProject?: boolean
}

const todosOfAll = [
  toChangeOrder,
  ...toOlderInstruction,
  toChangeTable,
  toReceipt,
  toRequisition,
  toOlderRegistration,
  toAuthority,
]

const notificationsOfAll: MessageRoute[] = [
  ...ofOlderChange,
  ofReceipt,
  ofRequisition([3], [2, 4, 5, 6]),
  ofClaim,
  ofControlPoint,
  {
    types: [9],
    parms: [1],
    leads: (open, { servid }) => open('messageDetail', { handOff: { message_noticeMessageID: servid } }),
  },
]

export const pushRoutes: PushRoutes = {
  entersProject: true,
  todos: [toProblem, toAcceptance, ...todosOfAll],
  notifications: [ofProblem, ofAcceptance, ofAuthority, ...notificationsOfAll],
}

/** Those of the older start page, to the older windows of problems and process reports. */
export const olderPushRoutes: PushRoutes = {
  todos: [
    ...todosOfAll,
    {
      types: [1, 11],
      parms: [1],
      leads: (open, { servid }) => open('quesCorrectDetail', { handOff: { bugid: servid } }),
    },
    {
      types: [1, 11],
      parms: [2],
      leads: (open, { servid }) => open('quesVerifyDetail', { handOff: { bugid: servid } }),
    },
    { types: [1, 11], parms: [4], leads: open => open('approveDelayList') },
    ...toOlderInspection([7, 13], 'entering'),
  ],
  notifications: [
    ...notificationsOfAll,
    {
      types: [1, 11],
      parms: [1, 2, 3],
      leads: (open, { servid, messageid }) => open('quesCloseDetail', { handOff: { messageid, bugid: servid } }),
    },
    {
      types: [7, 13],
      parms: [1, 2, 4],
      leads: (open, { servid, messageid, nodetypeid, projectId }) =>
        open('getNodeDetailSubmit', {
          handOff: { messageid, nodelistid: servid, nodeTypeId: nodetypeid, jia_proid: projectId || '' },
        }),
    },
    ofRequisition([7, 13], [3]),
  ],
}

/** @param push a `PushRecord` as JSON; what can't be read, or leads nowhere, opens nothing */
export async function notificationToPage(window: AppWindow, push: string, routes = pushRoutes): Promise<void> {
  const user = getRecord('userInfo')
  if (!user) return window.publish('openNewWinOnRootPage', 'login')
  const message = readPush(push)
  if (!message) return
  setText('OperatorType', operatorTypeOf(user.roleCode))
  const roleCode = routes.entersProject ? enterProjectOfRole(message.projectId) : user.roleCode
  const table = isSame(message.type, 0) ? routes.todos : routes.notifications
  await openMessage(window, table, message as Message, roleCode)
}

function readPush(push: string): PushRecord['extras'] {
  try {
    const { extras } = JSON.parse(push) as PushRecord
    return extras && { projectId: '', ...extras }
  } catch {
    return undefined
  }
}
