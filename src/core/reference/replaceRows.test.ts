// The two copies whose scope is not a project.

import { expect, test } from 'vitest'
import type { ProjectRecord } from '@/contract/records'
import { setRecord } from '@/platform/store'
import { SQLite_selSql } from '../storage/database'
import { storeCategories, type CategoryNode, type CategoryTemplate } from './categories'
import { storeNodes } from './processNodes'

test('fresh nodes of one stage leave those of the other stages', async () => {
  const stages = (...ids: string[]) => ids.map(id => ({ projectItemId: id, planId: `plan ${id}`, data: [{ id }] }))
  await storeNodes({ projectId: 'P1' }, stages('S1', 'S2'))
  await storeNodes({ projectId: 'P1', projectItemId: 'S1' }, stages('S1'))
  await storeNodes({ projectId: 'P1', projectItemId: 'S2' }, [])
  expect(await SQLite_selSql('SELECT * FROM new_relplan_nodetype_list')).toEqual([
    { projectItemId: 'S1', projectId: 'P1', nodeTypeData: '[{"id":"S1","planId":"plan S1"}]', extendStr: '' },
  ])
})

test('categories know their path, and a refresh for a project replaces those of its company', async () => {
  const node = (level: number, name: string, childtrees: CategoryNode[] | null) =>
    ({ id: name, level, name, childtrees }) as CategoryNode
  const template = (lineCompanyId: string, ...list: CategoryNode[]) => ({ lineCompanyId, list }) as CategoryTemplate
  const paths = async () =>
    (await SQLite_selSql<{ allName: string }>('SELECT allName FROM questionKindFromInfo')).map(({ allName }) => allName)
  const tree = node(1, '土建', [node(2, ' 防水 ', [node(3, '卫生间', [node(4, '☆渗漏', null)])])])

  await storeCategories([template('C1', tree), template('C2', node(1, '景观', null))])
  expect(await paths()).toEqual(['土建', '土建>防水', '土建>防水>卫生间', '土建>防水>卫生间☆☆渗漏', '景观'])
  expect(await SQLite_selSql(`SELECT name, level, bugTypes FROM questionKindFromInfo WHERE id = ' 防水 '`)).toEqual([
    { name: ' 防水 ', level: '2', bugTypes: '1' },
  ])

  setRecord('projectList', [{ projectId: 'P1', companyId: 'C1' } as ProjectRecord])
  await storeCategories([template('C1', node(1, '安装', null))], 'P1')
  expect(await paths()).toEqual(['景观', '安装'])
})

test('a category without a name, or with a number for one, keeps no other from the phone', async () => {
  const node = (id: string, name: unknown) => ({ id, level: '1', name }) as unknown as CategoryNode
  await storeCategories([
    { bugTypes: '0', list: [node('1', null), node('2', 7), node('3', '土建')] } as CategoryTemplate,
  ])
  expect(await SQLite_selSql('SELECT allName, bugTypes FROM questionKindFromInfo')).toEqual(
    ['', '7', '土建'].map(allName => ({ allName, bugTypes: '1' })),
  )
})
