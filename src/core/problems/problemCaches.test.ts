import { expect, test } from 'vitest'
import type { BugListRow } from '@/contract/problems'
import { setRecord, setText } from '@/platform/store'
import { cachedRows, cacheRows } from './problemCaches'

test('what a list has shown in one project doesn’t stand in another', () => {
  const rows = [{ bugid: 'b1' }] as BugListRow[]
  setText('currentProId', 'P1')
  // As it was kept before projects were noted.
  setRecord('quesVerifyList_locBugsList', rows)
  cacheRows('quesCorrectList', rows)
  expect([cachedRows('quesCorrectList'), cachedRows('quesVerifyList')]).toEqual([rows, rows])
  setText('currentProId', 'P2')
  expect([cachedRows('quesCorrectList'), cachedRows('quesVerifyList')]).toEqual([[], rows])
})
