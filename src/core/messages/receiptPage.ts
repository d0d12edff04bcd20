// Receipts of the ordering channel have a page of their own: only the server knows which page serves a receipt.
//
//   const page = await findReceiptPage(win, { receiveId: todo.servid })
//   if (page) win.open(page, { handOff })

import { getRecord } from '@/platform/store'
import { isFromB2B_URL } from '../server/endpoints'
import type { AppWindow } from '../window/AppWindow'

/** @param of a receipt, or the order that was delivered; nothing after a failure */
export async function findReceiptPage(window: AppWindow, of: { receiveId?: string; orderId?: string }) {
  const name = getRecord('userInfo')?.account
  const fields = { receiveId: '', name, orderId: '', ...of }
  const { ok, reply } = await window.post_default<{ isFromB2B?: string }>(isFromB2B_URL, fields)
  if (!ok) return undefined
  return reply.isFromB2B === '1' ? 'armourWoodConfirmConfNew' : 'armourWoodConfirmConf'
}
