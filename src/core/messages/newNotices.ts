// Whether the notice centre has something new, as the red dot on the main windows says.

import { ref } from 'vue'
import type { PushRecord } from '@/contract/messages'
import { getRecord } from '@/platform/store'

const hasNew = ref(false)
/** Whose notices were counted. */
let counted: string | undefined

export function hasNewNotices(): boolean {
  return hasNew.value
}

/** After a user's first count only news and the notice centre itself change the dot. */
export function countNotices(unread: number | string | undefined): void {
  const account = getRecord('userInfo')?.account
  if (account === counted) return
  counted = account
  hasNew.value = Number(unread) > 0
}

/** A message on `root_refashMessage`. */
export function hearOfNotices(message: string): void {
  if (message === 'hideRedPoint') hasNew.value = false
  else if (isNotification(message)) hasNew.value = true
}

function isNotification(message: string): boolean {
  try {
    return Number((JSON.parse(message) as PushRecord).extras?.type) === 1
  } catch {
    return false
  }
}
