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
  let end = 0
  const placed = columns.map(({ name, floors }) => {
    const count = Math.max(1, ...floors.map(row => row.length))
    const least = hasTexts ? Math.max(readable, ...floors.flat().map(cell => widthOf(cell?.text))) : square
    const [left, width] = [end, Math.max(narrowest, count * least)]
    end += width + between
    const cellWidth = hasTexts ? width / count : square
    const start = left + (width - count * cellWidth) / 2
    const cells = floors.flatMap((row, floor) =>
      row.flatMap((cell, index): PlacedCell[] => {
        if (!cell) return []
        const cellHeight = (cell.floors ?? 1) * floorHeight
        const top = height - floor * floorHeight - cellHeight
        return [{ cell, left: start + index * cellWidth, top, width: cellWidth, height: cellHeight }]
      }),
    )
    return { name, left, width, height: floors.length * floorHeight, cells }
  })
  return { columns: placed, width: Math.max(0, end - between), height, floorHeight }
}

function widthOf(text = ''): number {
  const letters = [...text].map(letter => (letter > '\u2e80' ? 13 : 7.5))
  return Math.min(
    widest,
    letters.reduce((sum, width) => sum + width, 8),
  )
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
