// Rows on their way between the page and the memory of SQLite: all texts in one run of bytes, with the length of each.
// They arrive several times sooner than value by value, which counts for the rooms of a whole project.

/** Bound to a statement, never joined into it. */
export type Value = string | number | null

export interface PackedRows {
  /** How many values a row has. */
  columns: number
  /** The texts of all values, one after another, in UTF-8. */
  bytes: Uint8Array<ArrayBuffer>
  /** How many bytes each value has, or `noText`. */
  lengths: Uint32Array<ArrayBuffer>
  /** The values that are no texts, by their place. */
  others: Map<number, Value>
}

export const noText = 0xffffffff

const encoder = new TextEncoder()
const decoder = new TextDecoder('utf-8', { ignoreBOM: true })

/** Few enough that the memory for them is used again and again. */
const rowsInPack = 4096

/** Values are added row by row, then `finish` gives the packs. */
export class RowPacker {
  private readonly packs: PackedRows[] = []
  private bytes = new Uint8Array(65_536)
  private end = 0
  private readonly lengths: Uint32Array
  private place = 0
  private others = new Map<number, Value>()

  constructor(private readonly columns: number) {
    this.lengths = new Uint32Array(columns * rowsInPack)
  }

  add(value: Value): void {
    if (typeof value === 'string') return this.addText(value)
    this.others.set(this.place, value)
    this.hasAdded(noText)
  }

  private addText(text: string): void {
    const { length } = text
    this.makeRoom(length * 3)
    const { bytes, end } = this
    for (let index = 0; index < length; index++) {
      const code = text.charCodeAt(index)
      if (code > 127) return this.hasAdded(encoder.encodeInto(text, bytes.subarray(end)).written)
      bytes[end + index] = code
    }
    this.hasAdded(length)
  }

  /** Adds a text that is in UTF-8 already. */
  addBytes(source: Uint8Array, start: number, length: number): void {
    this.makeRoom(length)
    const { bytes, end } = this
    for (let index = 0; index < length; index++) bytes[end + index] = source[start + index]!
    this.hasAdded(length)
  }

  private hasAdded(length: number): void {
    if (length !== noText) this.end += length
    this.lengths[this.place++] = length
    if (this.place === this.lengths.length) this.closePack()
  }

  private makeRoom(length: number): void {
    if (this.end + length <= this.bytes.length) return
    const former = this.bytes
    this.bytes = new Uint8Array(Math.max(former.length * 2, this.end + length))
    this.bytes.set(former)
  }

  private closePack(): void {
    const { columns, others } = this
    const bytes = this.bytes.slice(0, this.end)
    this.packs.push({ columns, bytes, lengths: this.lengths.slice(0, this.place), others })
    this.end = 0
    this.place = 0
    this.others = new Map()
  }

  finish(): PackedRows[] {
    if (this.place > 0) this.closePack()
    return this.packs
  }
}

/** Rows that a worker has packed already stay as they are. */
export function packRows(rows: readonly (readonly Value[])[] | PackedRows[]): PackedRows[] {
  if (arePacked(rows)) return rows
  const columns = rows[0]?.length ?? 0
  const packer = new RowPacker(columns)
  for (const row of rows) {
    if (row.length !== columns) throw new Error('Rows of different length')
    for (const value of row) packer.add(value)
  }
  return packer.finish()
}

/** What the rows of some steps are made of: it can change hands between page and worker without being copied. */
export function buffersOf(steps: readonly ({ rows: PackedRows[] } | object)[]): ArrayBuffer[] {
  return steps
    .flatMap(step => ('rows' in step ? step.rows : []))
    .flatMap(({ bytes, lengths }) => [bytes.buffer, lengths.buffer])
}

function arePacked(rows: readonly (readonly Value[])[] | PackedRows[]): rows is PackedRows[] {
  return rows[0] !== undefined && 'bytes' in rows[0]
}

export type Row = Record<string, Value>

export function unpackRows(packs: readonly PackedRows[], columns: readonly string[]): Row[] {
  const rows: Row[] = []
  for (const pack of packs) unpack(pack, columns, rows)
  return rows
}

function unpack({ bytes, lengths, others }: PackedRows, columns: readonly string[], rows: Row[]): void {
  const text = decoder.decode(bytes)
  /** Where the next text begins: in the bytes, and in the text. */
  let byte = 0
  let start = 0
  for (let place = 0; place < lengths.length;) {
    const row: Row = {}
    for (const column of columns) {
      const length = lengths[place]!
      if (length === noText) row[column] = others.get(place)!
      else {
        const end = start + textLength(bytes, byte, byte + length)
        row[column] = text.slice(start, end)
        byte += length
        start = end
      }
      place++
    }
    rows.push(row)
  }
}

/** How long a text of these bytes is: characters of four bytes count twice. */
function textLength(bytes: Uint8Array, start: number, end: number): number {
  let length = 0
  for (let byte = start; byte < end; byte++) {
    const value = bytes[byte]!
    if (value < 0x80 || value >= 0xc0) length += value < 0xf0 ? 1 : 2
  }
  return length
}
