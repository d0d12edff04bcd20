// Finds the drawing of a place in the project's reference data on the phone.

import type { DrawingRow, HotSpotRow, RoomRow, ZonedDrawingRow, ZoneRow } from '@/contract/places'
import { tables } from '@/contract/tables'
import type { AppWindow } from '@/core/window/AppWindow'
import { isDefine } from '@/core/values/values'
import { getText } from '@/platform/store'
import { makeRegion, type Region } from './geometry'

export interface Drawing {
  /** Address of the picture; empty for a sheet without one. */
  address: string
  /** The id of a zoned drawing; a plain one has none. */
  apartmentId?: string
  /** Zones and walls in the order in which they are drawn. */
  regions: Region[]
  /** Ceilings and floor slabs of the zones. */
  slabs: HotSpotRow[]
}

const placeTables = ['roomInfo', 'projectPileData', 'projectBasementData', 'projectAreaData', 'sitePlanData'] as const

/** The plain drawing with this key, or else the one that the place itself names. */
export async function readPlainDrawing(win: AppWindow, placeId: string, md5Str: string): Promise<Drawing | undefined> {
  const places = await Promise.all(
    placeTables.map(name =>
      win.SQLite_selSql<{ md5: string; proId: string }>(
        `SELECT md5, proId FROM ${name} WHERE ${tables[name].key} = ?`,
        [placeId],
      ),
    ),
  )
  const [place] = places.flat()
  const md5 = isDefine(md5Str) ? md5Str : place?.md5
  if (!isDefine(md5)) return undefined
  // Another project may have the same drawing under another name, which isn't in this one's package.
  const [row] = await win.SQLite_selSql<DrawingRow>(
    'SELECT * FROM houseTypeInfo WHERE md5Str = ? ORDER BY proId = ? DESC',
    [md5, place?.proId ?? getText('currentProId')],
  )
  return row && { address: row.picUrl, regions: [], slabs: [] }
}

/** The zoned drawing of a room. */
export async function readZonedDrawing(win: AppWindow, roomId: string): Promise<Drawing | undefined> {
  const [room] = await win.SQLite_selSql<RoomRow>('SELECT * FROM roomInfo WHERE roomId = ?', [roomId])
  return room && readApartment(win, room.apartmentId)
}

/** A zoned drawing by its own id. */
export async function readApartment(win: AppWindow, apartmentId: string): Promise<Drawing | undefined> {
  const [row] = await win.SQLite_selSql<ZonedDrawingRow>('SELECT * FROM apartmentRenderInfo WHERE picId = ?', [
    apartmentId,
  ])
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
    regions: [...zones.map(zoneOf), ...hotSpots.filter(({ type }) => type === '1').map(wallOf)].filter(
      region => region !== undefined,
    ),
    slabs: hotSpots.filter(({ type }) => type !== '1'),
  }
}

function zoneOf({ id, name, coordinates }: ZoneRow): Region | undefined {
  const zone = { type: '2', precinctsid: id, precinctsname: name, hotid: '', hotname: '' } as const
  return makeRegion(zone, coordinates)
}

function wallOf({ id, name, precinctsId, precinctsName, coordinates }: HotSpotRow): Region | undefined {
  const wall = { type: '1', precinctsid: precinctsId, precinctsname: precinctsName, hotid: id, hotname: name } as const
  return makeRegion(wall, coordinates)
}
