import type { Stage } from '@/contract/places'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { getRecord, setRecord } from '@/platform/store'
import { findItemCreatePlanFlag_URL } from '../server/endpoints'
import { post_default, type RequestOptions } from '../server/request'
import { isSame, listProcess } from '../values/values'

type Flag = Required<Pick<Stage, 'itemId' | 'isCreatePlan'>>

interface PlannedOptions extends RequestOptions {
  /** A stage that the reply doesn't name has a plan when it had one the last time. */
  keepsKnown?: boolean
}

/**
 * The stages of a project for which a plan has been made: only there are process steps reported. Without the server they
 * are those of the last time, or all when nobody has asked on this phone yet.
 */
export async function plannedStages(
  window: PlatformWindow,
  projectId: string,
  { keepsKnown, ...options }: PlannedOptions = {},
): Promise<{ ok: boolean; stages: Stage[] }> {
  const fields = { projectId, itemId: '' }
  const { ok, reply } = await post_default<{ data?: Flag[] }>(window, findItemCreatePlanFlag_URL, fields, options)
  const key = `projectInfo_${projectId}` as const
  const stages = getRecord(key) ?? []
  if (!ok) {
    const isKnown = stages.some(({ isCreatePlan }) => isCreatePlan !== undefined)
    return { ok, stages: isKnown ? stages.filter(hasPlan) : stages }
  }
  const flags = new Map(listProcess(reply.data).map(({ itemId, isCreatePlan }) => [String(itemId), isCreatePlan]))
  const flagged = stages.map(stage => ({
    ...stage,
    isCreatePlan: flags.get(String(stage.itemId)) ?? ((keepsKnown && stage.isCreatePlan) || 0),
  }))
  if (stages.length > 0) setRecord(key, flagged)
  return { ok, stages: flagged.filter(hasPlan) }
}

function hasPlan({ isCreatePlan }: Stage): boolean {
  return isSame(isCreatePlan, 1)
}
