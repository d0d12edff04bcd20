import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { PageName } from '@/contract/pages'
import type { UserRecord } from '@/contract/records'
import { AppWindow } from '@/core/window/AppWindow'
import { setRecord } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import { closeOnWayUp } from './wayUp'

test.each<[PageName, string, 'stays' | 'closes']>([
  ['reportCompanyList', 'QY', 'stays'],
  ['reportCompanyList', 'JT', 'closes'],
  ['reportFirmListMap', 'ZJL', 'stays'],
  ['reportFirmListMap', 'QY', 'closes'],
  ['reportFirmList', 'ZJL', 'closes'],
])('%s of %s %s when somebody goes back up', async (page, roleCode, outcome) => {
  setRecord('userInfo', { roleCode } as UserRecord)
  const win = new AppWindow({ name: page, page, query: '', root: false, slides: true })
  win.close = vi.fn()
  mount({ setup: () => (closeOnWayUp(), () => null) }, { global: { provide: { [windowKey as symbol]: win } } })
  const heard = new Promise<string>(resolve => win.subscribe('close', resolve))
  win.publish('close', '')
  await heard
  expect(win.close).toHaveBeenCalledTimes(outcome === 'closes' ? 1 : 0)
  win.end()
})
