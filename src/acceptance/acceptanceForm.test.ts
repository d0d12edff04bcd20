import { beforeEach, expect, test } from 'vitest'
import { failedChecks } from '@/components/form/fields'
import type { AcceptanceForm, AcceptanceItem, ProcessReport } from '@/contract/acceptance'
import type { UserRecord } from '@/contract/records'
import { setRecord, setText } from '@/platform/store'
import { acceptanceRow, checksOf, freshForm, reopenedForm, totalOf } from './acceptanceForm'
import { measure } from './items'

const main: AcceptanceItem = { nodeItemId: 'I1', itemName: '资料齐全', isMainControl: 1, isControl: 1 }
const general: AcceptanceItem = { nodeItemId: 'I3', itemName: '垂直度', isMainControl: 0, low: '0', high: '10' }

function report(totalRate: string): ProcessReport {
  return {
    ...{ manyId: 'R1', stastId: 'T1', subjectId: 'F1', planId: 'P', nodeTypeId: 'N1', relPlanNodeId: 'S1-N1' },
    newPlanTaskMany: {
      ...{ state: '1', totalRate, rate: '0', planId: 'S1-P' },
      ...{ reception: '江照临', receptionAccount: 'jlgcs' },
    },
    ...{ projectItem: '云栖花园>一期', procedure: '主体结构>钢筋混凝土>钢筋绑扎', address: '云栖花园>一期>1#楼>9层' },
    ...{
      cruxProcess: '0',
      mustCheck: '0',
      fileUrls: [{ fileUrl: 'http://files/1.jpg', fileId: '1' }],
      cruxFileUrls: [],
    },
    // What the report says is nobody's judgment but the reporter's.
    mainControlItem: [
      { ...main, isQualified: '1' },
      { ...main, nodeItemId: 'I2', isQualified: '1' },
    ],
    commonItem: [{ ...general, isQualified: '1', rangeValue: '5' }],
  }
}

interface Case {
  last?: string
  /** Of the two main-control items. */
  judged?: [number | string, number | string]
  measured?: string
  fields?: Partial<AcceptanceForm>
}

function filledIn(role: string, { last = '0', judged = ['1', 1], measured = '', fields }: Case): AcceptanceForm {
  setRecord('userInfo', { account: 'me', roleCode: role } as UserRecord)
  setText('currentRoleCode', role)
  const form = freshForm(report(last), 'P1')
  return {
    ...form,
    mainControlItem: form.mainControlItem.map((item, index) => ({ ...item, isQualified: judged[index]! })),
    commonItem: form.commonItem.map(item => measure(item, measured.split(','))),
    ...fields,
  }
}

beforeEach(() => localStorage.clear())

test.each<[role: string, Case, totalRate: number | string, rate: number]>([
  // A supervisor who doesn't move the thumb accepts everything.
  ['JLGCS', {}, '100', 100],
  ['JLGCS', { last: '40' }, '100', 60],
  ['JLGCS', { last: '100' }, '100', 0],
  ['JLGCS', { last: '40', fields: { totalRate: 60 } }, '60', 20],
  ['JLGCS', { last: '40', fields: { totalRate: 60 }, judged: ['0', '1'] }, '40', 0],
  ['JLGCS', { measured: '11' }, '100', 100],
  ['JFGCS', { last: '50' }, 100, 0],
  ['JFGCS', { last: '100', measured: '5,11' }, 100, 0],
  ['JFGCS', { last: '100', judged: [1, '0'] }, 0, -100],
  ['SGY', { last: '50' }, '50', 0],
])('%s with %j sends the total %s', (role, entered, totalRate, rate) => {
  const form = filledIn(role, entered)
  expect(failedChecks(checksOf(form))).toEqual([])
  const { pamars, viewid_text } = acceptanceRow(form)
  expect(JSON.parse(pamars)).toMatchObject({ totalRate, rate })
  // The pending list shows it, and the form opens with it again.
  expect(JSON.parse(viewid_text)).toMatchObject({ totalRate, roleGroup: form.roleGroup })
})

test('a saved acceptance whose failed item is corrected has the progress again that was set before', () => {
  const open = (form: AcceptanceForm): AcceptanceForm => reopenedForm(JSON.parse(acceptanceRow(form).viewid_text))
  const judge = (form: AcceptanceForm, isQualified: string) => {
    return { ...form, mainControlItem: form.mainControlItem.map(item => ({ ...item, isQualified })) }
  }
  const saved = open(open(filledIn('JLGCS', { last: '40', fields: { totalRate: 60 }, judged: ['0', 1] })))
  expect([saved.totalRate, totalOf(saved)]).toEqual(['40', 40])
  const corrected = judge(saved, '1')
  expect(totalOf(corrected)).toBe(60)
  expect(JSON.parse(acceptanceRow(corrected).pamars)).toMatchObject({ totalRate: '60', rate: 20 })
  expect(totalOf(judge(open(corrected), '0'))).toBe(60)
})

const key = { cruxProcess: '1' }

test.each<[role: string, Case, fault: string | undefined]>([
  ['JLGCS', { fields: key }, '关键工序必须上传举牌照片'],
  ['JLGCS', { fields: key, judged: [-1, '0'] }, '关键工序必须上传举牌照片'],
  ['JLGCS', { fields: { ...key, totalRate: 99 } }, undefined],
  ['JLGCS', { fields: { ...key, cruxFileUrls: ['photo/1.jpg'] } }, undefined],
  ['JFGCS', { fields: key }, undefined],
  ['JLGCS', { judged: ['0', -1] }, '请选择主控项!'],
  ['JFGCS', { judged: [-1, 1] }, '请选择主控项!'],
  ['SGY', { judged: [-1, '0'] }, '请选择主控项!'],
  ['SGY', { judged: ['0', -1] }, '主控项必须全部合格才能提交!'],
  ['SGY', { measured: '11' }, '验收项必须全部合格才能提交!'],
  ['SGY', { fields: { manyId: '' } }, '验收提报Id为空，该工序任务不存在或已删除!'],
])('%s with %j is stopped by %s', (role, entered, fault) => {
  expect(failedChecks(checksOf(filledIn(role, entered)))[0]?.[2]).toBe(fault)
})

test('only a contractor names task and position in lists, and only a supervisor sends signs', () => {
  const signs = { cruxFileUrls: ['photo/2.jpg'], fileUrls: ['photo/1.jpg'] }
  const requests = ['JLGCS', 'JFGCS', 'SGY'].map(role => {
    const { id, pamars } = acceptanceRow(filledIn(role, { fields: signs, measured: '5' }))
    expect(id).toBe('R1')
    return JSON.parse(pamars)
  })
  expect(
    requests.map(({ stastIdList, subjectIdList, cruxFileUrls }) => [stastIdList, subjectIdList, cruxFileUrls]),
  ).toEqual([
    ['', '', ['photo/2.jpg']],
    ['', '', []],
    [['T1'], ['F1'], []],
  ])
  for (const request of requests)
    expect(request).toMatchObject({
      ...{
        manyId: 'R1',
        stastId: 'T1',
        subjectId: 'F1',
        planId: 'S1-P',
        reception: 'jlgcs',
        fileUrls: ['photo/1.jpg'],
      },
      nodeItemlist: [{ nodeItemId: 'I1' }, { nodeItemId: 'I2' }, { nodeItemId: 'I3', rangeValue: '5', isQualified: 1 }],
    })
})
