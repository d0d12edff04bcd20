// What process acceptance works with when it has no network: the tree of process nodes of each stage, and the acceptance
// items of each node.

import type { ProjectRecord } from '@/contract/records'
import { application } from '../window/application'
import { SQLite_transaction } from '../storage/database'
import { getNewRelNodeItemList_URL, getNewRelPlanNodeType_URL } from '../server/endpoints'
import { listProcess } from '../values/values'
import { postForUser } from './postForUser'
import { insertRows, replaceRows, type Fields } from './replaceRows'

type Project = Pick<ProjectRecord, 'projectId' | 'projectName'>

export interface StageNodes {
  projectItemId: string
  planId: string
  /** The first of three levels of nodes. */
  data?: Fields[]
}

interface NodeItems {
  relNodeTypeId: string
  items: Fields[]
}

/**
 * Also known as `getNewRelPlanNodeTypeList_FUN`.
 * @returns whether the phone has them now; the user has been told of a failure
 */
export async function fetchNodes({ projectId, projectName }: Project): Promise<boolean> {
  const { ok, reply } = await postForUser<{ datas?: StageNodes[] }>(
    application,
    getNewRelPlanNodeType_URL,
    { projectId, projectItemId: '' },
    { noToast: true },
  )
  if (!ok) return false
  await storeNodes({ projectId }, listProcess(reply.datas))
  application.toast(`${projectName}自定义工序数据同步成功！`, { time: 3000 })
  return true
}

/**
 * Replaces the nodes of a project, or of one stage when the stages were asked for one by one. Also known as
 * `getNewRelPlanNodeTypeList_SQL`.
 */
export function storeNodes(scope: { projectId: string; projectItemId?: string }, stages: StageNodes[]): Promise<void> {
  const { projectId, projectItemId } = scope
  return SQLite_transaction(
    replaceRows('new_relplan_nodetype_list', { projectId, ...(projectItemId && { projectItemId }) }, stages, {
      projectItemId: 'projectItemId',
      nodeTypeData: ({ data, planId }) =>
        JSON.stringify(listProcess(data as Fields[]).map(node => ({ ...node, planId }))),
      extendStr: () => '',
    }),
  )
}

/** The same for the acceptance items; also known as `getNewRelNodeItemList_FUN`. */
export async function fetchNodeItems({ projectId }: Pick<Project, 'projectId'>): Promise<boolean> {
  const { ok, reply } = await postForUser<{ data?: NodeItems[] }>(
    application,
    getNewRelNodeItemList_URL,
    { projectId },
    { noToast: true },
  )
  if (!ok) return false
  await storeNodeItems({ projectId }, listProcess(reply.data))
  application.toast('验收项数据同步成功。', { time: 3000 })
  return true
}

/** Also known as `getNewRelNodeItemList_SQL`. */
export function storeNodeItems(scope: { projectId: string }, nodes: NodeItems[]): Promise<void> {
  const items = nodes.flatMap(({ relNodeTypeId, items }) =>
    listProcess(items).map(item => ({ ...item, relNodeTypeId })),
  )
  return SQLite_transaction(insertRows('new_relnodeitem_list', scope, items))
}
