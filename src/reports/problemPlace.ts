// Where a reported problem is.

import type { ReportedProblem } from '@/contract/problemReports'
import { isSame } from '@/core/values/values'

type Place = Pick<ReportedProblem, 'itemname' | 'areaname' | 'areanumber' | 'tableflag'>

/** Stage, building and room, with what they are called by: "一期  5栋  301室". */
export function placeOf({ itemname, areaname, areanumber, tableflag }: Place): string {
  const isStorey = isSame(tableflag, 0) && areanumber?.includes('层')
  return [itemname, areaname?.replace('#', '栋'), isStorey ? areanumber : `${areanumber ?? ''}室`].join('\u00a0\u00a0')
}
