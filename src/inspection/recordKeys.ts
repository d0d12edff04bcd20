// What the phone remembers of a place and a step: keys that begin with the ids of both.

import type { TextKey } from '@/contract/store'
import { setText } from '@/platform/store'

/**
 * Without an end: the record saved last. "submit": the server's record. "majPro" and "normalPro": "1" when the main-control
 * or the general items were qualified. "Result": "1" once the server has what was found here.
 */
export type RecordSuffix = '' | 'submit' | 'majPro' | 'normalPro' | 'Result'

export function nodeRoomRecordKey(houseid: string, nodeTypeId: string, suffix: RecordSuffix = ''): TextKey {
  return `${houseid}${nodeTypeId}${suffix}` as TextKey
}

/** The row in which the record of a place waits, or a list of several places; also the mark of a place in `saveRoomIds`. */
export function waitingId(projectId: string, nodeTypeId: string, ...placeIds: string[]): string {
  return [projectId, nodeTypeId, ...placeIds].join('')
}

/** A store that is full only costs what lists tell of the place: its work waits elsewhere. */
export function remember(houseid: string, nodeTypeId: string, suffix: RecordSuffix, text: string): void {
  try {
    setText(nodeRoomRecordKey(houseid, nodeTypeId, suffix), text)
  } catch (error) {
    console.warn('An inspection could not be remembered', error)
  }
}
