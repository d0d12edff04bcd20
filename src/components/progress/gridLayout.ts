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
  /** Stands above the cell or below it, where no other cell is. */
  tag?: { text: string; fill: Fill; below?: boolean }
}

export interface PlacedCell extends Box {
  cell: GridCell
  /** Its text takes two lines. */
  wraps: boolean
  /** How far its tag stands beside its middle, so that it keeps to its column. */
  tagShift: number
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

/** Squares grow into what room there is, unless there is something to read in them: then they are as wide as that needs. */
const square = { least: 14, most: 24 }
const widestColumn = 180
const readable = 36
const widest = 92
const tag = { width: 88, height: 26 }

/** @param room what is in sight of the grid at once */
export function placeCells(columns: readonly GridColumn[], room = { width: 0, height: 0 }) {
  const hasTexts = columns.some(({ floors }) => floors.flat().some(cell => cell?.text))
  const floorCount = Math.max(0, ...columns.map(({ floors }) => floors.length))
  const cellCount = (floors: GridColumn['floors']) => Math.max(1, ...floors.map(row => row.length))
  const share = (room.width + between) / columns.length - between
  const side = Math.min(
    square.most,
    room.height / floorCount,
    share / Math.max(...columns.map(({ floors }) => cellCount(floors))),
  )
  const floorHeight = hasTexts ? readable : Math.max(square.least, Math.floor(side))
  const gaps = gapsBetween(columns, floorCount)
  /** How high each floor stands, and the roof at last. */
  const bottoms: number[] = []
  for (const gap of gaps) bottoms.push((bottoms.length > 0 ? bottoms.at(-1)! + floorHeight : 0) + gap)
  const height = bottoms[floorCount]!

  let end = -between
  const placed = columns.map(({ name, floors }) => {
    const count = cellCount(floors)
    const cellWidth = hasTexts ? Math.max(narrowest / count, readableWidth(floors)) : floorHeight
    const least = hasTexts ? narrowest : Math.max(narrowest, Math.min(widestColumn, Math.floor(share)))
    const column = { name, left: end + between, width: Math.max(least, count * cellWidth) }
    end = column.left + column.width
    const start = column.left + (column.width - count * cellWidth) / 2

    const place = (cell: GridCell, floor: number, index: number): PlacedCell => {
      const cellHeight = (cell.floors ?? 1) * floorHeight
      const left = start + index * cellWidth
      const middle = left + cellWidth / 2
      const tagMiddle = Math.min(Math.max(middle, column.left + tag.width / 2), end - tag.width / 2)
      return {
        ...{ cell, wraps: widthOf(cell.text) > cellWidth, tagShift: tagMiddle - middle },
        ...{ left, top: height - bottoms[floor]! - cellHeight, width: cellWidth, height: cellHeight },
      }
    }
    const cells = floors.flatMap((row, floor) => row.flatMap((cell, index) => (cell ? place(cell, floor, index) : [])))
    return { ...column, height: bottoms[floors.length]!, cells }
  })
  return { columns: placed, width: Math.max(0, end), height, floorHeight, gaps }
}

/** Under each floor, and above the last one, the room that its tags and those of the floor below need. */
function gapsBetween(columns: readonly GridColumn[], floorCount: number): number[] {
  const hasTag = (floor: number, below: boolean) =>
    columns.some(({ floors }) => floors[floor]?.some(cell => cell?.tag && Boolean(cell.tag.below) === below))
  return Array.from(
    { length: floorCount + 1 },
    (_, floor) => tag.height * (Number(hasTag(floor, true)) + Number(hasTag(floor - 1, false))),
  )
}

/** The cells of a column are as wide as its longest text needs. */
function readableWidth(floors: GridColumn['floors']): number {
  return Math.min(widest, Math.max(readable, ...floors.flat().map(cell => widthOf(cell?.text))))
}

function widthOf(text: string | null | undefined): number {
  let width = 8
  for (const letter of text ?? '') width += letter > '\u2e80' ? 13 : 7.5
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
