// The older modules: which there are, who sees which, and which stand on the work page until somebody chooses.

import type { Component } from 'vue'
import {
  Building2,
  CalendarCheck,
  ChartColumn,
  ChartNoAxesGantt,
  CheckCheck,
  CircleCheckBig,
  ClipboardCheck,
  CloudUpload,
  FilePen,
  Files,
  Flag,
  HardHat,
  History,
  ListChecks,
  MapPinCheck,
  PackageCheck,
  Scale,
  SearchCheck,
  ShoppingCart,
  SquarePlus,
  TimerReset,
  UserRoundCheck,
  UserRoundPen,
  Wrench,
} from '@lucide/vue'
import type { PlainPageName } from '@/contract/pages'
import type { UserRecord } from '@/contract/records'
import { filterEqualArr } from '@/core/values/lists'
import { filterModuleList } from '../modules'

export interface OlderEntry {
  id: string
  name: string
  icon: Component
  page: PlainPageName
  /** The window in which the page opens, where it isn't called like it. */
  tag?: string
  /** Opens without the data of a project. */
  atOnce?: boolean
  /** Which problems the page is about. */
  dataTag?: '1' | '2'
}

export interface OlderModule {
  moduleId: string
  moduleName: string
  moduleChildren: OlderEntry[]
}

const catalogue: OlderModule[] = [
  {
    moduleId: 's1',
    moduleName: '问题查验',
    moduleChildren: [
      { id: 'A1', name: '新增问题', icon: SquarePlus, page: 'searchRoom', dataTag: '1' },
      { id: 'A2', name: '问题整改', icon: Wrench, page: 'quesCorrectList' },
      { id: 'A3', name: '问题验收', icon: CircleCheckBig, page: 'quesVerifyList' },
      { id: 'A4', name: '待提交列表', icon: CloudUpload, page: 'waitingQuestion' },
      { id: 'A5', name: '延期审批', icon: TimerReset, page: 'approveDelayList' },
      { id: 'A6', name: '全部问题', icon: SearchCheck, page: 'quesAllList' },
      { id: 'A7', name: '模拟验收', icon: ClipboardCheck, page: 'simuAcceptance', dataTag: '2' },
    ],
  },
  {
    moduleId: 's2',
    moduleName: '节点管理',
    moduleChildren: [
      { id: 'B1', name: '节点自检', icon: ListChecks, page: 'nodeSelfCheck' },
      // Supervisors see what was reported to them.
      { id: 'B2', name: '节点验收', icon: CheckCheck, page: 'nodeSelfCheck' },
      { id: 'B3', name: '提报历史', icon: History, page: 'getNodeListSubmit' },
      { id: 'B4', name: '形象进度', icon: Building2, page: 'stagesList' },
      { id: 'B5', name: '计划进度', icon: ChartNoAxesGantt, page: 'administrativeList' },
      { id: 'B6', name: '待提交列表', icon: CloudUpload, page: 'waitingNodeList' },
    ],
  },
  {
    moduleId: 's3',
    moduleName: '变更签证',
    moduleChildren: [
      { id: 'C1', name: '指令申请', icon: FilePen, page: 'changeOrderList' },
      { id: 'C2', name: '指令下发', icon: Files, page: 'instructionOrderList' },
      { id: 'C3', name: '完工确认', icon: CalendarCheck, page: 'finishOrderList' },
    ],
  },
  {
    moduleId: 's4',
    moduleName: '甲供材',
    moduleChildren: [
      { id: 'D1', name: '要货审批', icon: ShoppingCart, page: 'armourForWoodList' },
      { id: 'D2', name: '收货确认', icon: PackageCheck, page: 'armourWoodConfirmList', tag: 'unConfirmList' },
    ],
  },
  {
    moduleId: 's5',
    moduleName: '其他',
    moduleChildren: [
      // Which of the three report centres opens depends on the role.
      { id: 'E1', name: '报表中心', icon: ChartColumn, page: 'reportAreaList' },
      { id: 'E2', name: '注册审批', icon: UserRoundCheck, page: 'userRegisterApprList' },
      { id: 'E3', name: '指定变更发起人', icon: UserRoundPen, page: 'InstructionsTheOriginator' },
      { id: 'E4', name: '责任范围审批', icon: MapPinCheck, page: 'userProjectApprList' },
      { id: 'E5', name: '索赔单', icon: Scale, page: 'claimForm_list', atOnce: true },
      { id: 'E6', name: '控制点通知', icon: Flag, page: 'controlPointNotification', atOnce: true },
      { id: 'E7', name: '安全管理', icon: HardHat, page: 'secManagement' },
    ],
  },
]

const everything = catalogue
  .flatMap(({ moduleId, moduleChildren }) => [moduleId, ...moduleChildren.map(({ id }) => id)])
  .join(' ')

const ofManagers = 's5 E1 s2 B4 B5 s1 A3 A1 s3 C1 C2'
const ofEngineers = 's1 A1 A3 s2 B4 B5 s3 C1 C2 s5 E1'
const ofContractors = 's1 A4 A6 A2 s2 B1 B4 s3 C1 s4 D1'
const ofSupervisors = 's1 A1 A3 A6 s2 B2 B4 s3 C1 s4 D1'

/** What each role sees, and its tools until somebody chooses others. */
const roleModules: [roles: string, visible: string, tools: string][] = [
  ['JT ZJL FZJL QY', everything, ofManagers],
  ['GCB GCBJL', 's1 A1 A3 A4 A5 A6 A7 s2 B2 B4 B5 s5 E1 E5 E6 E7', ofManagers],
  [
    'JFGCS JFCBGCS JFCBBJL XMBJL',
    's1 A1 A3 A4 A5 A6 A7 s2 B2 B4 B5 B6 s3 C1 C2 C3 s4 D1 D2 s5 E1 E5 E6 E7',
    ofEngineers,
  ],
  ['JFSJS', 's1 A1 A3 A4 A5 A6 A7 s2 B2 B4 B5 B6 s5 E1 E5 E6 E7 s3 C1 C2 C3', ofEngineers],
  ['GYS', 's1 A1 A3 A4 A5 A6 A7 s2 B2 B4 B5 s4 D1 D2 E7', 's4 D1 D2'],
  ['DXGCFZR', 's1 A1 A2 A3 A4 A5 A6 A7 s2 B1 B3 B4 B5 s3 C1 C2 C3 s5 E2 E3 E4 E5 E7', ofContractors],
  [
    'AQZG SGY MGFZR LDZ NGFZR XCGZ GJGFZR',
    's1 A1 A2 A3 A4 A5 A6 A7 s2 B1 B3 B4 B5 B6 s3 C1 C2 C3 s5 E2 E3 E4 E5 E7',
    ofContractors,
  ],
  [
    'AQJL ZSG JSFZR XCSCJL XCXMJL',
    's1 A1 A2 A3 A4 A5 A6 A7 s2 B1 B3 B4 B5 B6 s3 C1 C2 C3 s4 D1 D2 s5 E2 E3 E4 E5 E7',
    ofContractors,
  ],
  ['ZJ JLY JLGCS', 's1 A1 A3 A4 A5 A6 A7 s2 B2 B4 B5 B6 s3 C1 C2 C3 s4 D1 D2 s5 E2 E3 E4 E5 E7', ofSupervisors],
  ['JJCBR', 's1 A1 A2 A3 A4 A5 A6 A7 s2 B1 B3 B4 B5 B6 s3 C1 C2 C3 s4 D1 D2 s5 E2 E3 E4 E5 E7', ofSupervisors],
  ['ZLY', 's1 A1 A3 A4 A5 A6 A7 s2 B2 B4 B5 B6 s3 C1 C2 C3 s4 D1 D2 s5 E5 E7', ofSupervisors],
  ['ZJS', 's1 A1 A3 A4 A5 A6 A7 s3 C1 C2 C3 s2 B2 B4 B5 B6 s5 E5 E7', ofEngineers],
]

/** The ids of the modules and entries that a role may see, and those of its common tools; none for a role that isn't known. */
export function showModuleByRoleCode(roleCode = ''): { showArr: string[]; commonArr: string[] } {
  const [, visible, tools] = roleModules.find(([roles]) => roles.split(' ').includes(roleCode)) ?? []
  return { showArr: visible?.split(' ') ?? [], commonArr: tools?.split(' ') ?? [] }
}

/** The modules and entries that the ids name. */
export function modulesOf(ids: readonly string[]): OlderModule[] {
  return filterModuleList(catalogue, ids)
}

/** The tools that the ids name, in their order, as far as the role sees them; also known as `commonListData`. */
export function toolsOf(showArr: readonly string[], commonArr: readonly string[]): OlderEntry[] {
  const entries = modulesOf(filterEqualArr(showArr, commonArr)).flatMap(({ moduleChildren }) => moduleChildren)
  return commonArr.flatMap(id => entries.filter(entry => entry.id === id))
}

/** Where a user's choice of common tools is kept, for each of their roles. */
export function toolsKey({ account, roleCode }: Pick<UserRecord, 'account' | 'roleCode'>) {
  return `modelIdArr${account}${roleCode}` as const
}
