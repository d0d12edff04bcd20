import type { StageProgress } from '@/contract/reports'
import { listNodeComplateByItem_URL } from '@/core/server/endpoints'
import type { RequestOptions } from '@/core/server/request'
import type { AppWindow } from '@/core/window/AppWindow'

/** How far the works of some stages are; nothing after a failure. */
export async function askProgress(
  win: AppWindow,
  projectItemIds: string[],
  options?: RequestOptions,
): Promise<StageProgress[] | undefined> {
  const { ok, reply } = await win.post_default<{ list?: StageProgress[] }>(
    listNodeComplateByItem_URL,
    { projectItemIds },
    options,
  )
  return ok ? (reply.list ?? []) : undefined
}
