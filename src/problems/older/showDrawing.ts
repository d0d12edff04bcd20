import type { BugDetail } from '@/contract/problems'
import { tables } from '@/contract/tables'
import { isDefine } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { rememberKeys } from '@/platform/store'

/** By the kind of place. */
const placeTables = {
  0: 'roomInfo',
  1: 'projectBasementData',
  2: 'projectPileData',
  3: 'projectAreaData',
  5: 'sitePlanData',
} as const

/** Shows the marks on the drawing of a room, whatever the phone knows of it. */
export async function showRoomDrawing(win: AppWindow, { roomid, roomdesc, locationpoint = '' }: BugDetail) {
  const [room] = await win.SQLite_selSql<{ md5: string }>('SELECT md5 FROM roomInfo WHERE roomId = ?', [roomid])
  openDrawing(win, { roomAddressDesc: roomdesc, localPoint: locationpoint, roomId: roomid, md5Str: room?.md5 ?? '' })
}

/** Shows the marks of a problem on the drawing of its place, or says why there is none. */
export async function showDrawing(win: AppWindow, problem: BugDetail): Promise<void> {
  const { tableflag = 0, roomid, roomdesc, locationpoint = '' } = problem
  if (Number(tableflag) === 4) return win.openToastText('ID_THIS_PROBLEM_HAS_NO_PICTURE')
  const table = placeTables[tableflag as keyof typeof placeTables] ?? 'roomInfo'
  const sql = `SELECT * FROM ${table} WHERE ${tables[table].key} = ?`
  const [place] = await win.SQLite_selSql<{ md5?: string; apartmentId?: string }>(sql, [roomid])
  if (!place) return win.openToastText('ID_UPDATE_DATA_OR_SWITCH_PROJECTS')
  const { md5 = '', apartmentId = '' } = place
  if (!isDefine(md5) && !isDefine(apartmentId)) return win.openToastText('ID_CURRENT_POSITION_NO_PICTURE')
  const shown = { roomAddressDesc: roomdesc, localPoint: locationpoint }
  openDrawing(win, { ...shown, roomId: roomid, md5Str: md5, checkApartmentId: apartmentId })
}

type Drawing = Record<'roomAddressDesc' | 'localPoint' | 'roomId' | 'md5Str', string> & { checkApartmentId?: string }

/** The place of the next new problem stands in the same keys, and is put back. */
function openDrawing(win: AppWindow, { checkApartmentId = '', ...shown }: Drawing): void {
  const takeBack = rememberKeys('roomId', 'md5Str')
  win.open('houseType', { handOff: { ...shown, checkApartmentId } })
  takeBack()
}
