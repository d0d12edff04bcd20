// Which places are open for a step, which wait and which are done, by what the server knows of them.

import type { PlaceRecord } from '@/contract/inspection'
import { isDefine, isSame } from '@/core/values/values'
import type { HandedPlace, Purpose } from '../chosenPlaces'

/** Only open places can be chosen. One that is closed has nothing yet to be sampled. */
export type PlaceState = 'open' | 'waits' | 'done' | 'closed'

export function placeState(purpose: Purpose, record?: PlaceRecord): PlaceState {
  if (purpose === 'sample') {
    if (!record || !isDefine(record.nodeHouseId)) return 'closed'
    return isSame(record.lstatus, 2) ? 'open' : 'done'
  }
  if (isSame(record?.lstatus, 1)) return 'waits'
  return Number(placeProgress(record)) === 100 ? 'done' : 'open'
}

/**
 * Percent, as a text; the number 100 in place of none. A place of which the server knows nothing has yet to begin.
 * @param zeroIsNone the number 0 stands for none, too
 */
export function placeProgress(record?: PlaceRecord, zeroIsNone = true): string | number {
  if (!record) return '0'
  const { fpresent } = record
  return isDefine(fpresent) || (fpresent === 0 && !zeroIsNone) ? String(fpresent) : 100
}

/** A place as it is handed on once it was tapped. */
export function handedPlace(
  { id, name }: Pick<HandedPlace, 'id' | 'name'>,
  record?: PlaceRecord,
  zeroIsNone?: boolean,
): HandedPlace {
  return {
    ...{ id: String(id), name, progress: placeProgress(record, zeroIsNone) },
    recordId: String(record?.nodeHouseId ?? ''),
  }
}
