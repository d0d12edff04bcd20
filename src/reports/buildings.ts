// How the progress reports of a project name its buildings, and draw their floors, rooms and steps.

import type { StackFloor } from '@/components/progress/FloorStacks.vue'
import type { GridColumn } from '@/components/progress/gridLayout'
import type { Fill, Rate } from '@/components/progress/rates'
import type { NodeTypeProgress, StepInRooms, StructureProgress } from '@/contract/reports'
import { isSame, listProcess } from '@/core/values/values'

/** "3#" is block 3. */
export function blockOf(name: string): string {
  return `${name.replace('#', '')}栋`
}

/** The roof never bears the line from which on flats may be sold. */
export function stackOf({ layers, lineFloor }: Pick<StructureProgress, 'layers' | 'lineFloor'>): StackFloor[] {
  return listProcess(layers).map(({ status }, index, { length }) => ({
    done: !isSame(status, 0),
    line: index < length - 1 && isSame(lineFloor, index + 1) ? index + 1 : undefined,
  }))
}

/** Every step that is shown, with what the server says of it; the others stand at 0. */
export function ratesOf(nodes: Record<string, string>, found: NodeTypeProgress[] | undefined) {
  const rates = new Map(listProcess(found).map(({ nodetype, count }) => [nodetype, count]))
  return Object.entries(nodes).map(([id, name]): { name: string; rate: Rate } => ({ name, rate: rates.get(id) ?? 0 }))
}

const roomFills: Record<string, Fill> = { 2: 'green', 3: 'blue' }

export function columnOf({ typeName, layers }: StepInRooms): GridColumn {
  return {
    name: typeName,
    floors: listProcess(layers).map(({ rooms }) =>
      listProcess(rooms).map(({ status }) => ({ fill: roomFills[String(status)] ?? 'grey' })),
    ),
  }
}
