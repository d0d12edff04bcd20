// Where each cell of a room grid stands: the floors of all columns level, the lowest at the bottom.

import type { Fill } from './rates'

export interface GridColumn {
  name: string
  /** The lowest first; the cells of each from left to right. Nothing leaves the place of a cell free. */
  floors: readonly (readonly (GridCell | undefined)[])[]
}

export interface GridCell {
  fill?: Fill
  text?: string
  /** Reaches up over so many floors. */
  floors?: number
  /** Stands at the cell, over its neighbours. */
  tag?: { text: string; fill: Fill; below?: boolean }
}

export interface PlacedCell extends Box {
  cell: GridCell
  /** Its text takes two lines. */
  wraps: boolean
}

export interface Box {
  left: number
  top: number
  width: number
  height: number
}

/** Room for a name of six characters. */
const narrowest = 88
const between = 10

/** Small squares, unless there is something to read in them: then what that needs, in two lines where it is long. */
const square = 14
const readable = 36
const widest = 92

export function placeCells(columns: readonly GridColumn[]) {
  const hasTexts = columns.some(({ floors }) => floors.flat().some(cell => cell?.text))
  const floorHeight = hasTexts ? readable : square
  const height = Math.max(0, ...columns.map(({ floors }) => floors.length)) * floorHeight
  let end = -between
  const placed = columns.map(({ name, floors }) => {
    const count = Math.max(1, ...floors.map(row => row.length))
    const cellWidth = hasTexts ? Math.max(narrowest / count, readableWidth(floors)) : square
    const column = { name, left: end + between, width: Math.max(narrowest, count * cellWidth) }
    end = column.left + column.width
    const start = column.left + (column.width - count * cellWidth) / 2

    const place = (cell: GridCell, floor: number, index: number): PlacedCell => {
      const cellHeight = (cell.floors ?? 1) * floorHeight
      const top = height - floor * floorHeight - cellHeight
      const wraps = widthOf(cell.text) > cellWidth
      return { cell, wraps, left: start + index * cellWidth, top, width: cellWidth, height: cellHeight }
    }
    const cells = floors.flatMap((row, floor) => row.flatMap((cell, index) => (cell ? place(cell, floor, index) : [])))
    return { ...column, height: floors.length * floorHeight, cells }
  })
  return { columns: placed, width: Math.max(0, end), height, floorHeight }
}

/** The cells of a column are as wide as its longest text needs. */
function readableWidth(floors: GridColumn['floors']): number {
  return Math.min(widest, Math.max(readable, ...floors.flat().map(cell => widthOf(cell?.text))))
}

function widthOf(text = ''): number {
  let width = 8
  for (const letter of text) width += letter > '\u2e80' ? 13 : 7.5
  return width
}

/**
 * What stands beside the floors, the lowest first: a number at every second one.
 * @param first number of the lowest floor
 */
export function floorAxis(first: number, floors: number): string[] {
  return Array.from({ length: floors }, (_, index) => {
    const floor = first + index
    if (index % 2 === 0) return ''
    return floor >= 0 && floor < 10 ? `0${floor}` : String(floor)
  })
}
