import { flushPromises, shallowMount, type VueWrapper } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { windowKey } from '@/platform/window/windowKey'
import { getText, setRecord, setText } from '@/platform/store'
import changeOrderList from './changeOrderList.vue'
import finishOrderList from './finishOrderList.vue'
import instructionManagement from './instructionManagement.vue'
import instructionOrderList from './instructionOrderList.vue'
import armourForWoodList from './materials/armourForWoodList.vue'
import armourWoodConfirmList from './materials/armourWoodConfirmList.vue'
import type { Orders } from './useOrders'

// What it draws comes with style sheets.
vi.mock('./OrderList.vue', () => ({ default: { props: ['orders'], render: () => null } }))

async function open(page: object, roleCode: string, reply = {}) {
  setRecord('userInfo', { account: 'sgy', roleCode, companyId: 'SG01', isKeldo: '0' } as never)
  setText('currentProId', 'P001')
  const post_default = vi.fn(async (_url: string, _fields: object) => ({ ok: true, reply }))
  const win = { post_default, offer: vi.fn(), onShownAgain: vi.fn() }
  const shown = shallowMount(page, { global: { provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  const { list, filter, tabs } = (
    (shown.getComponent('order-list-stub') as VueWrapper).props() as { orders: Orders<object> }
  ).orders
  const asked = async () => {
    await flushPromises()
    return post_default.mock.lastCall?.[1]
  }
  return { list, filter, tabs, asked }
}

const firstPage = { order: 'desc', pagesize: '20', pagenum: 1 }
const changes = { ...firstPage, type: '', projectId: 'P001' }
const instructions = { ...firstPage, recommandStatus: '', changeReason: '', companyid: 'SG01', isAbout: 0 }
const materials = { userId: 'sgy', submitDate: 'desc', status: '', pagesize: '20', pagenum: 1 }

test.each([
  [changeOrderList, 'ZJS', { ...changes, usertype: 1 }],
  [changeOrderList, 'JLGCS', { ...changes, usertype: 0 }],
  [changeOrderList, 'JFCBGCS', { ...changes, usertype: 3 }],
  [changeOrderList, 'JFCBBJL', { ...changes, usertype: 4 }],
  [changeOrderList, 'JFSJS', { ...changes, usertype: 5 }],
  [changeOrderList, 'JFGCS', { ...changes, usertype: 2 }],
  [changeOrderList, 'SGY', { ...changes, usertype: 2 }],
  [instructionManagement, 'SGY', instructions],
  [armourForWoodList, 'SGY', materials],
  [armourWoodConfirmList, 'SGY', materials],
])('each list asks for what the role may see: %#', async (list, roleCode, fields) => {
  const { asked } = await open(list, roleCode)
  expect(await asked()).toEqual(fields)
})

const ofKind = { ...firstPage, type: '' }

test.each([
  [instructionOrderList, 'SGY', { ...ofKind, companyid: 'SG01' }, 'SGF'],
  [instructionOrderList, 'JFGCS', { ...ofKind, companyid: 'SG01' }, 'SGF'],
  [instructionOrderList, 'JFCBGCS', undefined, ''],
  [finishOrderList, 'GJGFZR', { ...ofKind, companyid: 'SG01' }, 'SGF'],
  [finishOrderList, 'ZJ', { ...ofKind, roleFlag: 0 }, 'JLY'],
  [finishOrderList, 'JFSJS', { ...ofKind, roleFlag: 1 }, 'GCS'],
  [finishOrderList, 'JFCBGCS', { ...ofKind, roleFlag: 2 }, 'CBGCS'],
  [finishOrderList, 'JFCBBJL', { ...ofKind, roleFlag: 3 }, 'CBBJL'],
  [finishOrderList, 'ZJS', undefined, ''],
])('an older list asks for what is the side’s, and tells its pages which that is: %#', async (...row) => {
  const [list, roleCode, fields, side] = row
  setText('OperatorType', '')
  const { asked } = await open(list, roleCode)
  expect(await asked()).toEqual(fields)
  expect(getText('OperatorType')).toBe(side)
})

test('a filter that was taken back goes out as null, and keeps the order that was turned', async () => {
  const { filter, tabs, asked } = await open(instructionManagement, 'SGY')
  tabs.value[0]!.sort!.turn()
  filter.value = { ...filter.value, recommandStatus: 80, changeReason: '003' }
  expect(await asked()).toMatchObject({ order: 'asc', recommandStatus: 80, changeReason: '003' })
  filter.value = { ...filter.value, recommandStatus: null }
  expect(await asked()).toMatchObject({ order: 'asc', recommandStatus: null, changeReason: '003' })
  expect(tabs.value.map(({ label }) => label)).toEqual(['更新时间', '全部状态', '设计错误'])
})

test('two completions of one instruction are listed each', async () => {
  const commandlist = ['W1', 'W2'].map(sureId => ({ commandId: 'ZL-1', sureId }))
  const { list } = await open(finishOrderList, 'GJGFZR', { commandlist })
  expect(list.rows).toEqual(commandlist)
})
