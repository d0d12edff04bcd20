import { beforeEach, expect, test, vi } from 'vitest'
import type { Message } from '@/contract/messages'
import type { UserRecord } from '@/contract/records'
import type { AppWindow } from '@/core/window/AppWindow'
import { handOver, type HandedValues } from '@/platform/window/handOff'
import { emptyStore, getRecord, getText, setRecord, setText } from '@/platform/store'
import { openNotification, openOlderNotification } from './notificationRoutes'

interface Options {
  window?: string
  query?: string
  handOff: HandedValues
}

const asked = vi.fn()

/** Opens a notification and gives the address of the window that came up, and what was stored for it. */
async function open(
  servtype: number | string,
  servparm: number | string,
  { ok = true, nodeMain = null as object | null, opens = openNotification } = {},
) {
  const window = {
    isInFront: true,
    open: vi.fn((_page: string, { handOff }: Options) => handOver(handOff)),
    post_default: asked.mockResolvedValue({ ok, reply: { nodeMain } }),
  }
  const message = { messageid: 'M1', servid: 'S1', projectId: 'P2', messagestatus: 0, servtype, servparm }
  await opens(window as unknown as AppWindow, message as Message)
  const [page, options] = window.open.mock.lastCall ?? []
  return page && [options?.window ?? page, options?.query].filter(Boolean).join('?')
}

beforeEach(() => {
  emptyStore()
  asked.mockClear()
  setRecord('userInfo', { account: 'sgy', roleCode: 'SGY' } as UserRecord)
  setText('currentProId', 'P1')
})

test.each([
  [10, 1, 'claimForm_detail', { claimDemageId: 'S1' }],
  [8, '1', 'controlPointNotificationDetail', { controlPointNotificationDetailId: 'S1' }],
  [8, 2, 'responsibilityAuthorityNotice', { responsibilityAuthorityNoticeId: 'M1' }],
])('type %s, sub-type %s opens %s without a question', async (servtype, servparm, window, keys) => {
  expect(await open(servtype, servparm)).toBe(window)
  expect(localStorage).toMatchObject(keys)
  expect(asked).not.toHaveBeenCalled()
})

test.each([
  ['2', 6, 'changeOrderConf?type=1', { serialId: 'S1', messageid: 'M1', todoOrNoticeServparm: '6' }],
  [2, 8, 'instructionSheetDetail?type=1', { instructionCommandId: 'S1', messageid: 'M1' }],
  [2, 9, 'instructionOrderInfo', { alterationVisaDetailId: 'S1', alterationVisaButtonHidden: '1' }],
  [3, 11, 'armourWoodConfirmConf', { 'armourWoodConfirmConf.receiveId': 'S1' }],
  [3, 6, 'armourForWoodConf', { 'armourForWoodConf.orderId': 'S1' }],
  [14, 3, 'issueDetail', { allQuestionItem: '{"bugid":"S1","messageid":"M1"}' }],
  [
    13,
    7,
    'acceptanceDetail',
    { nodeParamsforDetails: '{"projectId":"P2","manyId":"S1","stastId":"","roleCode":"SGY","messageId":"M1"}' },
  ],
  [2, 7, undefined, { todoOrNoticeServtype: '2', todoOrNoticeServparm: '7' }],
  [3, 10, undefined, {}],
  [1, 4, undefined, {}],
  [10, 2, undefined, {}],
])('type %s, sub-type %s opens %s after a question', async (servtype, servparm, window, keys) => {
  expect(await open(servtype, servparm)).toBe(window)
  expect(localStorage).toMatchObject({ ...keys, orderStatus: '0', currentProId: 'P1' })
  expect(asked).toHaveBeenCalledOnce()
})

test.each([
  [2, 5, 'changeOrderConf', { serialId: 'S1' }],
  [2, 2, 'instructionOrderInfo', { sureId: 'S1', instructionCommandId: undefined }],
  [2, 8, 'instructionOrderConf', { sureId: 'S1' }],
  [1, 1, 'issueDetail', { allQuestionItem: '{"bugid":"S1"}' }],
  [3, 1, undefined, {}],
  [8, 2, undefined, {}],
])('in the older list type %s, sub-type %s opens %s', async (servtype, servparm, window, keys) => {
  expect(await open(servtype, servparm, { opens: openOlderNotification })).toBe(window)
  for (const [key, value] of Object.entries(keys)) expect(localStorage.getItem(key) ?? undefined).toBe(value)
  expect(asked).toHaveBeenCalledOnce()
})

test('without an answer nothing opens; the step that the answer names is kept', async () => {
  expect(await open(7, 1, { ok: false })).toBeUndefined()
  expect(await open(7, 1, { nodeMain: { nodetypedesc: '钢筋绑扎' } })).toBe('acceptanceDetail')
  expect(await open(7, 1)).toBe('acceptanceDetail')
  expect(getText('nodeTypeName')).toBe('钢筋绑扎')
})

test('where the phone knows the roles of the user, the project and the role there become current', async () => {
  const role = { roleCode: 'JSFZR', roleName: '技术负责人', officeCode: 'O', projectOfficeCode: 'PO' }
  setRecord('projectRoleList', [{ projectCode: 'P2', projectName: '临港物流园', ...role }])
  await open(7, 1)
  expect(getRecord('nodeParamsforDetails')?.roleCode).toBe('JSFZR')
  expect(getRecord('userInfo')).toMatchObject({ account: 'sgy', ...role })
  expect([getText('currentProId'), getText('currentProName')]).toEqual(['P2', '临港物流园'])
})
