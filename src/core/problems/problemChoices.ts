import type { RecordKey, TextKey } from '@/contract/store'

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
