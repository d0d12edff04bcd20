// The place of a new problem, in the keys from which its form and the drawing window take it.

import { getText, rememberKeys, removeKeys, setRecord, setText } from '@/platform/store'

export interface ProblemPlace {
  id: string
  /** The stage that owns it. */
  stageId: string
  /** The names from the stage down. */
  names: string[]
  /** Its plain drawing, and the one with zones. */
  md5?: string
  apartmentId?: string
}

/** @returns takes it back: then the keys hold what they held before */
export function storePlace({ id, stageId, names, md5 = '', apartmentId = '' }: ProblemPlace): () => void {
  const takeBack = rememberKeys(
    ...(['roomId', 'stagesInfo_itemId', 'roomdesc', 'md5Str', 'newRoomType'] as const),
    ...(['thermalRegion', 'locationpoint', 'prevLocation'] as const),
  )
  // Marks belong to their place.
  if (id !== getText('roomId')) removeKeys('thermalRegion', 'locationpoint')
  setText('roomId', id)
  setText('stagesInfo_itemId', stageId)
  setText('roomdesc', [getText('currentProName'), ...names].join('>'))
  setText('md5Str', md5)
  setText('newRoomType', apartmentId ? '1' : '2')
  return takeBack
}

export function storeNoMarks(): void {
  setRecord('thermalRegion', [])
  setRecord('locationpoint', [])
}
