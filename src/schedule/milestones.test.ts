import { expect, test } from 'vitest'
import type { Milestone } from '@/contract/schedule'
import type { RoleGroup } from '@/core/user/roles'
import { actionOf, daysText } from './milestones'

test.each<[state: string, daysBetween: Milestone['daysBetween'], text: string]>([
  ['5', '3', '提前3天'],
  ['5', '0', '如期完成'],
  ['5', '-3', '逾期中3天'],
  ['4', '12', '剩余12天'],
  ['4', '0', ''],
  ['4', '-12', '逾期中12天'],
  ['5', '', ''],
  ['4', null, ''],
])('state %s with %s days says "%s"', (state, daysBetween, text) => {
  expect(daysText({ state, daysBetween })).toBe(text)
})

test.each<[checkType: string, state: number | string, group: RoleGroup, action: string | undefined]>([
  ['0', '4', 'JF', 'accept'],
  ['0', '4', 'JL', undefined],
  ['0', '4', 'SGF', undefined],
  ['0', 5, 'JL', 'read'],
  ['1', '4', 'JF', undefined],
  ['1', '5', 'JF', undefined],
])('of check type %s in state %s, %s can %s', (checkType, state, group, action) => {
  expect(actionOf({ checkType, state } as Milestone, group)).toBe(action)
})
