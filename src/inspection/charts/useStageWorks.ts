// How far the works of a stage are; each has a chart of its own.
//
//   const { rates, nodes, open } = useStageWorks(() => stage.id)
//   <NodeRings :nodes @choose="open" />

import { computed } from 'vue'
import { useRecord } from '@/components/useRecord'
import type { ProjectFigures } from '@/contract/reports'
import { process_totalimage_URL } from '@/core/server/endpoints'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'

const charts = [
  { name: '主体', field: 'mainprocess', page: 'buildingShow1', window: 'buildingShow1' },
  { name: '装修', field: 'decoration', page: 'buildingShow2', window: 'buildingShow2' },
  { name: '园建', field: 'garden', page: 'nodeInspection/gardenDetail', window: 'gardenDetail' },
  { name: '机电', field: 'ele', page: 'nodeInspection/eleDetail', window: 'eleDetail' },
] as const

/** Nothing is asked for before `rates.reload` or `rates.replace`. */
export function useStageWorks(stageId: () => string) {
  const win = useWindow()

  const rates = useRecord(
    async options => {
      const { ok, reply } = await win.post_default<ProjectFigures>(
        process_totalimage_URL,
        { projectitemid: stageId() },
        options,
      )
      return ok ? reply : undefined
    },
    { waits: true },
  )
  const nodes = computed(() => charts.map(({ name, field }) => ({ name, rate: rates.value?.[field] ?? 0 })))

  function open(index: number) {
    const { page, window, name } = charts[index]!
    win.open(page, { window, handOff: { projectName: getText('currentProName'), detailName: name } })
  }

  return { rates, nodes, open }
}
