import { computed, reactive, ref, shallowRef } from 'vue'
import type { ProblemStage } from '@/contract/problemPlaces'
import type { ProblemFamily } from '@/contract/problems'
import { simu_proLocation_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { isDefine } from '@/core/values/values'
import { getRecord, getText } from '@/platform/store'
import { placeEntries, type PlaceEntry } from './placeTree'

export interface PlaceFilter {
  readonly stages: readonly ProblemStage[]
  readonly entries: readonly PlaceEntry[]
  /** The ids of what was chosen, from the stage down. */
  path: readonly string[]
  readonly state: 'loading' | 'loaded' | 'failed'
  load: () => Promise<void>
}

/** The places with problems of one family. They belong to the list, so that a choice stays when its panel closes. */
export function usePlaceFilter(isClimate: ProblemFamily): PlaceFilter {
  const win = useWindow()
  const stages = shallowRef<ProblemStage[]>([])
  const state = ref<PlaceFilter['state']>('loading')

  async function load() {
    if (state.value === 'failed') state.value = 'loading'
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
    if (ok && isDefine(reply.data)) stages.value = JSON.parse(reply.data).pitemslist ?? []
    if (ok || state.value === 'loading') state.value = ok ? 'loaded' : 'failed'
  }

  return reactive({ stages, entries: computed(() => placeEntries(stages.value)), path: ref([]), state, load })
}
