import { beforeEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/contract/records'
import type { AppWindow } from '@/core/window/AppWindow'
import { handOver, type HandedValues } from '@/platform/window/handOff'
import { emptyStore, getText, setRecord } from '@/platform/store'
import { notificationToPage, olderPushRoutes, pushRoutes } from './pushRoutes'

const window = {
  isInFront: true,
  open: vi.fn((_page: string, { handOff }: { window?: string; handOff?: HandedValues } = {}) =>
    handOver(handOff ?? {}),
  ),
  post_default: vi.fn(async () => ({ ok: true, reply: { isFromB2B: '1' } })),
  publish: vi.fn(),
}

/** Gives the page that came up. */
async function push(extras: object | undefined, routes = pushRoutes): Promise<string | undefined> {
  await notificationToPage(window as unknown as AppWindow, extras ? JSON.stringify({ extras }) : 'damaged', routes)
  return window.open.mock.lastCall?.[0]
}

beforeEach(() => {
  emptyStore()
  vi.clearAllMocks()
  setRecord('userInfo', { account: 'sgy', roleCode: 'SGY' } as UserRecord)
})

const [todo, notification] = [0, 1]

test.each([
  [todo, 2, 4, 'instructionOrderConf', 'instructionOrderConf', { sureId: 'S1', messageid: 'M1', finishCommandId: '' }],
  [todo, '2', '9', 'statisticalTable', 'statisticalTable', { alterationVisaDetailId: 'S1', todoOrNoticeServparm: '9' }],
  [todo, 3, 8, 'armourWoodConfirmConfNew', 'armourWoodConfirmConfNew', { 'armourWoodConfirmConf.closeFlag': '1' }],
  [todo, 6, 1, 'userRegisterApprDetail', 'userRegisterApprDetail', { registerApproveId: 'S1' }],
  [todo, 11, 2, 'issueDetail', 'quesVerifyDetail', {}],
  [todo, 14, 2, 'issueDetail', undefined, {}],
  [todo, 13, 0, 'supervisorAcceptance', 'entering', {}],
  [todo, 2, 5, undefined, undefined, { todoOrNoticeServtype: '2' }],
  [notification, 2, 8, 'instructionOrderConf2', 'instructionOrderConf2', { sureId: 'S1', messageid: 'M1' }],
  [notification, 1, 3, 'issueDetail', 'quesCloseDetail', {}],
  [notification, 7, 3, 'acceptanceDetail', 'armourForWoodConf', {}],
  [
    notification,
    7,
    4,
    'acceptanceDetail',
    'getNodeDetailSubmit',
    { nodeParamsforDetails: '{"projectId":"","manyId":"S1","stastId":"","roleCode":"SGY","messageId":"M1"}' },
  ],
  [notification, 9, 1, 'messageDetail', 'messageDetail', { message_noticeMessageID: 'S1' }],
  [notification, 8, 2, 'responsibilityAuthorityNotice', undefined, {}],
])('a push of kind %i, type %s, sub-type %s opens %s, from the older start %s', async (...row) => {
  const [type, servtype, servparm, page, olderPage, keys] = row
  const extras = { type, servtype, servparm, servid: 'S1', messageid: 'M1', nodetypeid: 'N1' }
  for (const [routes, expected] of [[pushRoutes, page] as const, [olderPushRoutes, olderPage] as const]) {
    window.open.mockClear()
    expect(await push(extras, routes)).toBe(expected)
    for (const [key, value] of Object.entries(keys)) expect(localStorage.getItem(key)).toBe(value)
  }
})

test('the project of a push becomes current, but not from the older start', async () => {
  const role = { roleCode: 'JLY', roleName: '监理员', officeCode: '', projectOfficeCode: '' }
  setRecord('projectRoleList', [{ projectCode: 'P2', projectName: '临港物流园', ...role }])
  await push({ type: 0, servtype: 7, servparm: 1, servid: 'S1', projectId: 'P2' }, olderPushRoutes)
  expect(getText('currentProId')).toBe('')
  await push({ type: 0, servtype: 7, servparm: 1, servid: 'S1', projectId: 'P2' })
  expect([getText('currentProName'), getText('OperatorType')]).toEqual(['临港物流园', 'SGF'])
  expect(localStorage.getItem('nodeParamsforDetails')).toContain('"roleCode":"JLY"')
})

test('a push that can not be read opens nothing, and without a user every one opens the login', async () => {
  expect(await push(undefined)).toBeUndefined()
  emptyStore()
  expect(await push({ type: 0, servtype: 6, servparm: 1 })).toBeUndefined()
  expect(window.publish).toHaveBeenCalledExactlyOnceWith('openNewWinOnRootPage', 'login')
})
