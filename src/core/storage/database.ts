// The local database. Screens reach it through their window; SQL values are always bound, never joined into the text:
//
//   const rooms = await win.SQLite_selSql<Room>('SELECT * FROM roomInfo WHERE unitId = ?', [unitId])
//   await win.SQLite_transaction([
//     { sql: createTable('roomInfo') },
//     { sql: 'DELETE FROM roomInfo WHERE proId = ?', values: [projectId] },
//     { sql: 'INSERT OR REPLACE INTO roomInfo VALUES (?, ?, ?, ?, ?, ?, ?)', rows },
//   ])
//
// A `DatabaseFailure` that nobody catches is told to the user.

import {
  DatabaseFailure,
  runSteps,
  selectRows,
  whenReplaced,
  type Step,
  type Value,
} from '@/platform/database/database'

export { DatabaseFailure, whenReplaced, type Step, type Value }

/** A table that doesn't exist yet has no rows; any other failure rejects with `DatabaseFailure`. */
export async function SQLite_selSql<T>(sql: string, values?: Value[]): Promise<T[]> {
  try {
    return (await selectRows(sql, values)) as T[]
  } catch (error) {
    if (error instanceof DatabaseFailure && error.message.includes('no such table')) return []
    throw error
  }
}

/** Runs one statement. */
export function SQLite_exeSql(sql: string, values?: Value[]): Promise<void> {
  return runSteps([{ sql, values }])
}

/** Runs all steps or, when one fails, none. */
export function SQLite_transaction(steps: Step[]): Promise<void> {
  return runSteps(steps)
}

/** Gives nothing when the database fails, for work that can do without it. */
export async function orNothing<T>(work: Promise<T> | undefined): Promise<T | undefined> {
  try {
    return await work
  } catch (error) {
    if (!(error instanceof DatabaseFailure)) throw error
    console.warn(error)
    return undefined
  }
}
