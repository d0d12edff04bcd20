import { expect, test } from 'vitest'
import type { ContactRow } from '@/contract/contacts'
import { shotCutName } from './calls'
import { byLetter, companiesOf, ownCompany } from './letters'

test.each([
  ['Ines', 'I'],
  ['Tomas Reinholt', 'lt'],
  ['石大勇', '大勇'],
  ['白露', '白露'],
  ['露', '露'],
  ['A3', 'A3'],
  ['', ''],
])('a picture of "%s" says "%s"', (name, short) => expect(shotCutName(name)).toBe(short))

const people = [
  ['C2', 'b', '2'],
  ['C5', '', '2'],
  ['C1', 'HC', '2'],
  ['C3', 'HA', '1'],
  ['C1', 'HC', '2'],
  ['C4', 'Z', '1'],
  ['C6', 'HC', '2'],
].map(([companyId, companyInitial, flag]) => ({ companyId, companyInitial, flag }) as ContactRow)

test('companies stand once each under their letter, capitals first and those without initials last', () => {
  const letters = [...byLetter(companiesOf(people), ({ companyInitial }) => companyInitial)]
  expect(letters.map(([letter, rows]) => [letter, ...rows.map(({ companyId }) => companyId)])).toEqual([
    ['H', 'C3', 'C1', 'C6'],
    ['Z', 'C4'],
    ['b', 'C2'],
    ['#', 'C5'],
  ])
})

test.each([
  [{ isKeldo: '1', companyId: 'C3' }, 'C4'],
  [{ isKeldo: '0', companyId: 'C1' }, 'C1'],
  [{ isKeldo: '0', companyId: 'C9' }, undefined],
])('for %j the company on top is %s', (user, companyId) => expect(ownCompany(people, user)?.companyId).toBe(companyId))
