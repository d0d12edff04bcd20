import { expect, test } from 'vitest'
import { asSent, readReply, sentLength } from './http'

test.each([
  ['{"list":[null,{"id":1},{}]}', { list: [{ id: 1 }] }],
  ['{"data":[ null ]}', { data: [] }],
  [
    '{"months":[1,null,3],"floors":[[],[{"id":1}]],"none":null}',
    { months: [1, null, 3], floors: [[], [{ id: 1 }]], none: null },
  ],
])('lists of records in a reply have no empty ones: %s', (text, read) => {
  expect(readReply(text)).toEqual(read)
})

test('a page of which a record is left out still counts as a full one', () => {
  const { list } = readReply('{"list":[null,{"id":1}]}') as { list: object[] }
  expect([list.length, sentLength(list)]).toEqual([1, 2])
  expect(asSent(list)).toEqual([{}, { id: 1 }])
})
