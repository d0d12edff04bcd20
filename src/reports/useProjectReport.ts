// What one page of a project's report reads: const piles = useProjectReport<{ list?: PileFigures[] }>(report_basis_URL)

import { useRecord } from '@/components/useRecord'
import { useWindow } from '@/core/window/useWindow'

export function useProjectReport<Reply extends object>(url: string) {
  const win = useWindow()
  return useRecord(async options => {
    const { ok, reply } = await win.post_default<Reply>(url, { projectid: win.handOffText('proId') }, options)
    return ok ? reply : undefined
  })
}
