import { beforeEach, expect, test } from 'vitest'
import type { UserRecord } from '@/contract/records'
import { emptyStore, setRecord, setText } from '@/platform/store'
import { getRoleGroupByroleCode } from './roles'

beforeEach(emptyStore)

test.each([
  ['JJCBR', [], 'JL'],
  ['ZJS', [], 'SGF'],
  ['GYS', [], 'CLGYS'],
  ['jt', [['SGF']], 'SGF'],
  ['NEW', [['X'], ['JL']], 'JL'],
  ['NEW', [['X']], 'X'],
  ['NEW', [], ''],
])('the role %s with the groups %j belongs to %s', (role, roleGroupList, group) => {
  setText('currentRoleCode', role)
  setRecord('userInfo', { roleGroupList } as unknown as UserRecord)
  expect(getRoleGroupByroleCode()).toBe(group)
})
