// Writes copies of server data into the tables of the local database. What a table calls a value, and what a reply calls
// it, often differ; each table says where its columns come from:
//
//   replaceRows('projectPileData', { proId: projectId }, reply.projectPile, { pileId: 'pileid', name: 'pilename' })

import { createTable, tables, type TableName } from '@/contract/tables'
import type { PackedStep } from '@/platform/database/databaseEngine'
import { RowPacker } from '@/platform/database/packedRows'

/** A record as the server sends it. */
export type Fields = Record<string, unknown>

/** For each column whose value isn't the field of the same name: the field, or how the value is made. */
export type Sources = Record<string, string | ((record: Fields) => unknown)>

/**
 * The steps that put these records in the place of the rows that a table holds for a scope, such as a project. Run them
 * in one transaction: then a failure leaves the former rows.
 * @param scope the columns that tell whose rows they are, with their values; without any the whole table is replaced
 */
export function replaceRows(
  table: TableName,
  scope: Record<string, string>,
  records: object[],
  sources?: Sources,
): PackedStep[] {
  const condition = Object.keys(scope).map(column => `${column} = ?`)
  const [create, insert] = insertRows(table, scope, records, sources)
  const remove = `DELETE FROM ${table}${condition.length > 0 ? ` WHERE ${condition.join(' AND ')}` : ''}`
  return [create, { sql: remove, values: Object.values(scope) }, insert]
}

/** The same without taking rows away: a row whose key comes again is replaced. */
export function insertRows(
  table: TableName,
  scope: Record<string, string>,
  records: object[],
  sources: Sources = {},
): [PackedStep, PackedStep] {
  const { columns } = tables[table]
  const readers = columns.map(column => {
    const source = sources[column]
    if (typeof source === 'function') return source
    const [field, own] = [source ?? column, scope[column]]
    return source === undefined && own !== undefined ? () => own : (record: Fields) => record[field]
  })
  const rows = new RowPacker(columns.length)
  // Every column holds text; readers take "undefined" and "null" for no value.
  for (const record of records as Fields[]) for (const read of readers) rows.add(String(read(record)))
  const places = columns.map(() => '?').join(', ')
  return [
    { sql: createTable(table) },
    { sql: `INSERT OR REPLACE INTO ${table} VALUES (${places})`, rows: rows.finish() },
  ]
}
