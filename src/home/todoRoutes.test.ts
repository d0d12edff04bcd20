import { beforeEach, expect, test, vi } from 'vitest'
import type { Message } from '@/contract/messages'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import type { AppWindow } from '@/core/window/AppWindow'
import { startApplication } from '@/core/window/application'
import { handOver, type HandedValues } from '@/platform/window/handOff'
import { emptyStore, getRecord, getText, removeKeys, setRecord, setText } from '@/platform/store'
import { openOlderTodo, openTodo } from './todoRoutes'

const project = { projectId: 'P1', projectName: '云栖花园', roleCode: 'SGY', roleName: '施工员' } as ProjectRecord
const user = { account: 'sgy', isKeldo: '0', roleCode: 'JSFZR', token: 'old' } as UserRecord

interface Options {
  window?: string
  handOff: HandedValues
}

/** A to-do list whose requests are answered like this. */
function todoList(post_default: () => Promise<unknown>) {
  const toasts = { toast: vi.fn(), toastText: vi.fn(), closeToast: vi.fn() }
  const open = vi.fn((_page: string, { handOff }: Options) => handOver(handOff))
  return { isInFront: true, open, post_default, ...toasts }
}

/** Opens a to-do and gives the window that came up, as "window: page". */
async function open(todo: Partial<Message>, reply: object = {}, opens = openTodo): Promise<string | undefined> {
  const window = todoList(async () => ({ ok: true, reply }))
  const message = { messageid: 'M1', servid: 'S1', projectId: 'P1', messagestatus: 0, ...todo } as Message
  await opens(window as unknown as AppWindow, message)
  const [page, options] = window.open.mock.lastCall ?? []
  return page && `${options?.window ?? page}: ${page}`
}

beforeEach(() => {
  emptyStore()
  setRecord('userInfo', user)
  setRecord('projectList', [project])
})

test.each([
  [1, '2', 'issueDetail: issueDetail', { allQuestionItem: '{"bugid":"S1"}' }],
  ['2', 9, 'instructionOrderInfo: statisticalTable', { alterationVisaDetailId: 'S1', todoOrNoticeServparm: '9' }],
  [2, 6, 'changeOrderConf: changeOrderConf', { serialId: 'S1', messageid: 'M1' }],
  [
    13,
    5,
    'supervisorAcceptance: supervisorAcceptance',
    {
      nodeParamsforDetails: '{"projectId":"P1","manyId":"S1","stastId":"","roleCode":"SGY"}',
    },
  ],
  [2, 5, undefined, { todoOrNoticeServtype: '2', serialId: null }],
  [1, 3, undefined, { allQuestionItem: null, currentProId: 'P1' }],
])('a to-do of type %s, sub-type %s opens %s', async (servtype, servparm, window, keys) => {
  expect(await open({ servtype, servparm })).toBe(window)
  for (const [key, value] of Object.entries(keys)) expect(localStorage.getItem(key)).toBe(value)
})

test('a receipt of the ordering channel has a page of its own', async () => {
  expect(await open({ servtype: 3, servparm: 9 }, { isFromB2B: '1' })).toMatch('armourWoodConfirmConfNew')
  const others = [{}, { isFromB2B: '0' }, { isFromB2B: 1 }]
  for (const reply of others) {
    expect(await open({ servtype: 3, servparm: 9 }, reply)).toBe('armourWoodConfirmConf: armourWoodConfirmConf')
  }
})

test('of two receipts that were tapped, only the last one opens', async () => {
  const answers: (() => void)[] = []
  const window = todoList(() => new Promise(resolve => answers.push(() => resolve({ ok: true, reply: {} }))))
  const taps = ['S1', 'S2'].map(servid =>
    openTodo(window as unknown as AppWindow, { servtype: 3, servparm: 9, servid } as Message),
  )
  answers.forEach(answer => answer())
  await Promise.all(taps)
  expect(window.open).toHaveBeenCalledOnce()
  expect(getText('armourWoodConfirmConf.receiveId')).toBe('S2')
})

test('the project of the to-do and the role there become current, without bringing an old token back', async () => {
  setRecord('userInfo', { ...user, token: 'renewed' })
  await open({ servtype: 1, servparm: 1 })
  expect(getRecord('userInfo')).toMatchObject({ roleCode: 'SGY', token: 'renewed' })
  expect([getText('currentProName'), getText('currentRoleCode'), getText('OperatorType')]).toEqual([
    '云栖花园',
    'SGY',
    'SGF',
  ])
})

test('a to-do that is tapped before the projects are there opens in its own, when they have come', async () => {
  startApplication(() => {})
  removeKeys('projectList')
  const list = [{ ...project, projectId: 'P0', roleCode: 'JLY' }, project]
  const answers = [{ result: '500' }, { result: '200', list }]
  vi.stubGlobal('fetch', async () => Response.json(answers.shift() ?? { result: '200' }))
  expect(await open({ servtype: 7 })).toBeUndefined()
  expect(await open({ servtype: 7 })).toMatch('supervisorAcceptance')
  expect([getText('currentProId'), getRecord('nodeParamsforDetails')?.roleCode]).toEqual(['P1', 'SGY'])
})

test('a to-do of a project that the user was given lately opens in it', async () => {
  startApplication(() => {})
  setRecord('projectList', [{ ...project, projectId: 'P0' }])
  setText('currentProId', 'P0')
  vi.stubGlobal('fetch', async () => Response.json({ result: '200', list: [project] }))
  expect(await open({ servtype: 7 })).toMatch('supervisorAcceptance')
  expect([getText('currentProId'), getText('currentProName'), getText('currentRoleCode')]).toEqual([
    ...['P1', '云栖花园', 'SGY'],
  ])
})

test('in a project that the user has no longer, nothing of another project shows', async () => {
  setText('currentProId', 'P1')
  setText('currentProName', '云栖花园')
  setText('roomId', 'R1')
  setText('OperatorType', 'GCS')
  setRecord('userInfo', { ...user, roleCode: 'ZJS' })
  await open({ servtype: 7, projectId: 'P9' })
  expect(getRecord('nodeParamsforDetails')?.roleCode).toBe('ZJS')
  expect([getText('currentProId'), getText('currentProName'), getText('OperatorType')]).toEqual(['P9', '', ''])
  expect(getText('roomId')).toBe('')
})

test('the older list leads to the older windows, in the role that its own list of projects names', async () => {
  setRecord('userInfo', { ...user, isKeldo: '1' })
  const role = { roleCode: 'JLY', roleName: '监理员', officeCode: 'O2', projectOfficeCode: '' }
  setRecord('projectRoleList', [{ projectCode: 'P1', projectName: '云栖花园', ...role }])
  const report = { servtype: 7, servparm: 0, nodetypeid: 'N1' }
  expect(await open(report, {}, openOlderTodo)).toMatch('backLogListToEntering')
  expect(localStorage).toMatchObject({ nodelistid: 'S1', nodeTypeId: 'N1', messageid: 'M1', OperatorType: 'JLY' })
  expect(getRecord('userInfo')).toMatchObject(role)

  setText('finishCommandId', 'of another order')
  expect(await open({ servtype: 2, servparm: 3 }, {}, openOlderTodo)).toMatch('instructionOrderConf')
  expect([getText('sureId'), getText('finishCommandId')]).toEqual(['S1', ''])
})
