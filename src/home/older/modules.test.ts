import { beforeEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/contract/records'
import type { AppWindow } from '@/core/window/AppWindow'
import { emptyStore, getText, setRecord, setText } from '@/platform/store'
import { enterModule } from './enterModule'
import { modulesOf, showModuleByRoleCode, toolsOf } from './modules'

test.each([
  ['JT', 'E1 B4 B5 A3 A1 C1 C2'],
  ['GCBJL', 'E1 B4 B5 A3 A1'],
  ['JFGCS', 'A1 A3 B4 B5 C1 C2 E1'],
  ['JFSJS', 'A1 A3 B4 B5 C1 C2 E1'],
  ['GYS', 'D1 D2'],
  ['DXGCFZR', 'A4 A6 A2 B1 B4 C1'],
  ['SGY', 'A4 A6 A2 B1 B4 C1'],
  ['XCXMJL', 'A4 A6 A2 B1 B4 C1 D1'],
  ['JLY', 'A1 A3 A6 B2 B4 C1 D1'],
  ['JJCBR', 'A1 A3 A6 B4 C1 D1'],
  ['ZLY', 'A1 A3 A6 B2 B4 C1 D1'],
  ['ZJS', 'A1 A3 B4 B5 C1 C2'],
  ['GCZJ', ''],
])('the tools of %s begin as %s', (roleCode, expected) => {
  const { showArr, commonArr } = showModuleByRoleCode(roleCode)
  const tools = toolsOf(showArr, commonArr).map(({ id }) => id)
  expect(tools.join(' ')).toBe(expected)
})

test('an entry whose module a role does not have stays hidden', () => {
  const ids = modulesOf(showModuleByRoleCode('GYS').showArr).map(({ moduleId }) => moduleId)
  expect(ids).toEqual(['s1', 's2', 's4'])
})

const win = { open: vi.fn(), openToastText: vi.fn() }

function enter(id: string, roleCode = 'JFGCS') {
  vi.clearAllMocks()
  setRecord('userInfo', { roleCode, isKeldo: '1' } as UserRecord)
  const entry = modulesOf([`s${'ABCDE'.indexOf(id[0]!) + 1}`, id])[0]!.moduleChildren[0]!
  enterModule(win as unknown as AppWindow, entry)
  return win.open.mock.lastCall?.[0]
}

beforeEach(() => {
  emptyStore()
  setText('currentProId', 'P1')
})

test('without the data of the project most modules lead to the download', () => {
  expect(['A1', 'E4', 'B2'].map(id => enter(id))).toEqual(['dataDownload', 'dataDownload', 'dataDownload'])
  expect(win.openToastText).toHaveBeenCalledWith('ID_NO_DATA_IS_FOUND')
  expect([getText('dataTag'), getText('userType')]).toEqual(['', '2'])
  expect([enter('E5'), enter('E1'), enter('B2', 'JLY')]).toEqual(['claimForm_list', 'reportFirmList', 'getNodeList'])
  expect(getText('userType')).toBe('1')

  setRecord('projectInfo_P1', [])
  expect(enter('A6')).toBeUndefined()
  expect(win.openToastText).toHaveBeenCalledWith('ID_NO_PHASE_PERMISSIONS')
})

test('only simulated acceptance shows all places again', () => {
  setRecord('projectInfo_P1', [{ itemId: '1', itemName: '一期', status: 1, floorData: [] }])
  setText('climateType', '20')
  expect(enter('A1')).toBe('searchRoom')
  expect([getText('dataTag'), getText('userType'), getText('climateType')]).toEqual(['1', '0', '20'])
  expect(enter('A7')).toBe('simuAcceptance')
  expect([getText('dataTag'), getText('climateType')]).toEqual(['2', ''])
  expect(getText('climateRooms')).toBe('[]')
})
