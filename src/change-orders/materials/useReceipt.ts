// The receipt that a window shows. Every request of the window names it, whatever the stored keys hold by then.

import { useRecord } from '@/components/useRecord'
import type { Receipt } from '@/contract/materials'
import { armourWoodDetailConf_URL, armourWoodReceiveList_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { isEmptyRecord } from '@/platform/http'
import { getRecord, setText } from '@/platform/store'
import { handedRecord } from './handedRecord'
import type { ItemRequest } from './MaterialList.vue'

export interface ShownReceipt {
  details: Receipt
  /** Whose turn it is: 0 contractor, 1 supervisor, 2 owner's engineer. */
  status: number | string
}

export function useReceipt() {
  const win = useWindow()
  const { id, isFromMessage, messageid } = handedRecord(win, {
    ofMessage: 'armourWoodConfirmConf.receiveId',
    message: 'armourWoodConfirmConf.messageid',
    ofList: 'WoodConfirmConf.receiveId',
  })
  // A message names the receipt alone.
  if (isFromMessage) setText('WoodConfirmConf.orderId', '')
  const ids = {
    userId: getRecord('userInfo')?.account,
    orderId: isFromMessage ? '' : win.handOffText('WoodConfirmConf.orderId'),
    receiveId: id,
  }

  const record = useRecord(async options => {
    const { ok, reply } = await win.post_default<ShownReceipt>(armourWoodDetailConf_URL, { ...ids, messageid }, options)
    // Nobody confirms what isn't there to be seen.
    return ok && !isEmptyRecord(reply.details) ? reply : undefined
  })
  const items: ItemRequest = (page, options) =>
    win.post_default(armourWoodReceiveList_URL, { ...ids, ...page }, options)

  return { ids, record, items }
}
