// Brings a project's reference data onto the phone, so that work goes on there without a network.

import type { Stage } from '@/contract/places'
import type { ProjectRecord } from '@/contract/records'
import type { postJson } from '@/platform/http'
import { getRecord, setRecord } from '@/platform/store'
import { callWorker } from '@/platform/workerCalls'
import type { AppWindow } from '../window/AppWindow'
import { application } from '../window/application'
import { SQLite_transaction } from '../storage/database'
import { dataInProject_URL } from '../server/endpoints'
import { checkProjectData } from '../projects/projects'
import { isTestEnvironment } from '../server/settings'
import { ownText } from '../texts/ownTexts'
import { tellUncaught } from '../window/uncaught'
import { isSame } from '../values/values'
import { fetchNodeItems, fetchNodes } from './processNodes'
import { postForUser } from './postForUser'
import { fetchContacts } from './projectPeople'
import { projectTables } from './projectTables'
import type { ProjectContent, ProjectWork } from './projectWorker'

/**
 * Downloads a project: all of it or, after a failure, nothing; then the phone keeps what it had. Process nodes and people
 * come beside it in downloads of their own, and each of them can fail alone. `downloadProject` is what screens call: it
 * lets one download run at a time.
 * @param window shows what is under way as long as it is open
 * @returns whether everything has arrived; the user has been told of a failure
 */
export async function projectDataSynchronous(project: ProjectRecord, window: AppWindow): Promise<boolean> {
  const { projectId, projectName } = project
  const account = getRecord('userInfo')?.account
  const hasLeft = () => getRecord('userInfo')?.account !== account
  window.toastText('ID_LOADING_IN')
  const fields = { projectId, projectDataTime: '', projectPersonTime: '', appType: 'KQ' }
  const post: typeof postJson = (...request) =>
    call('download', [projectId, ...request], { onProgress: table => showTable(table, window) })
  const answer = postForUser<ProjectContent>(application, dataInProject_URL, fields, { noToast: true, post })
  const beside = [
    fetchNodes(project),
    fetchNodeItems(project),
    fetchContacts(application, projectId, { noToast: true }),
  ]
  const arrivals = Promise.all(beside.map(part => part.catch(tellUncaught)))

  try {
    const { ok, reply } = await answer
    if (!ok) return false
    await SQLite_transaction(reply.steps)
    // Whoever has logged in meanwhile has cleared the tables, or is about to.
    if (hasLeft()) return false
    if (reply.stages) storeStages(projectId, reply.stages)
  } catch (error) {
    tellUncaught(error)
    return false
  } finally {
    window.closeToast()
  }
  // A reply that describes no project brings none.
  const isComplete = (await arrivals).every(Boolean) && checkProjectData(projectId) !== 'missing'
  if (hasLeft()) return false
  if (isComplete) application.toast(`${projectName}项目数据同步成功!`, { time: 3000 })
  else application.toast(ownText('partMissing').replace('%', projectName), { time: 4000 })
  return isComplete
}

function showTable(index: number, window: AppWindow): void {
  const toast = projectTables[index]?.toast
  if (toast) window.toast(toast, { time: 0, busy: true })
}

/** Only published stages count, but in the test environment all do. */
function storeStages(projectId: string, stages: Stage[]): void {
  const visible = stages.filter(({ status }) => isTestEnvironment || isSame(status, 1))
  setRecord(`projectInfo_${projectId}`, visible)
}

const callReader = callWorker<ProjectWork>(
  () => new Worker(new URL('./projectWorker.ts', import.meta.url), { type: 'module' }),
)

/** Unit tests have no workers. */
const callPage: typeof callReader = async (name, args) => {
  const { work } = await import('./projectWorker')
  return (work[name] as (...args: unknown[]) => never)({ progress: () => {}, transfer: [] }, ...args)
}

const call = import.meta.env.MODE === 'test' ? callPage : callReader
