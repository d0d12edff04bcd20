import { customEvent } from '@/platform/analytics'
import { isAndroid } from '@/platform/device'

/** Counts a tap: kdCustomEvent('PID001', { item: 'todoList' }). */
export function kdCustomEvent(eventId: string, data: { item?: string; [field: string]: unknown } = {}): void {
  try {
    customEvent(
      eventId,
      JSON.stringify({ ...data, platform: isAndroid ? 'android' : 'iOS', item: data.item || 'clickEvent' }),
    )
  } catch {
    // Counting must never get in the way of work.
  }
}
