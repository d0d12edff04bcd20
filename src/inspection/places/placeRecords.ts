import type { PlaceRecord } from '@/contract/inspection'
import { node_getfiltercheck_URL, node_getfiltercreate_URL } from '@/core/server/endpoints'
import type { RequestOptions } from '@/core/server/request'
import type { AppWindow } from '@/core/window/AppWindow'
import type { Purpose } from '../chosenPlaces'

/** What the server knows of the places of a project for a step, whether they are to be reported or sampled. */
export async function readPlaceRecords(
  win: AppWindow,
  purpose: Purpose,
  { projectId: proid, step }: { projectId: string; step: { nodeTypeId: string } },
  options: RequestOptions,
): Promise<PlaceRecord[] | undefined> {
  const url = purpose === 'report' ? node_getfiltercreate_URL : node_getfiltercheck_URL
  const request = { proid, nodetype: step.nodeTypeId }
  const { ok, reply } = await win.post_default<{ roomlist?: PlaceRecord[] }>(url, request, options)
  return ok ? (reply.roomlist ?? []) : undefined
}

/** By the id of the place, which may come as a number; of several records the first counts. */
export function recordsById(records: PlaceRecord[]): Map<string, PlaceRecord> {
  return new Map(records.toReversed().map(record => [String(record.houseid), record]))
}
