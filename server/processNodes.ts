// The process steps that are reported and accepted in each stage, and the items that are checked at each.

import { placesOf } from './places'

interface NodePlan {
  name: string
  /** What it is accepted at: DX02 stage, DX03 building, DX05 storey, DX06 room, DX07 facade, DX08 pile, ... */
  at: string
  hidden?: boolean
  spotCheck?: boolean
}

const catalogue: Record<string, Record<string, NodePlan[]>> = {
  地基与基础: {
    桩基工程: [
      { name: '桩身完整性检测', at: 'DX08', hidden: true },
      { name: '桩头处理', at: 'DX08' },
    ],
    地下室: [
      { name: '底板防水', at: 'DX09', hidden: true, spotCheck: true },
      { name: '顶板回填', at: 'DX11' },
    ],
  },
  主体结构: {
    钢筋混凝土: [
      { name: '钢筋绑扎', at: 'DX05', hidden: true },
      { name: '混凝土浇筑', at: 'DX05', spotCheck: true },
      { name: '主体封顶', at: 'DX03' },
    ],
    砌体: [{ name: '砌筑完成', at: 'DX05' }],
  },
  装饰装修: {
    室内: [
      { name: '卫生间闭水试验', at: 'DX06', hidden: true, spotCheck: true },
      { name: '墙面抹灰', at: 'DX06' },
      { name: '瓷砖铺贴', at: 'DX06' },
    ],
    外立面: [{ name: '外墙涂料', at: 'DX07' }],
  },
  园林景观: { 硬景: [{ name: '铺装完成', at: 'DX10' }], 总体: [{ name: '竣工验收', at: 'DX02' }] },
  大型机械: {
    机械验收: [
      { name: '塔吊安装验收', at: 'DX12' },
      { name: '施工电梯安装验收', at: 'DX14' },
      { name: '吊篮安装验收', at: 'DX16' },
    ],
  },
}

/** The nodes of a project's stages, or of one of them. */
export function nodesOf(projectId: string, stageId = '') {
  return placesOf(projectId)
    .stages.filter(({ itemId, status }) => status === 1 && (!stageId || itemId === stageId))
    .map(({ itemId }) => ({ projectItemId: itemId, planId: `${itemId}-P`, data: treeOf(itemId) }))
}

function treeOf(stageId: string) {
  const node = (nodeName: string, nodeLevel: string, nodeTypeId: string, parentId: string) => ({
    nodeName,
    nodeLevel,
    id: `${stageId}-${nodeTypeId}`,
    nodeTypeId,
    parentId,
  })
  return Object.entries(catalogue).map(([name, groups], first) => ({
    ...node(name, '1', `N${first + 1}`, ''),
    children: Object.entries(groups).map(([name, steps], second) => ({
      ...node(name, '2', `N${first + 1}-${second + 1}`, `N${first + 1}`),
      children: steps.map(({ name, at, hidden, spotCheck }, third) => ({
        ...node(name, '3', `N${first + 1}-${second + 1}-${third + 1}`, `N${first + 1}-${second + 1}`),
        acceptanceObject: at,
        isHiddenworks: hidden ? 1 : 0,
        isSpotCheck: spotCheck ? 1 : 0,
        businessState: 0,
        completionRate: 0,
        children: [],
      })),
    })),
  }))
}

/** The acceptance items of every third-level node of a project. */
export function itemsOf(projectId: string) {
  const steps = nodesOf(projectId).flatMap(({ data }) =>
    data.flatMap(({ children }) => children).flatMap(({ children }) => children),
  )
  return steps.map(({ id, nodeTypeId, isHiddenworks }) => ({
    relNodeTypeId: id,
    items: [
      { itemName: '资料齐全', isMainControl: 1, unitType: '', low: null, high: null },
      { itemName: '现场与图纸一致', isMainControl: 1, unitType: '', low: null, high: null },
      { itemName: '表面平整度', isMainControl: 0, unitType: 'mm', low: '0', high: '4' },
      { itemName: '垂直度', isMainControl: 0, unitType: 'mm', low: '0', high: '5' },
    ].map((item, index) => ({
      id: `${id}-${index + 1}`,
      nodeItemId: `I${index + 1}`,
      nodeTypeId,
      isHidden: isHiddenworks,
      ...item,
    })),
  }))
}
