import type { BugDetail } from '@/contract/problems'
import type { RoomRow } from '@/contract/places'
import { readPoints } from '@/components/drawing/geometry'
import type { AppWindow } from '@/core/window/AppWindow'
import { decodeEntities } from '@/core/problems/problems'
import { isDefine } from '@/core/values/values'
import { asSent } from '@/platform/http'
import { rememberKeys } from '@/platform/store'

type Problem = Pick<BugDetail, 'roomid' | 'roomdesc' | 'locationpoint' | 'thermalRegionList'>

/**
 * Shows the marks of a recorded problem on the drawing of its place; one without marks opens nothing. The place of the
 * next new problem, which stands in the same keys, stays what it was.
 */
export async function showMarks(win: AppWindow, problem: Problem): Promise<void> {
  const { roomid, roomdesc } = problem
  const points = readPoints(problem.locationpoint ?? '')
  const zones = asSent(problem.thermalRegionList ?? [])
  if (points.length === 0) return
  const [room] = await win.SQLite_selSql<RoomRow>('SELECT * FROM roomInfo WHERE roomId = ?', [roomid])
  // A second tap, while the database was busy: the drawing is open.
  if (!win.isInFront) return

  const takeBack = rememberKeys(
    ...(['roomId', 'roomdesc', 'md5Str', 'newRoomType', 'thermalRegion', 'locationpoint', 'fromDetail'] as const),
  )
  const handOff = {
    roomId: roomid,
    roomdesc: decodeEntities(roomdesc),
    md5Str: room?.md5 ?? '',
    newRoomType: zones.length > 0 || isDefine(room?.apartmentId) ? '1' : '2',
    thermalRegion: zones.flatMap((zone, index) =>
      points[index] ? [{ precinctsid: '', thermalId: '', thermalName: '', ...zone, location: points[index] }] : [],
    ),
    locationpoint: points,
    fromDetail: '1',
  } as const
  win.open('pointQuestion_bak', { window: 'pointQuestion', handOff })
  takeBack()
}
