import { blockOf, isDone } from '@/components/progress/buildings'
import type { StructureProgress } from '@/contract/reports'
import { isSame, listProcess } from '@/core/values/values'
import { asSent } from '@/platform/http'

/** A building as it is drawn: its floors go by their numbers, and the last of them bears the roof. */
export function stackedBuilding(building: StructureProgress) {
  const { floorName, layers, lineFloor, maxFloor } = building
  const floors = asSent(listProcess(layers)).map(({ layer, status }) => ({
    done: isDone(status),
    line: isSame(layer, lineFloor) ? (lineFloor ?? undefined) : undefined,
    roof: isSame(layer, maxFloor),
  }))
  return { ...building, name: blockOf(floorName), floors }
}
