// The steps that can be inspected, as the phone holds them: categories, blocks, steps.

import type { PositionKind, ProcessNode } from '@/contract/acceptance'
import type { StepBlock, StepCategory } from '@/contract/inspection'
import { orNothing } from '@/core/storage/database'
import { listProcess } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getRecord, getText } from '@/platform/store'

/** `node_scopetype` of the steps of process acceptance; those of other kinds aren't inspected here. */
const scopeTypes: Partial<Record<PositionKind, number>> = {
  ...{ DX06: 0, DX05: 1, DX07: 2, DX10: 3, DX09: 4, DX08: 5, DX03: 6, DX02: 7 },
}

/** The inspection's own steps or, as long as it has none, those of process acceptance. */
export async function readSteps(win: AppWindow, projectId = getText('currentProId')): Promise<StepCategory[]> {
  const own = listProcess(getRecord('nodetypeList'))
  if (own.length > 0) return own
  const sql = 'SELECT nodeTypeData FROM new_relplan_nodetype_list WHERE projectId = ?'
  const stages = (await orNothing(win.SQLite_selSql<{ nodeTypeData: string }>(sql, [projectId]))) ?? []
  return together(stages.flatMap(({ nodeTypeData }) => JSON.parse(nodeTypeData) as ProcessNode[])).map(
    ({ nodeName, children }) => ({ name: nodeName, childtrees: listProcess(children).map(blockOf) }),
  )
}

/** The name of the block that a step belongs to; nothing when the phone doesn't know the step. */
export async function findBlock(win: AppWindow, nodeTypeId: string, projectId: string): Promise<string | undefined> {
  const blocks = (await readSteps(win, projectId)).flatMap(({ childtrees }) => listProcess(childtrees))
  return blocks.find(({ childtrees }) => listProcess(childtrees).some(({ id }) => id === nodeTypeId))?.name
}

function blockOf({ nodeName, children }: ProcessNode): StepBlock {
  return {
    name: nodeName,
    childtrees: listProcess(children).flatMap(({ nodeTypeId, nodeName, acceptanceObject }) => {
      const scopetype = scopeTypes[acceptanceObject!]
      return scopetype === undefined ? [] : [{ id: nodeTypeId, name: nodeName, scopetype }]
    }),
  }
}

/** Each stage has the same tree in a plan of its own, and may lack some of it. */
function together(nodes: ProcessNode[]): ProcessNode[] {
  const found = new Map<string, ProcessNode>()
  for (const node of nodes) {
    const known = listProcess(found.get(node.nodeTypeId)?.children)
    found.set(node.nodeTypeId, { ...node, children: [...known, ...listProcess(node.children)] })
  }
  return [...found.values()].map(node => ({ ...node, children: together(node.children!) }))
}
