// Whether the notice centre has something new, as the red dot on the main windows says.

import { ref } from 'vue'
import type { PushRecord } from '@/contract/messages'
import { perSession } from '../user/perSession'

/** Nothing until somebody has counted, or something newer than any count was heard. */
const hasNew = perSession(() => ref<boolean>())

export function hasNewNotices(): boolean {
  return hasNew().value ?? false
}

/** After the first count only news and the notice centre itself change the dot. */
export function countNotices(unread: number | string | undefined): void {
  hasNew().value ??= Number(unread) > 0
}

/** A message on `root_refashMessage`. */
export function hearOfNotices(message: string): void {
  if (message === 'hideRedPoint') hasNew().value = false
  else if (isNotification(message)) hasNew().value = true
}

function isNotification(message: string): boolean {
  try {
    return Number((JSON.parse(message) as PushRecord).extras?.type) === 1
  } catch {
    return false
  }
}
