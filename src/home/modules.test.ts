import { expect, test } from 'vitest'
import { filterModuleList, getBaseModuleListData, showModuleByRoleCode } from './modules'

function shown(roleCode: string, projectType: string): string {
  return filterModuleList(getBaseModuleListData(projectType), showModuleByRoleCode(roleCode))
    .map(({ moduleId, moduleChildren }) => [moduleId, ...moduleChildren.map(({ id }) => id)].join(' '))
    .join(', ')
}

test.each([
  ['SGY', 'LX002', 's1 A1 A6 A7 A4, s2 B4 B7 B8 B6 B9, s3 C1 C2, s5 E2 E3 E4 E5 E7 E8 E9'],
  ['SGY', 'LX007', 's1 A1 A6 A7 A4, s2 B4 B7 B6, s5 E2 E4 E7 E8 E9'],
  ['GYS', 'LX002', 's1 A1 A6 A7 A4, s2 B4 B7 B6 B9, s4 D1 D2'],
  ['HKJFGCS', 'LX002', 's1 A1 A6 A7 A4, s5 E1 E5 E6 E7 E8 E9'],
  ['QY', 'LX007', 's1 A1 A6 A7 A4, s2 B4 B7 B6, s5 E1 E2 E4 E7 E8 E9'],
  ['GCZJ', 'LX002', ''],
])('%s sees in a project of type %s: %s', (roleCode, projectType, expected) => {
  expect(shown(roleCode, projectType)).toBe(expected)
})
