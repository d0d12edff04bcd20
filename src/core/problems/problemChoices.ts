import type { RecordKey, TextKey } from '@/contract/store'
import { getText, removeKeys } from '@/platform/store'

/** The rectifier chosen last, with their company. */
export const lastRectifierKeys = [
  'newSelectPersonId',
  'newSelectUserName',
  'fixProcompanyId',
  'fixProCompanyName',
] as const

/**
 * The place, category and people of the problem recorded last, with which the next one starts. Like them belong to a project:
 * the places to which the older lists are narrowed, and the people whom an older picker offers.
 */
export const problemChoices = [
  ...(['stagesInfo_itemId', 'roomId', 'roomdesc', 'md5Str', 'newRoomType', 'curApartmentId', 'prevLocation'] as const),
  ...(['thermalRegion', 'locationpoint', 'bugtypeid', 'bugtypedesc'] as const),
  ...(['CCPersonSelectArr', 'personSelectPersonId', 'classSelectArr', 'classSelectPersonId'] as const),
  ...lastRectifierKeys,
  ...(['selectPersonId', 'selectUserName', 'selectPersonInfo', 'ccSelectPersonId', 'ccSelectUserName'] as const),
  ...(['climateType', 'projectitemid', 'projectitemfloor', 'projectitemunit', 'climateRooms'] as const),
  'CorrectOther.personInfoList',
] satisfies (TextKey | RecordKey)[]

/** The draft and the marks of a problem that was sent or given up don't carry over, and neither does a place with a zoned drawing. */
export function forgetProblem(): void {
  removeKeys('sqliteDataId', 'thermalRegion', 'locationpoint')
  if (getText('newRoomType') === '1') removeKeys('roomId', 'roomdesc')
}
