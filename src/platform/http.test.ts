import { expect, test } from 'vitest'
import { asSent, readReply, sentLength } from './http'

test.each([
  ['{"list":[null,{"id":1},{}]}', { list: [{ id: 1 }] }],
  ['{"data":[ null ]}', { data: [] }],
  ['{"months":[1,null,3],"floors":[[],[{"id":1}]]}', { months: [1, null, 3], floors: [[], [{ id: 1 }]] }],
  ['{"labels":null,"user":{"name": null,"age":0},"note":""}', { user: { age: 0 }, note: '' }],
  ['{"list":[{"id":1,"rooms":[{"md5":null,"id":2}]},{"id":null}]}', { list: [{ id: 1, rooms: [{ id: 2 }] }] }],
  ['{"desc":"null, {} and [null]","list":["a",null]}', { desc: 'null, {} and [null]', list: ['a', null] }],
  ['null', null],
])('a reply has neither fields without a value nor empty records in its lists: %s', (text, read) => {
  expect(readReply(text)).toStrictEqual(read)
})

test('a page of which a record is left out still counts as a full one', () => {
  const { list } = readReply('{"list":[null,{"id":1}]}') as { list: object[] }
  expect([list.length, sentLength(list)]).toEqual([1, 2])
  expect(asSent(list)).toEqual([{}, { id: 1 }])
})
