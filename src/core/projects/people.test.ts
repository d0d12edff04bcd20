import { expect, test } from 'vitest'
import { groupByCompany, matchesPerson, readPerson } from './people'

const small = { account: 'a', name: '石大勇', companyid: 'C1', companyname: '禾川', rolename: '施工员', flag: '0' }
const camel = { account: 'b', userName: '顾以宁', companyId: 'K1', companyName: '岚石', roleName: '工程师', flag: 1 }

test.each([
  ['small letters', small, { userName: '石大勇', companyId: 'C1', roleName: '施工员', isKeldo: '0' }],
  ["Keldo's own staff by flag", camel, { userName: '顾以宁', companyId: '0', companyName: '岚石', isKeldo: '1' }],
  ["Keldo's own staff by isKeldo", { ...small, flag: undefined, isKeldo: '1' }, { companyId: 'C1', isKeldo: '1' }],
  ['a row of the phone', { ...small, userName: 'null', mobile: 'undefined' }, { userName: '石大勇', mobile: '' }],
])('reads a person: %s', (_, record, person) => {
  expect(readPerson(record)).toMatchObject(person)
})

test("companies of one name are one group, which the first person names, and by id Keldo's own staff are", () => {
  const people = [small, { ...small, companyid: 'C2' }, camel].map(readPerson)
  const groups = groupByCompany(people).map(({ companyId, companyName, list }) => [companyId, companyName, list.length])
  expect(groups).toEqual([
    ['C1', '禾川', 2],
    ['0', '岚石', 1],
  ])
  const staff = ['K1', 'K2'].map(companyId => readPerson({ ...camel, flag: undefined, isKeldo: '1', companyId }))
  const byId = groupByCompany([...people, ...staff], 'companyId')
  expect(byId.map(({ companyId, list }) => [companyId, list.length])).toEqual([
    ['C1', 1],
    ['C2', 1],
    ['0', 3],
  ])
})

test('a person is found by name, role and company', () => {
  const found = (text: string) => [small, camel].map(readPerson).filter(person => matchesPerson(person, text)).length
  expect(['', '大勇', ' 施工 ', '岚石', '%'].map(found)).toEqual([2, 1, 1, 1, 0])
})
