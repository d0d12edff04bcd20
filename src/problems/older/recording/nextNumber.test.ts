import { expect, test } from 'vitest'
import { nextNumber } from './nextNumber'

const problem = (roomId: string, sortNum: string) => ({ id: `${roomId}${sortNum}`, roomId, sortNum })

test.each([
  ['nothing', [], '1'],
  ['the first two', [problem('R1', '1'), problem('R1', '2')], '3'],
  ['the second, whose first was sent', [problem('R1', '2')], '3'],
  ['a place without a mark', [{ id: 'a81f', roomId: 'R1', sortNum: '' }], '2'],
  ['the second of a place whose id is longer by a figure', [problem('R11', '2'), problem('R1', '1')], '2'],
  ['the ids of other places', [problem('R', '11'), problem('R', '12')], '3'],
])('a new problem meets no other where %s waits', (_, waiting, number) => {
  expect(nextNumber(waiting, 'R1')).toBe(number)
})
