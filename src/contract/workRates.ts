// The works of which the M&E and the landscape plan of a stage show how far they are.

import { landscapeNodes, machineryNodes } from './reports'

export const workRates = {
  eleDetail: { title: '机电', type: 1, nodes: machineryNodes },
  gardenDetail: { title: '园建', type: 2, nodes: landscapeNodes },
}

export type WorkPlan = keyof typeof workRates
