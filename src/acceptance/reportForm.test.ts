import { beforeEach, expect, test } from 'vitest'
import { failedChecks } from '@/components/form/fields'
import type { PositionEntry, ReportForm } from '@/contract/acceptance'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import { setRecord, setText } from '@/platform/store'
import { freshItem } from './items'
import type { Entry } from './nodes'
import { checksOf, lastChoices, newReport, rememberChoices, reopened, reportRows } from './reportForm'

function logIn(account: string, roleCode: string, projectType = 'LX002') {
  setRecord('userInfo', { account, roleCode } as UserRecord)
  setText('currentRoleCode', roleCode)
  setText('currentProId', 'P1')
  setRecord('projectList', [{ projectId: 'P1', projectType } as ProjectRecord])
}

const everything = { hiddenWorks: false, machinery: false }
const opened = (entry: Entry) => ({ ...newReport(), ...lastChoices(entry) })
const item = (isQualified: number) => ({
  ...freshItem({ nodeItemId: 'I1', itemName: '', isMainControl: 1 }),
  isQualified,
})

function storey(subjectId: string, name: string, building: string): PositionEntry {
  const subjectTabList = [{ id: building, subjectName: building }]
  return { subjectId, taskId: `T-${subjectId}`, name, state: 0, rate: 0, subjectType: 'DX05', subjectTabList }
}

function report(fields: Partial<ReportForm> = {}): ReportForm {
  return {
    ...newReport(),
    projectItemId: 'S1',
    projectItemName: '一期',
    nodeTypeId: 'N1',
    relPlanNodeId: 'S1-N1',
    planId: 'S1-P',
    procedureDes: '主体结构>钢筋混凝土>钢筋绑扎',
    acceptanceObject: 'DX05',
    isHiddenAcceptance: 1,
    reception: 'jlgcs',
    subjectIdList: [storey('F1-L9', '9层', '1#楼'), storey('F2-L1', '1层', '2#楼')],
    fileUrls: ['photo/1.jpg'],
    Model_newRelPlanNodeItemList: { relPlanNodeId: 'S1-N1', nodeItemListMain: [item(1)], nodeItemListCommon: [] },
    ...fields,
  }
}

const request = (row: { pamars: string }) => JSON.parse(row.pamars)

beforeEach(() => {
  localStorage.clear()
  logIn('sgy', 'SGY')
})

test('each position is a report of its own, with its task and the way to it', () => {
  const rows = reportRows(report())
  expect(rows.map(({ id, position, type, nodeType }) => [id, position, type, nodeType])).toEqual([
    ['S1_N1_F1-L9', '一期1#楼9层', 'LX002-01', '主体结构'],
    ['S1_N1_F2-L1', '一期2#楼1层', 'LX002-01', '主体结构'],
  ])
  expect(rows.map(row => JSON.parse(row.viewid_text).address)).toEqual(['一期>1#楼>9层', '一期>2#楼>1层'])
  expect(request(rows[1]!)).toMatchObject({
    ...{ stastId: '', stastIdList: ['T-F2-L1'], subjectId: '', subjectIdList: ['F2-L1'], reception: 'jlgcs' },
    ...{ rate: '0', totalRate: '0', manyId: '', isTemplate: 'LX002', taskName: '', fileUrls: ['photo/1.jpg'] },
  })

  const again = reopened(JSON.parse(rows[1]!.viewid_text))
  expect(reportRows(again)).toMatchObject([{ id: 'S1_N1_F2-L1', pamars: rows[1]!.pamars }])
})

test('a row of an earlier version opens with its judgments, its measured values and its way', () => {
  const measured = {
    ...freshItem({ nodeItemId: 'I2', itemName: '', isMainControl: 0, low: 0, high: 8 }),
    isQualified: 1,
  }
  const items = { nodeItemListMain: [item(1)], nodeItemListCommon: [{ ...measured, rangeValue: '3,5' }, measured] }
  const [row] = reportRows(report({ Model_newRelPlanNodeItemList: { relPlanNodeId: 'S1-N1', ...items } }))
  const { subjectTabList: _, ...position } = storey('F1-L9', '9层', '1#楼')
  const told = {
    ...JSON.parse(row!.viewid_text),
    stastIdListObj: position,
    // Nothing was measured there: no text yet, but a list.
    Model_newRelPlanNodeItemList: {
      ...items,
      nodeItemListCommon: [items.nodeItemListCommon[0], { ...measured, rangeValue: [] }],
    },
    Model_subjectHeaderTabData: { subjectTabList: [{ id: 'B1', subjectName: '1#楼' }] },
    imgPathFromAlbum: undefined,
  }
  const form = reopened(JSON.parse(JSON.stringify(told)))
  expect(reportRows(form)[0]!.pamars).toBe(row!.pamars)
  expect(form).toMatchObject({
    Model_newRelPlanNodeItemList: { relPlanNodeId: 'S1-N1' },
    subjectIdList: [{ subjectTabList: [{ id: 'B1', subjectName: '1#楼' }] }],
    imgPathFromAlbum: [],
  })
})

test('the owner checks by the main-control items alone', () => {
  logIn('gcs', 'JFGCS')
  for (const [judgment, total] of [
    [1, 100],
    [0, 0],
    [-1, 0],
  ] as const) {
    const items = { relPlanNodeId: 'S1-N1', nodeItemListMain: [item(1), item(judgment)], nodeItemListCommon: [] }
    const [row] = reportRows(report({ reception: '', Model_newRelPlanNodeItemList: items }))
    expect(request(row!)).toMatchObject({ stastId: 'T-F1-L9', subjectId: 'F1-L9', totalRate: total, rate: total - 100 })
  }
})

test('samples of a logistics project differ by their names', () => {
  logIn('sgy', 'SGY', 'LX007')
  const rows = ['样板一', "样板'二"].flatMap(taskName => reportRows(report({ taskName, subjectIdList: [] })))
  expect(rows.map(({ id }) => id)).toEqual([
    'S1_N1_样板一_LX007DontNeedSubjectId',
    "S1_N1_样板'二_LX007DontNeedSubjectId",
  ])
  expect(request(rows[1]!)).toMatchObject({ stastIdList: [''], taskName: "样板'二", isTemplate: 'LX007' })
})

test('the next report starts with the last choices, as far as they fit', () => {
  rememberChoices(report({ acceptanceObject: 'DX02', isHiddenAcceptance: 0 }))
  expect(opened(everything)).toMatchObject({
    ...{ reception: 'jlgcs', nodeTypeId: 'N1', isHiddenAcceptance: 0, fileUrls: [] },
    subjectIdList: [{ subjectId: 'S1', name: '一期', taskId: '' }],
  })
  const hidden = opened({ ...everything, hiddenWorks: true })
  expect(hidden).toMatchObject({ projectItemId: 'S1', reception: 'jlgcs', nodeTypeId: '', subjectIdList: [] })

  rememberChoices(report())
  expect(opened({ ...everything, hiddenWorks: true })).toMatchObject({ nodeTypeId: 'N1', isHiddenAcceptance: 1 })
  expect(opened({ ...everything, machinery: true }).nodeTypeId).toBe('')
  logIn('sgy2', 'SGY')
  expect(opened(everything).projectItemId).toBe('')
})

test.each([
  [{ projectItemId: '' }, '分期Id为空，请先选择分期!'],
  [{ nodeTypeId: '' }, '请选择工序!'],
  [{ reception: '' }, '请选择验收人!'],
  [{ subjectIdList: [] }, '请选择验收部位！'],
  [{ fileUrls: [] }, '含隐蔽验收项的隐蔽工序，必须上传图片'],
  [{ imgPathFromAlbum: ['photo/1.jpg'] }, /不能从【相册】中选择/],
  // A photo from the album that was deleted since, and one of a step without hidden works.
  [{ imgPathFromAlbum: ['photo/2.jpg'] }, undefined],
  [{ imgPathFromAlbum: ['photo/1.jpg'], isHiddenAcceptance: 0 }, undefined],
])('a report with %j', (fields, fault) => {
  const text = failedChecks(checksOf(report(fields)))[0]?.[2]
  if (fault instanceof RegExp) expect(text).toMatch(fault)
  else expect(text).toBe(fault)
})
