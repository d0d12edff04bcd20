import { computed, reactive } from 'vue'
import { useRecord, type Loaded } from '@/components/useRecord'
import type { Climate, ProblemStage } from '@/contract/problemPlaces'
import type { ProblemFamily } from '@/contract/problems'
import { simu_proLocation_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { isDefine } from '@/core/values/values'
import { readReply } from '@/platform/http'
import { getRecord, getText } from '@/platform/store'
import { placeEntries, type PlaceEntry } from './placeTree'

export interface PlaceFilter {
  /** Read when the panel opens. */
  readonly stages: Loaded<readonly ProblemStage[]>
  readonly entries: readonly PlaceEntry[]
  /** The ids of what was chosen, from the stage down. */
  path: readonly string[]
  /** The place that the list is narrowed to. */
  climate?: Climate
}

/** The places with problems of one family. They belong to the list, so that a choice stays when its panel closes. */
export function usePlaceFilter(isClimate: ProblemFamily): PlaceFilter {
  const win = useWindow()

  async function read(): Promise<readonly ProblemStage[] | undefined> {
    const param = {
      projectId: getText('currentProId'),
      projectname: getText('currentProName'),
      userId: getRecord('userInfo')?.account,
      bugstate: '',
      type: '',
      ifcurrent: 0,
      isClimate,
    }
    const { ok, reply } = await win.post_default<{ data?: string }>(simu_proLocation_URL, param, { noToast: true })
    if (!ok) return undefined
    if (!isDefine(reply.data)) return stages.value ?? []
    return (readReply(reply.data) as { pitemslist?: ProblemStage[] }).pitemslist ?? []
  }

  const stages = useRecord(read, { waits: true })
  const entries = computed(() => placeEntries(stages.value ?? []))
  return reactive({ stages, entries, path: [], climate: undefined })
}
