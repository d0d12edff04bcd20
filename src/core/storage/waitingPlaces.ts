// The places that wait to be reported in a list of the older inspection. Each is marked in `saveRoomIds` exactly as long as
// a list holds it: nobody can put it into a second one.

import { getRecord, setText } from '@/platform/store'
import { SQLite_selSql } from './database'

/** Marks those of the person who is logged in, after a list was written, sent or deleted. */
export async function markWaitingPlaces(): Promise<void> {
  const sql = `
    SELECT view_text ->> 'proId' || (view_text ->> 'nodeTypeId') || (place.value ->> 'houseid') AS mark
    FROM (SELECT * FROM waiteNodeList WHERE json_valid(pamars) AND json_valid(view_text)), json_each(pamars) AS place
    WHERE coalesce(view_text ->> '$.recorded.account', ?1) = ?1`
  const places = await SQLite_selSql<{ mark: string }>(sql, [getRecord('userInfo')?.account ?? ''])
  setText('saveRoomIds', places.map(({ mark }) => mark).join())
}
