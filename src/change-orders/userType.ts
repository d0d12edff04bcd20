const types: Record<number, string[]> = {
  0: ['ZJ', 'JLY', 'JLGCS'],
  1: ['ZJS'],
  3: ['JFCBGCS'],
  4: ['JFCBBJL'],
  5: ['JFSJS'],
}

/** As whom a role asks for change orders: everybody else, contractors and the owner's engineers among them, as 2. */
export function userTypeOf(roleCode = ''): number {
  return Number(Object.keys(types).find(type => types[Number(type)]!.includes(roleCode)) ?? 2)
}
