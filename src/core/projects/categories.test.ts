import { beforeAll, expect, test } from 'vitest'
import type { ProjectRecord } from '@/contract/records'
import { setRecord, setText } from '@/platform/store'
import { readCategories } from './categories'
import { storeCategories, type CategoryNode, type CategoryTemplate } from '../reference/categories'

/** "名" with what is below it; siblings come in the order of their numbers. */
function node(level: number, typeorder: number, name: string, ...childtrees: CategoryNode[]): CategoryNode {
  const id = `${level}${typeorder}${name}`
  for (const child of childtrees) child.parentid = id
  return { id, level, name, parentid: '', state: '1', typeorder, childtrees }
}

function template(bugTypes: number, type: string, list: CategoryNode[]): CategoryTemplate {
  const company = { companyCode: '', lineCompanyId: 'KD01', companyName: '' }
  return { id: `${bugTypes}${type}`, ...company, templeName: '', type, bugTypes, list }
}

beforeAll(async () => {
  setText('currentProId', 'P1')
  setRecord('projectList', [{ projectId: 'P1', companyId: 'KD01', projectType: 'LX002' } as ProjectRecord])
  const types = [10, 2, 9].map(order => node(4, order, `☆类${order}`))
  await storeCategories([
    template(1, 'LX002', [
      node(1, 1, '质量 ', node(2, 1, '混凝土', node(3, 1, '楼板', ...types))),
      node(1, 2, '质量二'),
    ]),
    template(2, 'LX002', [node(1, 1, '质量', node(2, 1, '巡检'))]),
    template(1, 'LX007', [node(1, 1, '物流')]),
  ])
})

const names = (nodes: { name: string }[]) => nodes.map(({ name }) => name)

test('the first level shows the nodes of its kind of problem, the others those of any, by their number', async () => {
  const tree = await readCategories('1')
  expect(names(tree.first)).toEqual(['质量 ', '质量二'])
  const second = tree.below(tree.first[0]!)
  expect(names(second)).toEqual(['混凝土', '巡检'])
  const [third] = tree.below(second[0]!)
  expect(names(tree.below(third!))).toEqual(['☆类2', '☆类9', '☆类10'])
  expect(names((await readCategories('2')).first)).toEqual(['质量'])
})

test('the search finds categories by any name of their path', async () => {
  const { search } = await readCategories()
  expect(search('楼板')).toHaveLength(3)
  expect(names(search('类10'))).toEqual(['☆类10'])
  expect(search('%')).toEqual([])
})
