import { createTable, tables } from '@/contract/tables'
import type { AppWindow } from '@/core/window/AppWindow'
import { DatabaseFailure } from '@/core/storage/database'
import { uuid } from '@/core/values/uuid'
import { getText, setText } from '@/platform/store'

/** Notes the place in the queue of the older problem screens, as a row that holds nothing else. */
export async function addPlaceWithoutDrawing(
  win: AppWindow,
  place: { roomId: string; roomdesc: string },
): Promise<void> {
  const id = uuid(30, 16)
  const row: Record<string, string> = { id, ...place, form_flag: '0', tableflag: getText('searchFlag') }
  const { columns } = tables.pointQuestionInfo
  try {
    await win.SQLite_transaction([
      { sql: createTable('pointQuestionInfo') },
      {
        sql: `INSERT INTO pointQuestionInfo VALUES (${columns.map(() => '?').join(', ')})`,
        values: columns.map(column => row[column] ?? ''),
      },
    ])
  } catch (error) {
    // The new problem itself doesn't need the row.
    if (!(error instanceof DatabaseFailure)) throw error
  }
  setText('question_id', id)
}
