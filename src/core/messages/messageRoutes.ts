// Leads from a to-do or a notification to the window that handles it. Every list has a table of its own.

import type { Message } from '@/contract/messages'
import type { StoredRecords, StoredTexts } from '@/contract/store'
import { setRecord, setText } from '@/platform/store'
import type { OpenOptions } from '@/platform/stack'
import type { AppWindow } from '../window/AppWindow'

/** What a window reads when it opens, by key. */
export type HandOff = Partial<StoredTexts & StoredRecords>

export interface MessageRoute extends OpenOptions {
  /** Message types, see `Message.servtype`. */
  types: number[]
  /** Sub-types; without them every one. */
  parms?: number[]
  /** The page, or what finds it out; nothing opens without one. */
  page: string | ((window: AppWindow, message: Message) => Promise<string | undefined>)
  handOff: (message: Message, roleCode: string) => HandOff
}

/** What the user has tapped last in each window. */
const latest = new WeakMap<AppWindow, Message>()

/** @param roleCode the user's role in the project of the message */
export async function openMessage(
  window: AppWindow,
  routes: readonly MessageRoute[],
  message: Message,
  roleCode: string,
): Promise<void> {
  latest.set(window, message)
  const [type, parm] = [Number(message.servtype), Number(message.servparm)]
  if (type === 2) handOver({ todoOrNoticeServtype: String(type), todoOrNoticeServparm: String(message.servparm) })
  const route = routes.find(({ types, parms }) => types.includes(type) && (parms?.includes(parm) ?? true))
  if (!route) return
  const page = typeof route.page === 'string' ? route.page : await route.page(window, message)
  // While a page was being found out, the user may have gone elsewhere.
  if (!page || !window.isInFront || latest.get(window) !== message) return
  handOver(route.handOff(message, roleCode))
  window.open(page, route)
}

function handOver(values: HandOff): void {
  for (const [key, value] of Object.entries(values)) {
    if (typeof value === 'string') setText(key as keyof StoredTexts, value as never)
    else setRecord(key as keyof StoredRecords, value as never)
  }
}
