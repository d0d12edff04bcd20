import { useRecord } from '@/components/useRecord'
import type { CompanyPlace } from '@/contract/reports'
import { rate_company_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { asSent, isEmptyRecord } from '@/platform/http'
import { getRecord } from '@/platform/store'

/** The city companies of a region. */
export function useCompanies(areaId: string) {
  const win = useWindow()
  return useRecord(async options => {
    const request = { account: getRecord('userInfo')?.account, areaId }
    const { ok, reply } = await win.post_default<{ list?: CompanyPlace[] }>(rate_company_URL, request, options)
    return ok ? withoutTotal(reply.list) : undefined
  })
}

/** The last row of the server's lists of companies and projects is the total, even where it is empty. */
export function withoutTotal<Row extends object>(list: readonly Row[] = []): Row[] {
  return asSent(list)
    .slice(0, -1)
    .filter(row => !isEmptyRecord(row)) as Row[]
}
