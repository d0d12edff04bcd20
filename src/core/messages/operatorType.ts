import type { OperatorType } from '@/contract/changeOrders'

const sides: Record<OperatorType, string[]> = {
  SGF: [
    ...['JJCBR', 'XCXMJL', 'XCSCJL', 'AQJL', 'JSFZR', 'LDZ', 'MGFZR', 'NGFZR', 'AQZG', 'SGY', 'XCGZ'],
    // The lead of the steel fixers has two spellings.
    ...['GJFZR', 'GJGFZR'],
  ],
  JLY: ['ZJ', 'JLY', 'JLGCS'],
  GCS: ['JFSJS', 'JFGCS'],
  CBGCS: ['JFCBGCS'],
  CBBJL: ['JFCBBJL'],
}

/**
 * The side on which a role stands in change orders and instructions: it decides whose buttons their pages show. Not the
 * same as the role groups. Other roles have no side.
 */
export function operatorTypeOf(roleCode: string): OperatorType | '' {
  const types = Object.keys(sides) as OperatorType[]
  return types.find(type => sides[type].includes(roleCode)) ?? ''
}
