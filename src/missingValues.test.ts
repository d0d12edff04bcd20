import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import type { PageName } from './contract/pages'
import { AppWindow } from './core/window/AppWindow'
import { readReply } from './platform/http'
import { addPages, loadPage, type Pages } from './platform/window/pages'
import { windowKey } from './platform/window/windowKey'

enableAutoUnmount(afterEach)
afterEach(() => localStorage.clear())

// Some pages ask for more by other ways than their window. An answer would come when there is no page any more.
vi.stubGlobal('fetch', () => new Promise(() => {}))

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
    'todoList',
    { messagelist: [{ messageid: '1', messagetitle: '闭水试验', planEndStr: '01-02', daysBetween: null }] },
    /闭水试验/,
  ],
  [
    'confirmList',
    { templateInfoBeanlist: [{ id: '1', itemName: null, secondTypeName: null, useModel: 'LC-60' }] },
    /状态LC-60/,
  ],
  ['getNodeListSubmit', { nodelist: [{ nodelistid: '1', createtime: null, nodetypedesc: '砌体' }] }, /提报节点：砌体/],
  ['iNeedFeedback', { data: { id: 1, dimensions: [{ name: '易用性', labels: null }] } }, /易用性/],
  ['iNeedFeedbackDetail', { feeback: { content: '图纸打开很慢', createTime: null, reply: null } }, /图纸打开很慢/],
  [
    'changeApproval',
    { data: { addOrEdit: 1, userInfo: null, addWorkScope: { stationRole: 1, dependentName: null } } },
    /施工方/,
  ],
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
    const win = new AppWindow({ name, page: name, query: '', root: false, slides: false })
    const text = JSON.stringify({ result: '200', ...reply })
    win.post_default = vi.fn(async () => ({ ok: true, reply: readReply(text) })) as never
    const page = mount(await loadPage(name), { global: { provide: { [windowKey as symbol]: win } } })
    await flushPromises()
    const words = page.text().replace(/\s+/g, ' ')
    expect(words).toMatch(shown)
    expect(words).not.toMatch(/undefined|null|NaN/)
  },
)
