// What a role may do is mostly decided by its group.

import type { UserRecord } from '@/contract/records'
import { getRecord, getText } from '@/platform/store'
import { isSame } from '../values/values'

/** Owner, contractor, supervision, material supplier. */
export type RoleGroup = 'JF' | 'SGF' | 'JL' | 'CLGYS'

const roles: Record<RoleGroup, string[]> = {
  JF: [
    // Managers, from the group's headquarters to the engineering departments of the line companies.
    ...['JT', 'ZJL', 'FZJL', 'QY', 'GCB', 'GCBJL', 'HKGCBJL'],
    // The owner's people in a project.
    ...['JFGCS', 'PQFZR', 'ZLFZR', 'HKJFGCS', 'JFCBGCS', 'JFCBBJL', 'JFSJS', 'XMBJL', 'HKXMBJL'],
  ],
  SGF: [
    ...['DXGCFZR', 'AQZG', 'AQJL', 'ZSG', 'JSFZR', 'SGY', 'HKSGY', 'MGFZR', 'LDZ', 'NGFZR', 'XCGZ', 'XCSCJL'],
    ...['XCXMJL', 'HKXCXMJL', 'ZJS', 'GJGFZR'],
  ],
  JL: ['JLY', 'ZJ', 'JJCBR', 'JLGCS', 'ZLY', 'GCZJ'],
  CLGYS: ['GYS'],
}

const groups = Object.keys(roles) as RoleGroup[]

/**
 * The group of a role, by default of the role in the current project. Read it when a window or a menu opens: the role
 * changes with the project. A code that isn't known falls back to the groups of the user record.
 */
export function getRoleGroupByroleCode(roleCode = getText('currentRoleCode')): RoleGroup | '' {
  const known = groups.find(group => roles[group].includes(roleCode))
  if (known) return known
  const named = (getRecord('userInfo')?.roleGroupList ?? []).map(([group]) => group as RoleGroup)
  return named.find(group => groups.includes(group)) ?? named[0] ?? ''
}

/** Whether the user belongs to the engineering department of a line company or above. */
export function checkRole(): boolean {
  return ['JT', 'ZJL', 'QY', 'FZJL', 'GCB'].includes(getRecord('userInfo')?.roleCode ?? '')
}

/** How a person's role stands beside their name; whoever approves registrations is told so. */
export function showRoleName({ roleName, zcsprFlag }: Pick<UserRecord, 'roleName' | 'zcsprFlag'>): string {
  return `(${isSame(zcsprFlag, 1) ? '注册审批人/' : ''}${roleName ?? ''})`
}
