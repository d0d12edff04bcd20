// The chart of an older plan: each node on the floors of a building, or in their rooms.

import type { GridCell, GridColumn } from '@/components/progress/gridLayout'
import type { Fill } from '@/components/progress/rates'
import type { ChartNode } from '@/contract/olderPlans'
import { isDefine, listProcess } from '@/core/values/values'
import { asSent } from '@/platform/http'

/** By the state of a place: not complete, completed, early, overdue. */
const fills: Record<string, Fill> = {
  ...{ 0: 'grey', 5: 'grey' },
  ...{ 1: 'green', 6: 'green', 7: 'green' },
  2: 'blue',
  ...{ 3: 'orange', 4: 'orange', 8: 'orange', 9: 'orange' },
}

/** Places in an unknown state leave no gap. */
export function chartColumns(nodes: readonly ChartNode[], byRoom: boolean): GridColumn[] {
  return nodes.map(node => ({
    name: node.nodeName,
    floors: asSent(listProcess(node.nodeFloorList)).map(floor => {
      const hasPlan = floor.checkStatus !== '-2'
      if (!byRoom) return cellOf(node, floor.floorId, floor.checkStatus, hasPlan, node.floorId)
      return listProcess(floor.nodeRoomList).flatMap(({ roomId, checkStatus }) =>
        cellOf(node, roomId, checkStatus, hasPlan, node.roomId),
      )
    }),
  }))
}

function cellOf(
  { endDate, unfinishedId, unfinishedStartDate, floorId }: ChartNode,
  id: string | undefined,
  status: string | null | undefined,
  hasPlan: boolean,
  endId: string | null | undefined,
): GridCell[] {
  const fill = fills[String(status)]
  if (!fill) return hasPlan ? [] : [{ fill: id === floorId ? 'red' : 'rust' }]
  if (id === endId && isDefine(endDate)) return [{ fill: 'pale', tag: { text: endDate, fill: 'blue' } }]
  if (id === unfinishedId && id !== endId && isDefine(unfinishedStartDate))
    return [{ fill: 'peach', tag: { text: unfinishedStartDate, fill: 'orange', below: true } }]
  return [{ fill }]
}
