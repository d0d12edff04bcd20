// How reports and charts name the buildings of a project, and draw their floors, rooms and steps.

import type { Figure, NodeTypeProgress, StepInRooms, StructureProgress } from '@/contract/reports'
import { isSame, listProcess } from '@/core/values/values'
import { asSent } from '@/platform/http'
import type { StackFloor } from './FloorStacks.vue'
import type { GridColumn } from './gridLayout'
import type { Fill, Rate } from './rates'

/** "3#" is block 3. */
export function blockOf(name: string | null | undefined): string {
  return name ? `${name.replace('#', '')}栋` : ''
}

/**
 * The roof is never drawn as the floor from which on flats may be sold.
 * @param numbersRoof it has the number of that floor beside it all the same
 */
export function stackOf(
  { layers, lineFloor }: Pick<StructureProgress, 'layers' | 'lineFloor'>,
  numbersRoof = false,
): StackFloor[] {
  return asSent(listProcess(layers)).map(({ status }, index, { length }) => {
    const isRoof = index === length - 1
    const isLine = isSame(lineFloor, index + 1) && (numbersRoof || !isRoof)
    return { done: isDone(status), line: isLine ? index + 1 : undefined, keepsColour: isRoof }
  })
}

/** Of a floor; one that the server says nothing about isn't. */
export function isDone(status: Figure | undefined): boolean {
  return status !== undefined && !isSame(status, 0)
}

/** Every step that is shown, with what the server says of it; the others stand at 0. */
export function ratesOf(nodes: Record<string, string>, found: NodeTypeProgress[] | undefined) {
  const rates = new Map(listProcess(found).map(({ nodetype, count }) => [nodetype, count]))
  return Object.entries(nodes).map(([id, name]): { name: string; rate: Rate } => ({ name, rate: rates.get(id) ?? 0 }))
}

/** How a state of a room is drawn and called; an empty one stands for all others. */
export type RoomState = readonly [status: string, fill: Fill, text: string]

export function columnOf({ typeName, layers }: StepInRooms, states: readonly RoomState[]): GridColumn {
  const fills = new Map(states.map(([status, fill]) => [status, fill]))
  return {
    name: typeName,
    floors: asSent(listProcess(layers)).map(({ rooms }) =>
      asSent(listProcess(rooms)).map(({ status }) => ({ fill: fills.get(String(status)) ?? fills.get('') })),
    ),
  }
}
