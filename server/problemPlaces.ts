// Where problems lie: the kind of a place, and the tree of the places that have any.

import type { Problem } from './problems'
import { placesOf } from './places'

/** 0 room, 1 basement, 2 pile, 3 landscape area, 4 a place described in words, 5 site plan. */
export function kindOfPlace(projectId: string, id: string): number {
  // The lists are tried in this order and the first match wins. `Problems.create` keeps the result
  // as `tableflag`, and `placeTree` relies on it to find the problems that go into `otherslist`.
  const { rooms, basements, piles, areas, sitePlans } = placesOf(projectId)
  if (rooms.some(({ roomId }) => roomId === id)) return 0
  if (basements.some(({ baseinfoid }) => baseinfoid === id)) return 1
  if (piles.some(({ pileid }) => pileid === id)) return 2
  if (areas.some(({ seaareaid }) => seaareaid === id)) return 3
  // 4 is also the fallback: an id found in none of the five lists yields it, and nothing is
  // refused here.
  return sitePlans.some(place => place.id === id) ? 5 : 4
}

/** From the stages down; what has no problem is left out. */
export function placeTree(projectId: string, problems: Problem[]) {
  // A set, so a room with three problems still appears once in the tree. `otherslist` is built
  // from the problems themselves and has one entry for each.
  const used = new Set(problems.map(({ roomid }) => roomid))
  const { stages, rooms, piles, basements, areas, sitePlans } = placesOf(projectId)
  const roomsWithProblems = rooms.filter(({ roomId }) => used.has(roomId))
  // An empty result makes the filters below drop the unit, and a floor left without units goes
  // with it.
  const roomsIn = (unitId: string) =>
    roomsWithProblems
      .filter(room => room.unitId === unitId)
      .map(({ roomId, roomName, md5 }) => ({ id: roomId, roomnumber: roomName, md5, flag: '0' }))

  // Pruning runs from the inside out: units, floors, then stages. The last filter looks at
  // whichever values of a stage are arrays, so `id` and `itemname` don't keep an empty stage
  // alive, and a further list would count without a change there. Without a `bugdesc`, the last
  // part of `roomdesc` names the entry: "A>B>C" gives "C".
  return stages
    .map(({ itemId, itemName, floorData }) => ({
      id: itemId,
      itemname: itemName,
      pifloorlist: floorData
        .map(({ floorId, floorName, unitData }) => ({
          id: floorId,
          floorname: floorName,
          piunitlist: unitData
            .map(({ unitId, unitName }) => ({ id: unitId, unitname: unitName, roomslist: roomsIn(unitId) }))
            .filter(({ roomslist }) => roomslist.length > 0),
        }))
        .filter(({ piunitlist }) => piunitlist.length > 0),
      pipilelist: piles
        .filter(({ pileid, projectitem }) => projectitem === itemId && used.has(pileid))
        .map(({ pileid, pilename }) => ({ id: pileid, pilename })),
      pibaseinfolist: basements
        .filter(({ baseinfoid, projectitem }) => projectitem === itemId && used.has(baseinfoid))
        .map(({ baseinfoid, areaname }) => ({ id: baseinfoid, areaname })),
      piseaarealist: areas
        .filter(({ seaareaid, projectitem }) => projectitem === itemId && used.has(seaareaid))
        .map(({ seaareaid, areaname }) => ({ id: seaareaid, areaname })),
      piphotolist: sitePlans
        .filter(({ id, proid }) => proid === itemId && used.has(id))
        .map(({ id, photoName }) => ({ id, photoName })),
      // Named by the description of their problem.
      otherslist: problems
        .filter(({ projectitemid, tableflag }) => projectitemid === itemId && tableflag === 4)
        .map(({ roomid, roomdesc, bugdesc }) => ({ id: roomid, bugdesc: bugdesc || roomdesc.split('>').at(-1) })),
    }))
    .filter(stage => Object.values(stage).some(list => Array.isArray(list) && list.length > 0))
}
