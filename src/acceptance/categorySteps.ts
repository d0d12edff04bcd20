// The process tree of a stage, as the task list can be narrowed to one of its nodes.

import type { ProcessNode } from '@/contract/acceptance'
import type { AppWindow } from '@/core/window/AppWindow'
import { isSame, listProcess } from '@/core/values/values'
import type { FilterStep } from './filterSteps'
import { readStored } from './nodes'

/** "全部" stands first, without an id. */
export async function readCategories(win: AppWindow, stage: string): Promise<FilterStep[]> {
  const nodes = await readStored(win, stage)
  return [{ id: '', name: '全部' }, ...stepsOf(nodes)]
}

function stepsOf(nodes: ProcessNode[] | undefined): FilterStep[] {
  return listProcess(nodes).map(({ nodeTypeId, nodeName, nodeLevel, children }) => ({
    id: nodeTypeId,
    name: nodeName,
    below: isSame(nodeLevel, 3) ? undefined : async () => stepsOf(children),
  }))
}
