// Reads what is left of a database file that SQLite refuses. It goes from page to page as SQLite does, and passes over what
// can't be read: https://sqlite.org/fileformat2.html

import type { Value } from './packedRows'

export const pageSize = 32768

export interface LeftTable {
  name: string
  /** The statement that creates it. */
  sql: string
  /** Without the values of columns that were added since. */
  rows: Value[][]
}

/** The tables that can still be found, each with the rows that can still be read, in their order. */
export function readDamaged(file: Uint8Array, isWanted: (table: string) => boolean): LeftTable[] {
  const reader = new DamagedFile(file)
  const found = new Map<string, { sql: string; tree: Tree }>()
  for (const [type, name, , root, sql] of reader.schema())
    if (type === 'table' && !found.has(String(name)))
      found.set(String(name), { sql: String(sql), tree: reader.treeUnder(Number(root)) })

  const tables = [...found].map(([name, { sql, tree }]) => ({ name, sql, tree, columns: countColumns(sql) }))
  const torn = tables.filter(({ tree }) => tree.isTorn)
  const loose = torn.length > 0 ? reader.looseLeaves(tables.map(({ tree }) => tree)) : []
  return tables
    .filter(({ name }) => isWanted(name))
    .map(({ name, sql, tree, columns }) => {
      const rows = tree.leaves.flatMap(leaf => reader.rowsOn(leaf))
      // What a page led to that is gone belongs to the only table of this shape that misses anything.
      const isOnly = tree.isTorn && torn.filter(other => other.columns === columns).length === 1
      const more = isOnly ? loose.flatMap(leaf => reader.rowsOn(leaf)).filter(row => row.length === columns) : []
      return { name, sql, rows: [...rows, ...more] }
    })
}

/** The pages of a table. */
interface Tree {
  /** Those with its rows. */
  leaves: number[]
  /** Some of it can't be found. */
  isTorn: boolean
}

function countColumns(sql: string): number {
  return sql.replace(/,\s*PRIMARY KEY\s*\(.*/is, '').split(',').length
}

const interior = 5
const leaf = 13
/** The file's header stands before the first page's own. */
const fileHeader = 100
/** The longest part of a row that its page holds, and the shortest of one that goes on elsewhere. */
const most = pageSize - 35
const least = Math.floor(((pageSize - 12) * 32) / 255) - 23

class DamagedFile {
  private readonly view: DataView

  constructor(private readonly bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  }

  /** A row for each table: its type, name, table, first page and statement. */
  schema(): Value[][] {
    const rows = this.treeUnder(1).leaves.flatMap(leaf => this.rowsOn(leaf))
    return rows.length > 0 ? rows : this.looseSchema()
  }

  /** The beginning of the first page says where its rows stand. Without it they are known by how they begin. */
  private looseSchema(): Value[][] {
    const page = this.bytes.subarray(0, pageSize)
    const lengthOfTable = 2 * 'table'.length + 13
    return [...page.keys()]
      .filter(start => page[start]! < 10 && page[start + 1] === lengthOfTable)
      .flatMap(start => orNone(() => readRow(page.subarray(start))))
      .filter(([type, , , , sql]) => type === 'table' && String(sql).startsWith('CREATE TABLE'))
  }

  treeUnder(page: number, passed = new Set<number>()): Tree {
    const kind = passed.has(page) ? undefined : this.kindOf(page)
    passed.add(page)
    if (kind === leaf) return { leaves: [page], isTorn: false }
    if (kind !== interior) return { leaves: [], isTorn: true }
    const last = this.headOf(page) + 8
    const below = [...this.cellsOn(page), last].flatMap(cell => orNone(() => this.view.getUint32(cell)))
    const trees = below.map(next => this.treeUnder(next, passed))
    return { leaves: trees.flatMap(({ leaves }) => leaves), isTorn: trees.some(({ isTorn }) => isTorn) }
  }

  /** Pages with rows to which nothing leads any more. None where it can't be told which of them were given up. */
  looseLeaves(trees: Tree[]): number[] {
    const schema = this.treeUnder(1)
    const given = schema.isTorn ? undefined : this.freePages()
    const known = new Set([...[schema, ...trees].flatMap(({ leaves }) => leaves), ...(given ?? [])])
    const pages = Array.from({ length: given ? this.bytes.length / pageSize - 1 : 0 }, (_, index) => index + 2)
    return pages.filter(page => this.kindOf(page) === leaf && !known.has(page))
  }

  private freePages(): number[] | undefined {
    const [first, count] = [this.view.getUint32(32), this.view.getUint32(36)]
    const pages: number[] = []
    for (let page = first; page > 0 && pages.length < count;) {
      const start = (page - 1) * pageSize
      if (start + pageSize > this.bytes.length) return undefined
      const listed = Math.min(this.view.getUint32(start + 4), pageSize / 4 - 2)
      pages.push(page, ...Array.from({ length: listed }, (_, index) => this.view.getUint32(start + 8 + 4 * index)))
      page = this.view.getUint32(start)
    }
    const isWhole = new TextDecoder().decode(this.bytes.subarray(0, 15)) === 'SQLite format 3'
    return isWhole && pages.length === count ? pages : undefined
  }

  private headOf(page: number): number {
    return page === 1 ? fileHeader : (page - 1) * pageSize
  }

  private kindOf(page: number): number | undefined {
    return page > 0 && page * pageSize <= this.bytes.length ? this.bytes[this.headOf(page)] : undefined
  }

  /** Where its cells stand: each has a row, or leads to another page. */
  private cellsOn(page: number): number[] {
    const head = this.headOf(page)
    const pointers = head + (this.kindOf(page) === leaf ? 8 : 12)
    const count = Math.min(this.view.getUint16(head + 3), pageSize / 2 - 64)
    return Array.from(
      { length: count },
      (_, index) => (page - 1) * pageSize + this.view.getUint16(pointers + 2 * index),
    )
  }

  rowsOn(page: number): Value[][] {
    return this.cellsOn(page).flatMap(cell => orNone(() => this.readCell(cell)))
  }

  private readCell(cell: number): Value[] {
    const [length, afterLength] = readNumber(this.bytes, cell)
    const [, start] = readNumber(this.bytes, afterLength)
    if (length <= most) return readRow(this.bytes.subarray(start, start + length))
    if (length > this.bytes.length) throw new RangeError('No row is longer than its file')
    const rest = least + ((length - least) % (pageSize - 4))
    const here = rest <= most ? rest : least
    const row = new Uint8Array(length)
    row.set(this.bytes.subarray(start, start + here))
    let page = this.view.getUint32(start + here)
    for (let done = here; done < length; done += pageSize - 4) {
      const place = (page - 1) * pageSize
      page = this.view.getUint32(place)
      row.set(this.bytes.subarray(place + 4, place + 4 + Math.min(pageSize - 4, length - done)), done)
    }
    return readRow(row)
  }
}

function orNone<T>(read: () => T): T[] {
  try {
    return [read()]
  } catch {
    return []
  }
}

const decoder = new TextDecoder('utf-8', { fatal: true, ignoreBOM: true })

/** The kinds of all values, then the values. */
function readRow(bytes: Uint8Array): Value[] {
  const [end, first] = readNumber(bytes, 0)
  if (end <= first) throw new RangeError('No row is empty')
  const row: Value[] = []
  let [place, start] = [first, end]
  while (place < end) {
    const [kind, next] = readNumber(bytes, place)
    const after = start + lengthOf(kind)
    if (after > bytes.length) throw new RangeError('The row ends before its values')
    row.push(readValue(kind, bytes.subarray(start, after)))
    ;[place, start] = [next, after]
  }
  return row
}

function lengthOf(kind: number): number {
  return kind < 12 ? [0, 1, 2, 3, 4, 6, 8, 8, 0, 0, 0, 0][kind]! : Math.floor((kind - 12) / 2)
}

function readValue(kind: number, bytes: Uint8Array): Value {
  // Nobody writes a zero: something else stands there now.
  if (kind >= 12 && bytes.includes(0)) throw new TypeError('This is no text')
  if (kind >= 12) return decoder.decode(bytes)
  if (kind === 0) return null
  if (kind === 7) return new DataView(bytes.buffer, bytes.byteOffset).getFloat64(0)
  if (kind >= 8) return kind - 8
  return bytes.reduce((number, byte) => number * 256 + byte, bytes[0]! > 127 ? -1 : 0)
}

/** Seven bits in each byte, as long as the eighth is set; gives the number, and where it ends. */
function readNumber(bytes: Uint8Array, start: number): [number, number] {
  let number = 0
  for (let at = start; at < start + 8; at++) {
    const byte = bytes[at]!
    number = number * 128 + (byte & 127)
    if (byte < 128) return [number, at + 1]
  }
  throw new RangeError('This is no number')
}
