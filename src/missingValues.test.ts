import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import type { PageName } from './contract/pages'
import { AppWindow } from './core/window/AppWindow'
import { addPages, loadPage, type Pages } from './platform/pages'
import { windowKey } from './platform/windowKey'

enableAutoUnmount(afterEach)
afterEach(() => localStorage.clear())

const areas = import.meta.glob<{ default?: Pages }>('./*/**/pages.ts', { eager: true })
for (const { default: pages = {} } of Object.values(areas)) addPages(pages)

const item = { id: '1', reviseItemId: '变更项1', rechangeRecordFiles: null, rechangeRecordAttachments: null }
const building = { floorName: null, layers: null, completeLayerCount: 3, maxFloor: 7, lineFloor: null, timeFloor: null }
const stage = { id: 'S', itemname: null, pifloorlist: null, pipilelist: null }

const pages: [page: PageName, reply: object, shown: RegExp, stored?: Record<string, string>][] = [
  ['instructionSheetDetail', { logList: null, rechangeRecordDetails: [item] }, /变更项1.*工程附件：暂无/],
  ['changeOrderConf', { rechangeRecordDetails: [item] }, /变更项1.*工程附件暂无/],
  [
    'statisticalTable',
    { startDate: null, endDate: null, detailList: [{ receivetime: null, changeStyle: '风管改线', serialType: 0 }] },
    /风管改线/,
  ],
  [
    'visaHistoricalRecords',
    { rechangeRecordLog: [{ logTitle: '监理审批', imagelist: [{ imagepath: null }] }] },
    /监理审批/,
  ],
  // The tabs beside the one in sight are there, too.
  [
    'reportMain',
    { floorProcess: [building], list: [{ floorname: null, flask: 45 }], infoProcess: null },
    /\(3\/7层\).*\(3\/7\).*45%/,
    { detailName: '装修' },
  ],
  ['buildingShow1', { floorProcess: [building] }, /\(3\/7层\)/],
  ['vividProgress_two', { list: [{ nodeName: null, twoLevelNodeCompletion: 45, acceptanceObject: null }] }, /45%/],
  ['nodeInspection/floorImgProgress', { floorList: [{ typeName: null, layers: null }] }, /总包已验/],
  ['nodeHistoryInfo', { nodeGetDetailHisList: [{ nodeDate: null, nodedetailtype: 1, userName: '石大勇' }] }, /石大勇/],
  ['registrationDetailPage', { name: '白露', approveStatus: '0', workingRange: null, relatedList: null }, /白露/],
  ['addRespScope', { zcsprList: null }, /提交审批/],
  [
    'simuRoom',
    { data: JSON.stringify({ pitemslist: [stage] }) },
    /无数据/,
    { currentProId: 'P', projectInfo_P: '[{"itemId":"S"}]' },
  ],
]

test.each(pages)(
  '%s shows although the server leaves lists and texts null',
  async (name, reply, shown, stored = {}) => {
    for (const [key, text] of Object.entries(stored)) localStorage.setItem(key, text)
    const win = new AppWindow({ name, page: name, query: '', root: false, slides: false, restored: false })
    win.post_default = vi.fn(async () => ({ ok: true, reply: { result: '200', ...reply } })) as never
    const page = mount(await loadPage(name), { global: { provide: { [windowKey as symbol]: win } } })
    await flushPromises()
    expect(page.text().replace(/\s+/g, ' ')).toMatch(shown)
  },
)
