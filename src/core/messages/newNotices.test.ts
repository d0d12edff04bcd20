import { expect, test } from 'vitest'
import type { UserRecord } from '@/contract/records'
import { publish } from '@/platform/window/channels'
import { later } from '@/platform/window/later'
import { setRecord } from '@/platform/store'
import { countNotices, hasNewNotices, hearOfNotices } from './newNotices'

setRecord('userInfo', { account: 'sgy' } as UserRecord)

test('a count that comes after the notices were read brings no dot back, the first one after a new login does', async () => {
  hearOfNotices('hideRedPoint')
  countNotices(3)
  expect(hasNewNotices()).toBe(false)

  publish('openNewWinOnRootPage', 'login')
  await new Promise<void>(resolve => later(resolve))
  countNotices(3)
  expect(hasNewNotices()).toBe(true)
})
