// What SQLite does with the statements that the page sends.

import type { Database, Sqlite3Static } from '@sqlite.org/sqlite-wasm'

/** Bound to a statement, never joined into it. */
export type Value = string | number | null

/** One statement; with `rows` it runs once for each row of values. */
export type Step = { sql: string; values?: Value[] } | { sql: string; rows: Value[][] }

export type Row = Record<string, Value>

export interface Engine {
  select(sql: string, values?: Value[]): Row[]
  run(steps: Step[]): void
  close(): void
}

export function createEngine(sqlite: Sqlite3Static, database: Database, whenClosed = () => {}): Engine {
  // Large pages, and room for a whole project's rows, make a download some times faster. The page size only counts
  // before the first table.
  database.exec('PRAGMA page_size = 32768; PRAGMA cache_size = -65536; PRAGMA locking_mode = EXCLUSIVE')

  function run(steps: Step[]): void {
    database.exec('BEGIN IMMEDIATE')
    try {
      steps.forEach(runStep)
      database.exec('COMMIT')
    } catch (error) {
      if (!sqlite.capi.sqlite3_get_autocommit(database)) database.exec('ROLLBACK')
      throw error
    }
  }

  function runStep(step: Step): void {
    const statement = database.prepare(step.sql)
    try {
      for (const values of 'rows' in step ? step.rows : [step.values ?? []]) {
        if (values.length > 0) statement.bind(values)
        statement.step()
        statement.reset()
      }
    } finally {
      statement.finalize()
    }
  }

  return {
    select: (sql, values) => database.selectObjects(sql, values) as Row[],
    run,
    close() {
      database.close()
      whenClosed()
    },
  }
}
