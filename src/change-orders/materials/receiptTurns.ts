// Contractor, supervisor and owner's engineer confirm a receipt one after another.

interface Turn {
  roles: string[]
  /** What everybody else reads. */
  waits: string
  /** May say how much has arrived. */
  counts: boolean
  /** May refuse the delivery. */
  voids: boolean
}

export const receiptTurns: Record<string, Turn> = {
  0: {
    roles: 'DXGCFZR AQZG AQJL ZSG SGY MGFZR LDZ NGFZR XCGZ XCSCJL XCXMJL GJGFZR'.split(' '),
    waits: '待施工方确认',
    counts: true,
    voids: false,
  },
  1: { roles: 'ZLY JJCBR JLGCS JLY ZJ'.split(' '), waits: '待监理方确认', counts: false, voids: false },
  2: {
    roles: 'JFGCS JFCBGCS JFCBBJL JFSJS XMBJL ZJS'.split(' '),
    waits: '待甲工程师方确认',
    counts: true,
    voids: true,
  },
}

/** What somebody may do with an open receipt. At a turn that isn't known everybody may confirm it as it stands. */
export function rightsOf(turn: number | string, roleCode = ''): Partial<Turn> & { confirms: boolean } {
  const known = receiptTurns[turn]
  if (!known) return { confirms: true }
  return known.roles.includes(roleCode) ? { ...known, confirms: true } : { waits: known.waits, confirms: false }
}
