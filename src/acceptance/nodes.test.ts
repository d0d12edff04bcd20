import { expect, test } from 'vitest'
import type { ProcessNode } from '@/contract/acceptance'
import { isShown } from './nodes'

const node = (nodeName: string, nodeLevel: string, fields: Partial<ProcessNode> = {}): ProcessNode => {
  return { id: nodeName, nodeTypeId: nodeName, nodeName, nodeLevel, parentId: '', ...fields }
}
const rebar = node('钢筋绑扎', '3', { acceptanceObject: 'DX05', isHiddenworks: '1' })
const crane = node('塔吊', '3', { acceptanceObject: 'DX12', isHiddenworks: 0 })
const anchors = node('塔吊预埋', '3', { acceptanceObject: 'DX13', isHiddenworks: 1 })
const all = [
  rebar,
  crane,
  anchors,
  // Their own flag doesn't count when there is something under them.
  node('混凝土', '2', { children: [rebar], isHiddenworks: 0 }),
  node('机械', '2', { children: [crane], isHiddenworks: 1 }),
  node('空', '2', { children: [] }),
  node('主体', '1', { isHiddenworks: 1 }),
  node('大型机械', '1', { isHiddenworks: 0 }),
]

test.each([
  [false, false, ['钢筋绑扎', '塔吊', '塔吊预埋', '混凝土', '机械', '空', '主体', '大型机械']],
  [true, false, ['钢筋绑扎', '塔吊预埋', '混凝土', '主体']],
  [false, true, ['塔吊', '塔吊预埋', '机械', '空', '主体', '大型机械']],
  [true, true, ['塔吊预埋', '主体']],
])('with hidden works only: %s, with machinery only: %s', (hiddenWorks, machinery, shown) => {
  expect(all.filter(node => isShown(node, { hiddenWorks, machinery })).map(({ nodeName }) => nodeName)).toEqual(shown)
})
