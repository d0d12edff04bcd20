import { beforeEach, expect, test } from 'vitest'
import { emptyStore, setRecord } from '@/platform/store'
import type { AppWindow } from '@/core/window/AppWindow'
import { findBlock, readSteps } from './steps'

const node = (nodeTypeId: string, nodeName: string, more: object) => ({ nodeTypeId, nodeName, ...more })
const step = (id: string, acceptanceObject: string) => node(id, `步骤${id}`, { acceptanceObject })
const stages = [
  [
    node('1', '土建', {
      children: [node('1-1', '主体工程', { children: [step('a', 'DX05'), step('crane', 'DX12')] })],
    }),
  ],
  [
    node('1', '土建', { children: [node('1-1', '主体工程', { children: [step('a', 'DX05'), step('b', 'DX06')] })] }),
    node('2', '机电', { children: null }),
  ],
]
const win = {
  SQLite_selSql: async () => stages.map(stage => ({ nodeTypeData: JSON.stringify(stage) })),
} as unknown as AppWindow
beforeEach(emptyStore)

test('the steps of all stages stand there once, without those that are accepted elsewhere', async () => {
  const steps = [
    { id: 'a', name: '步骤a', scopetype: 1 },
    { id: 'b', name: '步骤b', scopetype: 0 },
  ]
  expect(await readSteps(win, 'P1')).toEqual([
    { name: '土建', childtrees: [{ name: '主体工程', childtrees: steps }] },
    { name: '机电', childtrees: [] },
  ])
  expect(await findBlock(win, 'b', 'P1')).toBe('主体工程')
  expect(await findBlock(win, 'crane', 'P1')).toBeUndefined()
})

test('steps of its own come first', async () => {
  const own = [
    { name: '土建', childtrees: [{ name: '桩基', childtrees: [{ id: '7', name: '桩头', scopetype: '5' }] }] },
  ]
  setRecord('nodetypeList', own)
  expect(await readSteps(win, 'P1')).toEqual(own)
})
