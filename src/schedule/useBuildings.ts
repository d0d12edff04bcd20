// The buildings of a stage, as the server lists them for the older plans.

import { useRecord } from '@/components/useRecord'
import type { Building } from '@/contract/places'
import { getProjectItemFloor_URL } from '@/core/server/endpoints'
import { listProcess } from '@/core/values/values'
import { useWindow } from '@/core/window/useWindow'

export function useBuildings(stageId: string) {
  const win = useWindow()
  return useRecord(async options => {
    const { ok, reply } = await win.post_default<{ floorList?: Pick<Building, 'floorId' | 'floorName'>[] }>(
      getProjectItemFloor_URL,
      { itemId: stageId },
      options,
    )
    return ok
      ? listProcess(reply.floorList).map(({ floorId, floorName }) => ({ id: floorId, name: floorName }))
      : undefined
  })
}
