// Leads from a to-do or a notification to the window that handles it. Every list has a table of its own:
//
//   const routes: MessageRoute[] = [
//     { types: [6], leads: (open, { servid }) => open('lentTool', { handOff: { lentToolId: servid } }) },
//   ]
//   await openMessage(win, routes, message, roleCode)
//
// A list that has to ask the server something about a message first hands that over, too; rows with `atOnce` don't wait.

import type { Message } from '@/contract/messages'
import type { PageName } from '@/contract/pages'
import type { OpenOptions } from '@/platform/window/stack'
import { setText } from '@/platform/store'
import type { AppWindow } from '../window/AppWindow'
import { visitProject } from '../projects/visitProject'
import { noteTap } from '../window/latestTap'

export interface MessageRoute {
  /** Message types, see `Message.servtype`. */
  types: number[]
  /** Sub-types; without them every one. */
  parms?: number[]
  /** Leads there without what the list asks first. */
  atOnce?: boolean
  /** Opens the window, `open` being that of the list; it may have to ask the server first which one that is. */
  leads: (open: AppWindow['open'], message: Message, reader: MessageReader) => void | Promise<void>
}

export interface MessageReader {
  window: AppWindow
  /** The user's role in the project of the message. */
  roleCode: string
}

/**
 * @param roleCode the user's role in the project of the message
 * @param ask what the list has to know first, also of messages that lead nowhere; false ends it
 */
export async function openMessage(
  window: AppWindow,
  routes: readonly MessageRoute[],
  message: Message,
  roleCode: string,
  ask?: () => Promise<boolean>,
): Promise<void> {
  const isLatest = noteTap(window)
  const [type, parm] = [Number(message.servtype), Number(message.servparm)]
  const route = routes.find(({ types, parms }) => types.includes(type) && (parms?.includes(parm) ?? true))
  if (ask && !route?.atOnce && (!(await ask()) || !isLatest())) return
  if (type === 2) {
    setText('todoOrNoticeServtype', String(type))
    setText('todoOrNoticeServparm', String(message.servparm))
  }
  await route?.leads(open as AppWindow['open'], message, { window, roleCode })

  function open(page: PageName, options?: OpenOptions) {
    if (isLatest()) visitProject(message.projectId, () => window.open(page, options))
  }
}
