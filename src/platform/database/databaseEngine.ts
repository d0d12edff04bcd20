// What SQLite does with the statements that the page sends.

import type { Database, PreparedStatement, Sqlite3Static, WasmPointer } from '@sqlite.org/sqlite-wasm'
import { tableChanges } from '@/contract/tables'
import { pageSize } from './damagedDatabase'
import { noText, RowPacker, type PackedRows, type Value } from './packedRows'

/** One statement; with `rows` it runs once for each of them. */
export type PackedStep = { sql: string; values?: Value[] } | { sql: string; rows: PackedRows[] }

export interface Found {
  columns: string[]
  rows: PackedRows[]
}

export interface Engine {
  select(sql: string, values?: Value[]): Found
  /** All steps or, when one fails, none. */
  run(steps: PackedStep[]): void
  close(): void
}

interface Options {
  changes?: typeof tableChanges
  whenClosed?: () => void
}

export function createEngine(
  sqlite: Sqlite3Static,
  database: Database,
  { changes = tableChanges, whenClosed }: Options = {},
): Engine {
  const { capi, wasm } = sqlite
  const library = wasm.exports

  // Large pages, and room for a whole project's rows, make a download some times faster. The page size only counts
  // before the first table.
  database.exec(`PRAGMA page_size = ${pageSize}; PRAGMA cache_size = -65536; PRAGMA locking_mode = EXCLUSIVE`)

  bringUpToDate()

  /** The version of a database is the number of changes that it has seen. */
  function bringUpToDate(): void {
    const version = Number(database.selectValue('PRAGMA user_version'))
    if (version >= changes.length) return
    const exists = (table: string) => database.selectValue('SELECT 1 FROM sqlite_master WHERE name = ?', table)
    run([
      ...changes.slice(version).filter(({ table }) => exists(table)),
      { sql: `PRAGMA user_version = ${changes.length}` },
    ])
  }

  /** All of the steps or, when one fails, none. */
  function run(steps: PackedStep[]): void {
    database.exec('BEGIN IMMEDIATE')
    try {
      steps.forEach(runStep)
      database.exec('COMMIT')
    } catch (error) {
      if (!capi.sqlite3_get_autocommit(database)) database.exec('ROLLBACK')
      throw error
    }
  }

  function runStep(step: PackedStep): void {
    if (!('rows' in step)) return void database.exec(step.sql, { bind: step.values?.length ? step.values : undefined })
    const statement = database.prepare(step.sql)
    try {
      for (const rows of step.rows) runRows(statement, rows)
    } finally {
      statement.finalize()
    }
  }

  /** The texts go into SQLite's own memory at once and are bound there. */
  function runRows(statement: PreparedStatement, { columns, bytes, lengths, others }: PackedRows): void {
    if (statement.parameterCount !== columns) throw new Error(`A row has ${columns} values`)
    const pointer = statement.pointer!
    const start = wasm.alloc(bytes.length + 1)
    try {
      wasm.heap8u().set(bytes, start)
      let text = start
      for (let place = 0; place < lengths.length;) {
        for (let column = 1; column <= columns; column++, place++) {
          const length = lengths[place]!
          if (length === noText) statement.bind(column, others.get(place)!)
          else {
            library.sqlite3_bind_text(pointer, column, text, length, capi.SQLITE_STATIC)
            text += length
          }
        }
        step(pointer)
        library.sqlite3_reset(pointer)
      }
    } finally {
      wasm.dealloc(start)
    }
  }

  function select(sql: string, values: Value[] = []): Found {
    const statement = database.prepare(sql)
    try {
      if (values.length > 0) statement.bind(values)
      const pointer = statement.pointer!
      const columns = statement.getColumnNames()
      const packer = new RowPacker(columns.length)
      while (step(pointer)) for (let column = 0; column < columns.length; column++) addValue(packer, pointer, column)
      return { columns, rows: packer.finish() }
    } finally {
      statement.finalize()
    }
  }

  function addValue(packer: RowPacker, pointer: WasmPointer, column: number): void {
    const type = library.sqlite3_column_type(pointer, column)
    if (type === capi.SQLITE_NULL) return packer.add(null)
    if (type !== capi.SQLITE_TEXT) return packer.add(library.sqlite3_column_double(pointer, column))
    const start = library.sqlite3_column_text(pointer, column)
    packer.addBytes(wasm.heap8u(), start, library.sqlite3_column_bytes(pointer, column))
  }

  /** Answers whether there is a row. The library's own functions for this take as long as SQLite itself. */
  function step(pointer: WasmPointer): boolean {
    const result = library.sqlite3_step(pointer)
    if (result !== capi.SQLITE_ROW && result !== capi.SQLITE_DONE) database.checkRc(result)
    return result === capi.SQLITE_ROW
  }

  return {
    select,
    run,
    close() {
      database.close()
      whenClosed?.()
    },
  }
}
