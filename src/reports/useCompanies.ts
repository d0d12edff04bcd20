import { useRecord } from '@/components/useRecord'
import type { CompanyPlace } from '@/contract/reports'
import { rate_company_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { getRecord } from '@/platform/store'

/** The city companies of a region. */
export function useCompanies(areaId: string) {
  const win = useWindow()
  return useRecord(async options => {
    const request = { account: getRecord('userInfo')?.account, areaId }
    const { ok, reply } = await win.post_default<{ list?: CompanyPlace[] }>(rate_company_URL, request, options)
    // The last row is the total.
    return ok ? (reply.list ?? []).slice(0, -1) : undefined
  })
}
