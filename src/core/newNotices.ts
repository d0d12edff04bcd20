// Whether the notice centre has something new, as the red dot on the main windows says.

import { ref } from 'vue'
import type { PushRecord } from '@/contract/messages'

/** Not known before the first count. */
const known = ref<boolean>()

export function hasNewNotices(): boolean {
  return known.value ?? false
}

/** After the first count only news and the notice centre itself change the dot. */
export function countNotices(unread: number | string | undefined): void {
  known.value ??= Number(unread) > 0
}

/** A message on `root_refashMessage`. */
export function hearOfNotices(message: string): void {
  if (message === 'hideRedPoint') known.value = false
  else if (isNotification(message)) known.value = true
}

function isNotification(message: string): boolean {
  try {
    return Number((JSON.parse(message) as PushRecord).extras?.type) === 1
  } catch {
    return false
  }
}
