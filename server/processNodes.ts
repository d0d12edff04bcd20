// The process steps that are reported and accepted in each stage, and the items that are checked at each.

import type { AcceptanceItem, PositionKind, ProcessNode } from '../src/contract/acceptance'
import { placesOf } from './places'

interface NodePlan {
  name: string
  /** What it is accepted at. */
  at: PositionKind
  hidden?: boolean
  /** The owner must check it, too. */
  spotCheck?: boolean
  /** Its acceptance needs photos with a sign. */
  key?: boolean
  /** The supervisors' contract doesn't cover it. */
  unsupervised?: boolean
  /** The usual ones, unless it has some of its own. */
  items?: ItemPlan[]
}

type ItemPlan = [name: string, unit?: string, low?: string, high?: string]

const catalogue: Record<string, Record<string, NodePlan[]>> = {
  土建: {
    桩基工程: [
      { name: '桩身完整性检测', at: 'DX08', hidden: true },
      { name: '桩头处理', at: 'DX08' },
    ],
    地下室: [
      { name: '底板防水', at: 'DX09', hidden: true, spotCheck: true },
      { name: '顶板回填', at: 'DX11' },
    ],
    钢筋混凝土: [
      {
        name: '钢筋绑扎',
        at: 'DX05',
        hidden: true,
        key: true,
        items: [
          ['钢筋规格、数量符合设计'],
          ['接头位置错开'],
          ['受力钢筋间距', 'mm', '-10', '10'],
          ['保护层厚度', 'mm', '0', '5'],
        ],
      },
      { name: '混凝土浇筑', at: 'DX05', spotCheck: true },
      { name: '主体封顶', at: 'DX03' },
    ],
    砌体: [{ name: '砌筑完成', at: 'DX05' }],
    屋面: [{ name: '屋面防水', at: 'DX03' }],
    地下防水: [{ name: '侧墙防水', at: 'DX09' }],
    人防: [{ name: '人防门安装', at: 'DX11' }],
    主体工程: [
      { name: '模板安装', at: 'DX05' },
      { name: '主体结构验收', at: 'DX05', spotCheck: true },
    ],
  },
  机电: {
    给排水: [{ name: '管道试压', at: 'DX05' }],
    电气: [{ name: '线管预埋', at: 'DX05', hidden: true }],
    安装: ['消防工程', '弱电工程', '强电工程'].map(name => ({ name, at: 'DX05' })),
  },
  装修: {
    单元: [{ name: '楼梯间粉刷', at: 'DX04' }],
    室内: [
      { name: '卫生间闭水试验', at: 'DX06', hidden: true, spotCheck: true },
      { name: '墙面抹灰', at: 'DX06' },
      { name: '瓷砖铺贴', at: 'DX06' },
      { name: '土建装修移交', at: 'DX06' },
      { name: '吊顶验收', at: 'DX06' },
      { name: '木地板完成验收', at: 'DX06' },
    ],
    外立面: [
      { name: '外墙涂料', at: 'DX07' },
      { name: '外墙保温', at: 'DX07', unsupervised: true },
    ],
  },
  园建: {
    硬景: [{ name: '铺装完成', at: 'DX10' }],
    总体: [{ name: '竣工验收', at: 'DX02', items: [] }],
    软景: ['地形土', '种植土', '乔木', '灌木', '草皮'].map(name => ({ name, at: 'DX10' })),
  },
  大型机械: {
    机械验收: [
      { name: '塔吊安装验收', at: 'DX12', spotCheck: true },
      { name: '塔吊顶升加节', at: 'DX13', spotCheck: true },
      { name: '施工电梯安装验收', at: 'DX14', spotCheck: true },
      { name: '施工电梯加节', at: 'DX15', spotCheck: true },
      { name: '吊篮安装验收', at: 'DX16', spotCheck: true },
    ],
  },
}

/** The two main-control items, which are judged, and the others, which are measured; one has no range yet. */
const usualItems: ItemPlan[] = [
  ['资料齐全'],
  ['现场与图纸一致'],
  ['表面平整度', 'mm', '0', '4'],
  ['垂直度', 'mm', '0', '5'],
  ['观感质量', '分'],
]
const mainControlItems = 2

/** A node of the third level, with what the tree doesn't tell. */
export interface Step extends ProcessNode, Pick<NodePlan, 'at' | 'hidden' | 'spotCheck' | 'key' | 'unsupervised'> {
  stageId: string
  planId: string
  /** Names of the three nodes, joined by ">". */
  procedure: string
  items: (AcceptanceItem & { nodeTypeId: string })[]
}

const made = new Map<string, Map<string, Step>>()

/** By their ids. */
export function stepsOf(projectId: string): Map<string, Step> {
  const steps =
    made.get(projectId) ?? new Map(stagesOf(projectId).flatMap(stage => stepsIn(stage).map(step => [step.id, step])))
  made.set(projectId, steps)
  return steps
}

/** The steps of a project, or of the stage that is the place, or where it lies. */
export function stepsFor(placeId: string): Step[] {
  return [...stepsOf(placeId.split('-')[0]!).values()].filter(
    ({ stageId }) => `${stageId}-`.startsWith(`${placeId}-`) || `${placeId}-`.startsWith(`${stageId}-`),
  )
}

/** The steps below a node of the first or the second level. */
export function stepsBelow(stageId: string, nodeTypeId: string): Step[] {
  return [...stepsOf(stageId.split('-')[0]!).values()].filter(
    step => step.stageId === stageId && step.nodeTypeId.startsWith(`${nodeTypeId}-`),
  )
}

/** The nodes of a project's stages, or of one of them. */
export function nodesOf(projectId: string, stageId = '', isDone: (step: Step) => boolean = () => false) {
  const steps = [...stepsOf(projectId).values()]
  return stagesOf(projectId)
    .filter(stage => !stageId || stage === stageId)
    .map(stage => ({
      projectItemId: stage,
      planId: planOf(stage),
      data: treeOf(
        stage,
        steps.filter(step => step.stageId === stage),
        isDone,
      ),
    }))
}

/** The acceptance items of every third-level node of a project. */
export function itemsOf(projectId: string) {
  return [...stepsOf(projectId).values()].map(({ id, items }) => ({ relNodeTypeId: id, items }))
}

function stagesOf(projectId: string): string[] {
  return placesOf(projectId)
    .stages.filter(({ status }) => status === 1)
    .map(({ itemId }) => itemId)
}

const planOf = (stageId: string) => `${stageId}-P`

export function stageOfPlan(planId: unknown): string {
  return String(planId).replace(/-P$/, '')
}

const nodeOf = (stageId: string, nodeName: string, ...numbers: number[]) => ({
  nodeName,
  nodeLevel: String(numbers.length),
  id: `${stageId}-N${numbers.join('-')}`,
  nodeTypeId: `N${numbers.join('-')}`,
  parentId: numbers.length > 1 ? `N${numbers.slice(0, -1).join('-')}` : '',
})

function stepsIn(stageId: string): Step[] {
  return Object.entries(catalogue).flatMap(([category, groups], first) =>
    Object.entries(groups).flatMap(([group, plans], second) =>
      plans.map(({ items = usualItems, name, ...plan }, third) => {
        const node = nodeOf(stageId, name, first + 1, second + 1, third + 1)
        return {
          ...node,
          ...plan,
          stageId,
          planId: planOf(stageId),
          procedure: [category, group, name].join('>'),
          items: items.map((item, index) => itemOf(node, plan.hidden, item, index)),
        }
      }),
    ),
  )
}

function itemOf(
  { id, nodeTypeId }: ProcessNode,
  hidden: boolean | undefined,
  [itemName, unitType = '', low, high]: ItemPlan,
  index: number,
) {
  const isMainControl = index < mainControlItems ? 1 : 0
  return {
    id: `${id}-${index + 1}`,
    nodeItemId: `I${index + 1}`,
    nodeTypeId,
    itemName,
    isMainControl,
    isControl: isMainControl,
    isHidden: hidden ? 1 : 0,
    unitType,
    low: low ?? null,
    high: high ?? null,
  }
}

function treeOf(stageId: string, steps: Step[], isDone: (step: Step) => boolean): ProcessNode[] {
  const above = (node: ProcessNode, children: ProcessNode[]) => ({
    ...node,
    isHiddenworks: children.some(({ isHiddenworks }) => isHiddenworks) ? 1 : 0,
    children,
  })
  const third = (parent: ProcessNode) =>
    steps
      .filter(({ parentId }) => parentId === parent.nodeTypeId)
      .map(step => ({
        ...nodeFields(step),
        acceptanceObject: step.at,
        isHiddenworks: step.hidden ? 1 : 0,
        isSpotCheck: step.spotCheck ? 1 : 0,
        businessState: isDone(step) ? 4 : 0,
        children: [],
      }))
  return Object.entries(catalogue).map(([name, groups], first) => {
    const second = Object.keys(groups).map((name, second) => nodeOf(stageId, name, first + 1, second + 1))
    return above(
      nodeOf(stageId, name, first + 1),
      second.map(node => above(node, third(node))),
    )
  })
}

function nodeFields({ id, nodeTypeId, nodeName, nodeLevel, parentId }: Step) {
  return { id, nodeTypeId, nodeName, nodeLevel, parentId }
}
