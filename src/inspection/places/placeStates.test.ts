import { expect, test } from 'vitest'
import type { PlaceRecord } from '@/contract/inspection'
import { placeProgress, placeState } from './placeStates'

type Known = Omit<PlaceRecord, 'houseid'> | undefined

const stateOf = (purpose: 'report' | 'sample', known: Known) => {
  const record = known && { houseid: '1', ...known }
  return [placeState(purpose, record), placeProgress(record, purpose === 'report')]
}

test.each<[Known, string, string | number]>([
  [undefined, 'open', '0'],
  [{ lstatus: 1, fpresent: 40 }, 'waits', '40'],
  [{ lstatus: '1', fpresent: '100' }, 'waits', '100'],
  [{ lstatus: 2, fpresent: 60 }, 'open', '60'],
  [{ lstatus: 2, fpresent: '0' }, 'open', '0'],
  [{ lstatus: 2, fpresent: 0 }, 'done', 100],
  [{ lstatus: 2, fpresent: '' }, 'done', 100],
  [{ lstatus: 2, fpresent: '100' }, 'done', '100'],
])('to be reported, a place with the record %j is %s at %s', (known, state, progress) => {
  expect(stateOf('report', known)).toEqual([state, progress])
})

test.each<[Known, string, string | number]>([
  [undefined, 'closed', '0'],
  [{ lstatus: 2, fpresent: '60', nodeHouseId: '' }, 'closed', '60'],
  [{ lstatus: '2', fpresent: '60', nodeHouseId: 7 }, 'open', '60'],
  [{ lstatus: 2, fpresent: '', nodeHouseId: '7' }, 'open', 100],
  [{ lstatus: 2, fpresent: 0, nodeHouseId: '7' }, 'open', '0'],
  [{ lstatus: 3, fpresent: '100', nodeHouseId: '7' }, 'done', '100'],
  [{ lstatus: 1, nodeHouseId: '7' }, 'done', 100],
])('to be sampled, a place with the record %j is %s at %s', (known, state, progress) => {
  expect(stateOf('sample', known)).toEqual([state, progress])
})
