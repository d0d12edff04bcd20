import type { AppWindow } from '@/core/window/AppWindow'
import { keepRows } from '@/core/sending/queue'
import { newProblemRow, recordedProblems } from '@/core/sending/queueOlder'
import { orNothing } from '@/core/storage/database'
import { uuid } from '@/core/values/uuid'
import { getText, setText } from '@/platform/store'

/**
 * Notes the place in the queue of the older problem screens, as a row that holds nothing else. A form can do without it.
 * @returns the row's id, which stands in `question_id` as well
 */
export async function addPlaceWithoutDrawing(
  win: AppWindow,
  place: { roomId: string; roomdesc: string },
): Promise<string> {
  const row = newProblemRow({ id: uuid(30, 16), ...place, form_flag: '0', tableflag: getText('searchFlag') })
  await win.whileOpen(orNothing(keepRows(recordedProblems, [row])))
  setText('question_id', row.id)
  return row.id
}
