// Fetches and reads the positions of a process node away from the page's own thread: there can be tens of thousands.

import type { PositionTask } from '@/contract/acceptance'
import type { Reply } from '@/contract/records'
import { insertRows } from '@/core/reference/replaceRows'
import { listProcess, toStr } from '@/core/values/values'
import type { PackedStep } from '@/platform/database/databaseEngine'
import { postJson, type HttpAnswer } from '@/platform/http'
import { buffersOf } from '@/platform/database/packedRows'
import { answerCalls, type Call } from '@/platform/workerCalls'

/** One text for each field, which the page gets far sooner than as many records. */
export interface FoundPositions {
  count: number
  texts: Record<keyof PositionTask, string>
  /** Between the positions. */
  separator: string
  /** Keeps them for work without a network. */
  steps: PackedStep[]
}

const separator = '\u001f'

export const work = {
  /** Answers as `postJson` does. */
  async find(
    { transfer }: Call,
    place: Record<string, string>,
    ...request: Parameters<typeof postJson>
  ): Promise<HttpAnswer> {
    const answer = await postJson(...request)
    if ('failure' in answer) return answer
    const { result, desc, bean } = answer.data as Reply<{ bean?: PositionTask[] }>
    if (String(result) !== '200') return { data: { result, desc } }
    const tasks = listProcess(bean).map(({ taskId, state, rate, ...task }) => {
      return { ...task, taskId: toStr(taskId), state: state ?? 0, rate: rate ?? 0 }
    })
    // A reply may leave positions out: what the phone knows of them stays.
    const steps = insertRows('new_plan_task_find', place, tasks, { extendStr: () => '' })
    transfer.push(...buffersOf(steps))
    const all = (field: keyof PositionTask) => tasks.map(task => task[field]).join(separator)
    const texts = {
      subjectId: all('subjectId'),
      taskId: all('taskId'),
      name: all('name'),
      state: all('state'),
      rate: all('rate'),
      subjectType: all('subjectType'),
    }
    const found: FoundPositions = { count: tasks.length, texts, separator, steps }
    return { data: { result, ...found } }
  },
}
export type PositionsWork = typeof work
answerCalls(work)
