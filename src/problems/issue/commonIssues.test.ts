import { expect, test } from 'vitest'
import type { CategoryRow, CommonIssue } from '@/contract/categories'
import { addIssue, isInCatalogueOf, sortIssues } from './commonIssues'

const node = (id: string) => ({ id, name: `名${id}` }) as CategoryRow
const pathTo = (id: string) => [node('1'), node('2'), node('3'), node(id)]
const ids = (list: CommonIssue[]) => list.map(({ id }) => id)

test('a category chosen again is counted and keeps its place', () => {
  const list = addIssue(addIssue([], pathTo('a'), 1), pathTo('b'), 2)
  expect(ids(list)).toEqual(['b', 'a'])
  const [, again] = addIssue(list, pathTo('a'), 3)
  expect(again).toMatchObject({ id: 'a', count: 2, time: 3, descName: '名3>名a', allNamebyLevel: '名1>名2>名3>名a' })
})

test('a full list drops the last one of the order on screen', () => {
  let list: CommonIssue[] = []
  for (let time = 1; time <= 30; time++) list = addIssue(list, pathTo(`${time}`), time)
  list = addIssue(list, pathTo('1'), 31)

  expect(ids(addIssue(sortIssues(list, 'count'), pathTo('new'), 32))).toEqual(expect.arrayContaining(['new', '1']))
  const byTime = addIssue(sortIssues(list, 'time'), pathTo('new'), 32)
  expect(byTime).toHaveLength(30)
  expect(ids(byTime)).not.toContain('2')
})

test('a project is offered only categories of its own catalogue', () => {
  const isOffered = isInCatalogueOf({ companyId: 'KD01', projectType: 'LX002' })
  const catalogues = [['KD01', 'LX002'], ['KD02', 'LX002'], ['KD01', 'LX007'], []]
  const offered = catalogues.map(([lineCompanyId, templetType]) => isOffered({ lineCompanyId, templetType }))
  expect(offered).toEqual([true, false, false, true])
})
