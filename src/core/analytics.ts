import { customEvent } from '@/platform/analytics'

const platform = /Android/.test(navigator.userAgent) ? 'android' : 'iOS'

/** Counts a tap: kdCustomEvent('PID001', { item: 'todoList' }). */
export function kdCustomEvent(eventId: string, data: { item?: string; [field: string]: unknown } = {}): void {
  try {
    customEvent(eventId, JSON.stringify({ ...data, platform, item: data.item || 'clickEvent' }))
  } catch {
    // Counting must never get in the way of work.
  }
}
