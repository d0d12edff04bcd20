// Which requisition or receipt a window shows: the one of the message that led to it, or the one that was tapped in the list.
//
//   const { id, messageid } = handedRecord(win, {
//     ofMessage: 'armourForWoodConf.orderId',
//     message: 'armourForWoodConf.messageid',
//     ofList: 'WoodConf.orderId',
//   })

import type { HandedKey } from '@/contract/pages'
import type { TextKey } from '@/contract/store'
import type { AppWindow } from '@/core/window/AppWindow'
import { isDefine } from '@/core/values/values'
import { removeKeys, setText } from '@/platform/store'

type Key = TextKey & HandedKey

export function handedRecord(win: AppWindow, keys: { ofMessage: Key; message: Key; ofList: Key }) {
  const ofMessage = win.handOffText(keys.ofMessage)
  const messageid = win.handOffText(keys.message)
  removeKeys(keys.ofMessage, keys.message)
  if (!isDefine(ofMessage)) return { id: win.handOffText(keys.ofList), isFromMessage: false, messageid: null }
  setText(keys.ofList, ofMessage)
  return { id: ofMessage, isFromMessage: true, messageid: messageid || null }
}
