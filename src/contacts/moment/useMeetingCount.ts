// Figures about safety meetings, which the server answers as JSON in a text.

import { useRecord } from '@/components/useRecord'
import type { RequestFields } from '@/core/server/requestFields'
import { useWindow } from '@/core/window/useWindow'

/** @param onSuccess runs once the server has answered */
export function useMeetingCount<Figures extends object>(url: string, fields: RequestFields, onSuccess?: () => void) {
  const win = useWindow()
  return useRecord(async options => {
    const { ok, reply } = await win.post_default<{ data?: string | null }>(url, fields, options)
    if (!ok) return undefined
    onSuccess?.()
    return JSON.parse(reply.data || '{}') as Partial<Figures>
  })
}
