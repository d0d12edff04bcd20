// Brings a project's reference data onto the phone, so that work goes on there without a network.

import type { Stage } from '@/contract/places'
import type { ProjectRecord } from '@/contract/records'
import { createTable } from '@/contract/tables'
import { getRecord, setRecord } from '@/platform/store'
import type { AppWindow } from '../AppWindow'
import { application } from '../application'
import { SQLite_transaction, type Step } from '../database'
import { dataInProject_URL } from '../endpoints'
import { checkProjectData } from '../projects'
import { post_default } from '../request'
import { isTestEnvironment } from '../settings'
import { tellUncaught } from '../uncaught'
import { isSame, listProcess } from '../values'
import { getNewRelNodeItemList_FUN, getNewRelPlanNodeTypeList_FUN } from './processNodes'
import { SQLiteQuery_proManager_fun } from './projectPeople'
import { projectTables, type ProjectReply } from './projectTables'
import { replaceRows } from './replaceRows'

/**
 * Downloads a project: all of it or, after a failure, nothing; then the phone keeps what it had. Process nodes and people
 * come beside it in downloads of their own. `downloadProject` is what screens call: it lets one download run at a time.
 * @param window shows what is under way as long as it is open
 * @returns whether the phone now holds the project; the user has been told of a failure
 */
export async function projectDataSynchronous(project: ProjectRecord, window: AppWindow): Promise<boolean> {
  const { projectId, projectName } = project
  const account = getRecord('userInfo')?.account
  window.toastText('ID_LOADING_IN')
  const fields = { projectId, projectDataTime: '', projectPersonTime: '', appType: 'KQ' }
  const answer = post_default<ProjectReply>(application, dataInProject_URL, fields, { noToast: true })
  void getNewRelPlanNodeTypeList_FUN(project)
  void getNewRelNodeItemList_FUN(project)
  void SQLiteQuery_proManager_fun(application, projectId, { noToast: true })

  const { ok, reply } = await answer
  try {
    // Somebody else may have logged in meanwhile: the data of the former user isn't theirs.
    if (!ok || getRecord('userInfo')?.account !== account) return false
    await SQLite_transaction(await makeSteps(projectId, reply, window))
    storeStages(projectId, reply)
  } catch (error) {
    tellUncaught(error)
    return false
  } finally {
    window.closeToast()
  }
  application.toast(`${projectName}项目数据同步成功!`, { time: 3000 })
  return checkProjectData(projectId) !== 'missing'
}

/** Table by table, so that the screen stays alive between them. */
async function makeSteps(projectId: string, reply: ProjectReply, window: AppWindow): Promise<Step[]> {
  const steps: Step[] = [{ sql: createTable('new_plan_task_find') }]
  for (const { table, records, sources, toast } of projectTables) {
    if (toast) window.toast(toast, { time: 0, busy: true })
    steps.push(...replaceRows(table, { proId: projectId }, records(reply), sources))
    await new Promise(resolve => setTimeout(resolve))
  }
  return steps
}

/** Only published stages count, but in the test environment all do. */
function storeStages(projectId: string, reply: ProjectReply): void {
  const [project] = listProcess(reply.projectData)
  if (!project) return
  const stages = listProcess(project.itemData) as unknown as Stage[]
  const visible = stages.filter(({ status }) => isTestEnvironment || isSame(status, 1))
  setRecord(`projectInfo_${projectId}`, visible)
}
