import { beforeEach, expect, test } from 'vitest'
import { emptyStore, setText } from '@/platform/store'
import { readChosenPlaces } from './chosenPlaces'

beforeEach(emptyStore)

test.each<[ids: string, names: string, places: string[][]]>([
  ['', '', []],
  ['[]', '[]', []],
  [
    '["r1","r2"]',
    '["101","102"]',
    [
      ['r1', '101', '60', 'd1'],
      ['r2', '102', '', ''],
    ],
  ],
  ['[501]', '[501]', [['501', '501', '60', 'd1']]],
  ['r1', '101', [['r1', '101', '', 'd1']]],
])('to be sampled, ids %s and names %s are the places %j', (ids, names, places) => {
  setText('roomIds', ids)
  setText('roomNames', names)
  setText('nodeHouseIds', 'd1')
  setText('nodeFPresents', '["60"]')
  expect(readChosenPlaces('sample').map(({ id, name, progress, recordId }) => [id, name, progress, recordId])).toEqual(
    places,
  )
})
