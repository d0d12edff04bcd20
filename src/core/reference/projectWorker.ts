// Reads the data of a project away from the page's own thread: there can be tens of thousands of rooms.

import type { Stage } from '@/contract/places'
import type { Reply } from '@/contract/records'
import { createTable } from '@/contract/tables'
import type { PackedStep } from '@/platform/databaseEngine'
import { buffersOf } from '@/platform/packedRows'
import { answerCalls, type Call } from '@/platform/workerCalls'
import { listProcess } from '../values'
import { projectTables, type ProjectReply } from './projectTables'
import { replaceRows } from './replaceRows'

export interface ProjectContent {
  /** Nothing when the reply describes no project. */
  stages?: Stage[]
  /** Puts the rows of the project in the place of its former ones. */
  steps: PackedStep[]
}

export const work = {
  /** Tells the number of the table that is being made. */
  async read({ progress, transfer }: Call, body: Blob, projectId: string): Promise<Reply<Partial<ProjectContent>>> {
    const reply = JSON.parse(await body.text()) as Reply<ProjectReply>
    const { result, desc } = reply
    if (String(result) !== '200') return { result, desc }
    const [project] = listProcess(reply.projectData)
    const steps = projectTables.flatMap(({ table, records, sources }, index) => {
      progress(index, projectTables.length)
      return replaceRows(table, { proId: projectId }, records(reply), sources)
    })
    transfer.push(...buffersOf(steps))
    return {
      result,
      desc,
      stages: project && (listProcess(project.itemData) as unknown as Stage[]),
      steps: [{ sql: createTable('new_plan_task_find') }, ...steps],
    }
  },
}
export type ProjectWork = typeof work
answerCalls(work)
