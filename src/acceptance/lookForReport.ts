// Whether the server has a process report, an acceptance or a spot check whose request got no answer.

import type { ProcessReportRequest, ProcessReportStep, ProcessTask, SavedReport } from '@/contract/acceptance'
import { plainText, type Look } from '@/core/sending/look'
import { node_getNewPlanTaskMany_URL, node_getNewRelPlanNodeManyHistory_URL } from '@/core/server/endpoints'
import { getRoleGroupByroleCode } from '@/core/user/roles'
import { isSame, listProcess } from '@/core/values/values'
import { getRecord } from '@/platform/store'
import { machineKinds } from './positions'

/** The step that each group of roles adds to a report's history. */
const flags: Record<string, number> = { SGF: 1, JL: 2, JF: 3 }

/** @param form what the row keeps to open its form again: only that of a new report is read */
export async function hasReport(request: ProcessReportRequest, form: SavedReport, look: Look): Promise<boolean> {
  const { projectId = form.projectId, roleCode, manyId } = request
  const stastId = request.stastId || request.stastIdList[0]
  // Several samples may share a task at first: each is known by its name.
  const isKnown = manyId || (stastId && !request.taskName)
  for (const task of isKnown ? [{ manyId, stastId }] : await findTasks(request, form, look)) {
    const history = await look.ask<{ bean?: { newPlanTaskMany?: ProcessReportStep[] } }>(
      node_getNewRelPlanNodeManyHistory_URL,
      { stastId: task.stastId, manyId: task.manyId, projectId },
    )
    const isThere = listProcess(history?.bean?.newPlanTaskMany).some(
      ({ flag, submitUser, submitTime }) =>
        isSame(flag, flags[getRoleGroupByroleCode(roleCode)]) &&
        isSame(submitUser, getRecord('userInfo')?.userName) &&
        look.isSince(submitTime),
    )
    if (isThere) return true
  }
  return false
}

/** Before its first report a position may have no task by which to ask. */
async function findTasks(request: ProcessReportRequest, form: SavedReport, look: Look): Promise<ProcessTask[]> {
  const { account, projectId, roleCode, nodeTypeId, taskName = '' } = request
  const { subjectId, subjectType } = form.stastIdListObj
  const found = await look.ask<{ bean?: { taskManys?: ProcessTask[] } }>(node_getNewPlanTaskMany_URL, {
    ...{ account, projectId, roleCode, state: null, firstNodeType: null, firstNodeId: nodeTypeId },
    // Samples have a name in place of a position.
    ...(taskName
      ? { parentSubjectId: '', parentSubjectType: '', isSelectAll: '' }
      : { parentSubjectId: subjectId, parentSubjectType: subjectType, isSelectAll: 0 }),
    ...{ pagesize: '20', pagenum: 1, isTemplate: machineKinds.includes(subjectType) ? 'LX008' : request.isTemplate },
  })
  // The server's path begins with the project. 11层 ends like 1层, and each stage may have a sample of the same name.
  return listProcess(found?.bean?.taskManys).filter(
    ({ address }) => !taskName || plainText(`>${address}`).endsWith(plainText(`>${form.address}`)),
  )
}
