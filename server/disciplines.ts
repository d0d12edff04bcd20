// The disciplines of the progress reports, counted from the steps that were accepted.

import { rateOf } from './operations/imageProgress'
import { stepsFor, type Step } from './processNodes'
import type { World } from './world'

/** With what the names of their steps begin. */
const disciplines = {
  基础: ['土建>桩基工程', '土建>地下'],
  主体: ['土建>钢筋混凝土', '土建>砌体', '土建>屋面', '土建>人防'],
  装修: ['装修>单元', '装修>室内'],
  外立面: ['装修>外立面'],
  园建: ['园建'],
  机电: ['机电'],
}

export type Discipline = keyof typeof disciplines

/** Of a project or a stage, in whole percent; without a discipline that of all steps. */
export function progressOf(world: World, placeId: string, discipline?: Discipline): number {
  return rateOf(world, stepsIn(placeId, discipline))
}

export function stepsIn(placeId: string, discipline?: Discipline): Step[] {
  const wanted = discipline ? disciplines[discipline] : ['']
  return stepsFor(placeId).filter(({ procedure }) => wanted.some(start => procedure.startsWith(start)))
}
