import { beforeEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/contract/records'
import type { AppWindow } from '@/core/window/AppWindow'
import { emptyStore, getText, setRecord, setText } from '@/platform/store'
import { enterModule } from './enterModule'
import { getBaseModuleListData } from './modules'

const win = {
  open: vi.fn(),
  alert: vi.fn(async (_: { text: string }): Promise<number | undefined> => 0),
  openToastText: vi.fn(),
}

function enter(id: string) {
  const entry = getBaseModuleListData()
    .flatMap(({ moduleChildren }) => moduleChildren)
    .find(entry => entry.id === id)!
  enterModule(win as unknown as AppWindow, entry)
}

beforeEach(() => {
  emptyStore()
  vi.clearAllMocks()
  setText('currentProId', 'P1')
  setText('currentProName', '云栖花园')
})

test('without the data of the project a module offers the download in its place', async () => {
  win.alert.mockResolvedValueOnce(1)
  enter('A6')
  await expect.poll(() => win.open).toHaveBeenCalledExactlyOnceWith('myProjectList')
  expect(win.alert.mock.lastCall![0].text).toContain('当前是云栖花园项目')
  expect(getText('dataTag')).toBe('')
})

test('a user without a stage of the project is told, and nothing opens', () => {
  setRecord('projectInfo_P1', [])
  enter('E3')
  expect(win.openToastText).toHaveBeenCalledWith('ID_NO_PHASE_PERMISSIONS')
  expect(win.open).not.toHaveBeenCalled()
  enter('E5')
  expect(win.open).toHaveBeenCalledOnce()
})

test('another problem family forgets the category, the same one keeps it', () => {
  setRecord('projectInfo_P1', [{ itemId: '1', itemName: '一期', status: 1, floorData: [] }])
  enter('A6')
  setText('bugtypeid', 'T1')
  enter('A6')
  expect(getText('bugtypeid')).toBe('T1')
  setText('climateType', '20')
  enter('A7')
  expect([getText('dataTag'), getText('bugtypeid'), getText('climateType')]).toEqual(['2', '', ''])
  expect(getText('climateRooms')).toBe('[]')
})

test.each([
  ['JT', '1', 'reportAreaList'],
  ['JT', '0', 'reportFirmList'],
  ['QY', '0', 'reportCompanyList'],
  ['SGY', '0', 'reportFirmList'],
])('the reports of %s with isKeldo %s open as %s', (roleCode, isKeldo, window) => {
  setRecord('userInfo', { roleCode, isKeldo } as UserRecord)
  enter('E1')
  expect(win.open).toHaveBeenCalledExactlyOnceWith(window)
})
