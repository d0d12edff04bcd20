import { expect, test } from 'vitest'
import { SQLite_transaction } from '@/core/storage/database'
import { application, startApplication } from '@/core/window/application'
import { readItems } from './items'

startApplication(() => {})

test('a step has the items of its project, and in one that isn’t on the phone those of another, each once', async () => {
  const columns = ['projectId', 'relNodeTypeId', 'nodeTypeId', 'nodeItemId', 'isMainControl']
  const rows = [
    ['P1', 'X1', 'N1', 'a', '1'],
    ['P1', 'X2', 'N1', 'a', '1'],
    ['P2', 'X3', 'N1', 'a', '1'],
    ['P2', 'X3', 'N1', 'b', '1'],
  ]
  await SQLite_transaction([
    { sql: `CREATE TABLE new_relnodeitem_list (${columns})` },
    { sql: 'INSERT INTO new_relnodeitem_list VALUES (?, ?, ?, ?, ?)', rows },
  ])
  const itemsIn = async (project: string) => (await readItems(application, 'N1', project)).main.map(({ id }) => id)
  expect(await itemsIn('P1')).toEqual(['a'])
  expect(await itemsIn('P2')).toEqual(['a', 'b'])
  expect(await itemsIn('P3')).toEqual(['a'])
})
