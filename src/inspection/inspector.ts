// In which of its three parts somebody meets the inspection. It goes by the role of the user record, and by lists of its own.

import { getRecord } from '@/platform/store'

export type Inspector = 'contractor' | 'supervisor' | 'owner'

const roles: Partial<Record<Inspector, string[]>> = {
  contractor: [
    ...['GJGFZR', 'XCXMJL', 'XCSCJL', 'XCGZ', 'NGFZR', 'LDZ', 'MGFZR', 'SGY', 'JSFZR', 'ZSG', 'AQJL', 'AQZG'],
    'DXGCFZR',
  ],
  supervisor: ['ZJ', 'JLY', 'JLGCS', 'JJCBR', 'ZLY'],
}

export function inspector(roleCode = getRecord('userInfo')?.roleCode ?? ''): Inspector {
  if (roles.contractor?.includes(roleCode)) return 'contractor'
  return roles.supervisor?.includes(roleCode) ? 'supervisor' : 'owner'
}

/** Owner engineers whose checks continue the server's record of the place. */
export function continuesRecord(roleCode = getRecord('userInfo')?.roleCode ?? ''): boolean {
  return ['JFGCS', 'JFCBGCS', 'JFCBBJL', 'JFSJS', 'XMBJL', 'ZJS'].includes(roleCode)
}
