// Finds the drawing of a place in the project's reference data on the phone.

import type { DrawingRow, HotSpotRow, ZonedDrawingRow, ZoneRow } from '@/contract/places'
import { tables } from '@/contract/tables'
import type { AppWindow } from '@/core/AppWindow'
import { isDefine } from '@/core/values'
import { translateCoor, type Region } from './geometry'

export interface Drawing {
  /** Address of the picture. */
  address: string
  /** The id of a zoned drawing; a plain one has none. */
  apartmentId?: string
  /** Zones and walls in the order in which they are drawn. */
  regions: Region[]
  /** Ceilings and floor slabs of the zones. */
  slabs: HotSpotRow[]
}

const placeTables = ['roomInfo', 'projectPileData', 'projectBasementData', 'projectAreaData', 'sitePlanData'] as const

/** The plain drawing that the place itself names; `md5Str` counts only for a place that isn't on the phone. */
export async function readPlainDrawing(win: AppWindow, placeId: string, md5Str: string): Promise<Drawing | undefined> {
  const places = await Promise.all(
    placeTables.map(name =>
      win.SQLite_selSql<{ md5: string }>(`SELECT md5 FROM ${name} WHERE ${tables[name].key} = ?`, [placeId]),
    ),
  )
  const md5 = places.flat()[0]?.md5 ?? md5Str
  if (!isDefine(md5)) return undefined
  const [row] = await win.SQLite_selSql<DrawingRow>('SELECT * FROM houseTypeInfo WHERE md5Str = ?', [md5])
  return row && { address: row.picUrl, regions: [], slabs: [] }
}

export async function readZonedDrawing(win: AppWindow, roomId: string): Promise<Drawing | undefined> {
  const [row] = await win.SQLite_selSql<ZonedDrawingRow>(
    'SELECT * FROM apartmentRenderInfo WHERE picId = (SELECT apartmentId FROM roomInfo WHERE roomId = ?)',
    [roomId],
  )
  if (!row) return undefined
  const zones = await win.SQLite_selSql<ZoneRow>('SELECT * FROM zoneRenderInfo WHERE apartmentId = ? ORDER BY rowid', [
    row.picId,
  ])
  const hotSpots = await win.SQLite_selSql<HotSpotRow>(
    'SELECT * FROM hotSpotsInfo WHERE precinctsId IN (SELECT id FROM zoneRenderInfo WHERE apartmentId = ?) ORDER BY rowid',
    [row.picId],
  )
  return {
    address: row.picUrl,
    apartmentId: row.picId,
    regions: [...zones.flatMap(zoneOf), ...hotSpots.filter(({ type }) => type === '1').flatMap(wallOf)],
    slabs: hotSpots.filter(({ type }) => type !== '1'),
  }
}

function zoneOf({ id, name, coordinates }: ZoneRow): Region[] {
  const outline = translateCoor(coordinates, '2')
  return outline ? [{ type: '2', precinctsid: id, precinctsname: name, hotid: '', hotname: '', outline }] : []
}

function wallOf({ id, name, precinctsId, precinctsName, coordinates }: HotSpotRow): Region[] {
  const outline = translateCoor(coordinates, '1')
  const zone = { precinctsid: precinctsId, precinctsname: precinctsName }
  return outline ? [{ type: '1', ...zone, hotid: id, hotname: name, outline }] : []
}
