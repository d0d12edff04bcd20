// Fetches and reads the data of a project away from the page's own thread: there can be tens of thousands of rooms.

import type { Stage } from '@/contract/places'
import type { Reply } from '@/contract/records'
import { createTable } from '@/contract/tables'
import type { PackedStep } from '@/platform/database/databaseEngine'
import { postJson, type HttpAnswer } from '@/platform/http'
import { buffersOf } from '@/platform/database/packedRows'
import { answerCalls, type Call } from '@/platform/workerCalls'
import { listProcess } from '../values/values'
import { projectTables, type ProjectReply } from './projectTables'
import { replaceRows } from './replaceRows'

export interface ProjectContent {
  /** Nothing when the reply describes no project. */
  stages?: Stage[]
  /** Puts the rows of the project in the place of its former ones. */
  steps: PackedStep[]
}

export const work = {
  /** Answers as `postJson` does, with what the reply comes to. Tells the number of the table that is being made. */
  async download(
    { progress, transfer }: Call,
    projectId: string,
    ...[url, request]: Parameters<typeof postJson>
  ): Promise<HttpAnswer> {
    const answer = await postJson(url, { ...request, keepsNull: true })
    if ('failure' in answer) return answer
    const reply = answer.data as Reply<ProjectReply>
    const { result, desc } = reply
    if (String(result) !== '200') return { data: { result, desc } }
    const steps = projectTables.flatMap(({ table, records, sources }, index) => {
      progress(index, projectTables.length)
      return replaceRows(table, { proId: projectId }, records(reply), sources)
    })
    transfer.push(...buffersOf(steps))
    const [project] = listProcess(reply.projectData)
    const content: ProjectContent = {
      stages: project && (listProcess(project.itemData) as unknown as Stage[]),
      steps: [{ sql: createTable('new_plan_task_find') }, ...steps],
    }
    return { data: { result, desc, ...content } }
  },
}
export type ProjectWork = typeof work
answerCalls(work)
