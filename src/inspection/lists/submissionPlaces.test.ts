import { expect, test } from 'vitest'
import type { NodeDetailRow } from '@/contract/inspection'
import type { UserRecord } from '@/contract/records'
import { setRecord } from '@/platform/store'
import { submissionPlaces } from './submissionPlaces'

type Known = [status: number | string, mainpass: number | string, lstatus?: number]

/** State, button, and what a tap opens. */
function shown(page: string, roleCode: string, [status, mainpass, lstatus = 0]: Known) {
  setRecord('userInfo', { roleCode } as UserRecord)
  const place = { status, mainpass, lstatus, fpresent: '' } as NodeDetailRow
  const { state = '', button = '' } = submissionPlaces[page]!.shows(place)
  return [state, button, submissionPlaces[page]!.opens(place)]
}

test.each<[string, Known, string, string, string]>([
  ['JLY', [0, -1], '未验收', '录入', 'nodeInspectionCheck'],
  ['JLY', ['', ''], '未验收', '录入', 'nodeInspectionCheck'],
  ['JLY', [1, 1], '已验收', '合格', 'record'],
  ['JLY', [1, '0'], '已验收', '不合格', 'record'],
  ['JLY', [2, 1], '已验收', '已复验', 'record'],
  ['SGY', [0, -1], '未自检', '录入', 'nodeInspectionCheck'],
  ['SGY', [1, 1], '已自检', '合格', 'record'],
  ['SGY', [2, 1], '', '已复验', 'record'],
])('%s, who accepts, finds a place with %j %s: %s opens %s', (role, known, ...expected) => {
  expect(shown('getNodeDetail', role, known)).toEqual(expected)
})

test.each<[Known, string, string, string]>([
  [[0, -1], '未验收', '未验收', 'record'],
  [[1, 1], '已验收', '抽检', 'nodeInspectionCheck'],
  [[1, 0], '已验收', '不合格', 'record'],
  [[2, 1], '已验收', '合格', 'record'],
  [[2, 0], '已验收', '不合格', 'record'],
])('an owner finds a place with %j %s: %s opens %s', (known, ...expected) => {
  expect(shown('getNodeDetailSubmitJia', 'JFGCS', known)).toEqual(expected)
})

test.each<[string, Known, string, string]>([
  ['SGY', [1, -1, 1], '待验收', ''],
  ['SGY', [1, 0, 1], '已自检', '修改'],
  ['SGY', [0, 0, 1], '未自检', '录入'],
  ['SGY', [0, 0, 2], '未自检', '录入'],
  ['JLY', [1, 0, 3], '待验收', ''],
  ['SGY', [1, 1, 3], '合格', ''],
  ['SGY', [5, 0, 1], '', ''],
])('%s, who has reported, finds a place with %j %s, to be checked with "%s"', (role, known, ...expected) => {
  expect(shown('getNodeDetailSubmit', role, known).slice(0, 2)).toEqual(expected)
})
