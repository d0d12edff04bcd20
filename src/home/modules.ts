// The modules of the work bench: which there are, and who sees which.

import type { Component } from 'vue'
import {
  BrickWall,
  ChartColumn,
  ChartNoAxesGantt,
  ClipboardCheck,
  CloudUpload,
  ContactRound,
  Construction,
  FilePen,
  Files,
  Flag,
  Footprints,
  HardHat,
  LibraryBig,
  ListChecks,
  MapPinCheck,
  PackageCheck,
  Scale,
  SearchCheck,
  ShoppingCart,
  SwatchBook,
  UserRoundCheck,
  UserRoundPen,
} from '@lucide/vue'
import type { PlainPageName } from '@/contract/pages'
import type { ProblemFamily } from '@/contract/problems'
import type { LanguageKey } from '@/core/texts/language'
import { currentProject } from '@/core/projects/projects'

export interface ModuleEntry {
  id: string
  name: LanguageKey
  icon: Component
  page: PlainPageName
  query?: string
  /** The window in which the page opens, where it isn't called like it. */
  tag?: string
  /** Opens without the data of a project. */
  atOnce?: boolean
  /** So does what waits to be sent: the project may have changed since. */
  waits?: boolean
  family?: ProblemFamily
  /** Counts the taps. */
  event?: string
}

export interface Module {
  moduleId: string
  moduleName: LanguageKey
  moduleChildren: ModuleEntry[]
}

const problems: ModuleEntry[] = [
  { id: 'A1', name: 'ID_XUNJIAN', icon: Footprints, page: 'allQuestion', tag: 'problemXunjian', family: '3' },
  {
    id: 'A6',
    name: 'ID_PROBLEM_CHECK_Second',
    icon: SearchCheck,
    page: 'allQuestion',
    tag: 'quesAllList',
    family: '1',
  },
  {
    id: 'A7',
    name: 'ID_ACCEPTANCE_TEST',
    icon: ClipboardCheck,
    page: 'allQuestion',
    tag: 'simuAcceptance',
    family: '2',
  },
  { id: 'A4', name: 'ID_PENDING_LIST', icon: CloudUpload, page: 'waitList', tag: 'waitingQuestion', waits: true },
]

const processes: ModuleEntry[] = [
  { id: 'B4', name: 'ID_PROJECT_PROGRESS', icon: ChartNoAxesGantt, page: 'projectProgress' },
  { id: 'B7', name: 'ID_PROCESS_REPORT', icon: ListChecks, page: 'nodeManagement' },
  {
    id: 'B8',
    name: 'ID_HIDDEN_PROCESS_INSPECTION',
    icon: BrickWall,
    page: 'quoteAcceptance',
    query: 'isHiddenAcceptance=1',
    event: 'EID015',
  },
  { id: 'B6', name: 'ID_PENDING_LIST', icon: CloudUpload, page: 'pendingList', waits: true },
  {
    id: 'B9',
    name: 'ID_INSTALLATION_AND_DISMANTLING_OF_MACHINERY',
    icon: Construction,
    page: 'nodeManagement',
    query: 'meetingtype=1',
    tag: 'nodeManagement1',
  },
]

const changes: ModuleEntry[] = [
  { id: 'C1', name: 'ID_INSTRUCTION_APPLICATION', icon: FilePen, page: 'changeOrderList' },
  { id: 'C2', name: 'ID_INSTRUCTION_MANAGEMENT', icon: Files, page: 'instructionManagement' },
]

const materials: ModuleEntry[] = [
  { id: 'D1', name: 'ID_MATERIAL_REQUIREMENT', icon: ShoppingCart, page: 'armourForWoodList' },
  {
    id: 'D2',
    name: 'ID_CONFIRMATION_OF_RECEIPT',
    icon: PackageCheck,
    page: 'armourWoodConfirmList',
    tag: 'unConfirmList',
  },
]

const others: ModuleEntry[] = [
  // Which of the three report centres opens depends on the role.
  { id: 'E1', name: 'ID_STATISTICS', icon: ChartColumn, page: 'reportAreaList', atOnce: true },
  { id: 'E2', name: 'ID_REGISTERED_APPROVER', icon: UserRoundCheck, page: 'registrationApprovalList', atOnce: true },
  {
    id: 'E3',
    name: 'ID_DESIGNATED_ALTERATION_CERTIFICATE_PROMOTER',
    icon: UserRoundPen,
    page: 'InstructionsTheOriginator',
  },
  {
    id: 'E4',
    name: 'ID_APPROVAL_OF_RESPONSIBILITY_SCOPE',
    icon: MapPinCheck,
    page: 'authorityApprovalList',
    atOnce: true,
  },
  { id: 'E5', name: 'ID_CLAIM_FORM', icon: Scale, page: 'claimForm_list', atOnce: true },
  { id: 'E6', name: 'ID_CONTROL_POINT_NOTIFICATION', icon: Flag, page: 'controlPointNotification', atOnce: true },
  // A window of its own, by the blank at the end, beside the one that the safety statistics open.
  { id: 'E7', name: 'ID_SAFETY_MANAGEMENT', icon: HardHat, page: 'secManagement', tag: 'secManagement ', atOnce: true },
  { id: 'E8', name: 'ID_CONTACTS', icon: ContactRound, page: 'phoneList', atOnce: true },
  { id: 'E9', name: 'ID_DATABASE', icon: LibraryBig, page: 'information_conent', tag: 'information', atOnce: true },
]

const catalogue: Module[] = [
  { moduleId: 's1', moduleName: 'ID_PROBLEM_MODULE', moduleChildren: problems },
  { moduleId: 's2', moduleName: 'ID_OVERDUE_NODE_MANAGEMENT', moduleChildren: processes },
  { moduleId: 's3', moduleName: 'ID_THE_ALTERATION_CERTIFICATE', moduleChildren: changes },
  { moduleId: 's4', moduleName: 'ID_MATERIAL_SUPPLY_FOR_PARTY_A', moduleChildren: materials },
  { moduleId: 's5', moduleName: 'ID_OTHER', moduleChildren: others },
]

const logisticsIds = 's1 A1 A6 A7 A4 s2 B4 B7 B6 s5 E1 E2 E4 E7 E8 E9'
/** In logistics projects the process reports are about samples. */
const sampleAcceptance = { name: 'ID_SAMPLE_ACCEPTANCE', icon: SwatchBook } as const

/** The modules of a kind of project, by default of the current one. */
export function getBaseModuleListData(projectType = currentProject()?.projectType): Module[] {
  if (projectType !== 'LX007') return catalogue
  return filterModuleList(catalogue, logisticsIds.split(' ')).map(module => ({
    ...module,
    moduleChildren: module.moduleChildren.map(entry => (entry.id === 'B7' ? { ...entry, ...sampleAcceptance } : entry)),
  }))
}

/** The modules and entries that the ids name, in the order of the catalogue. */
export function filterModuleList<M extends { moduleId: string; moduleChildren: { id: string }[] }>(
  modules: readonly M[],
  ids: readonly string[],
): M[] {
  return modules
    .filter(({ moduleId }) => ids.includes(moduleId))
    .map(module => ({ ...module, moduleChildren: module.moduleChildren.filter(({ id }) => ids.includes(id)) }))
}

const problemIds = 's1 A1 A6 A7 A4'
const everything = catalogue.flatMap(({ moduleId, moduleChildren }) => [
  moduleId,
  ...moduleChildren.map(({ id }) => id),
])

/** What each role sees beside the problems. */
const roleModules: [roles: string, ids: string][] = [
  ['JT ZJL FZJL QY', everything.join(' ')],
  ['GCB GCBJL', 's2 B4 B6 s5 E1 E5 E6'],
  ['HKGCBJL HKJFGCS HKXMBJL', 's5 E1 E5 E6'],
  ['JFGCS PQFZR JFCBGCS JFCBBJL XMBJL', 's2 B4 B8 B6 B9 s3 C1 C2 s4 D1 D2 s5 E1 E5 E6'],
  ['ZLFZR', 's3 C1 C2 s4 D1 D2 s5 E1 E5 E6'],
  ['JFSJS', 's2 B4 B8 B6 B9 s3 C1 C2 s5 E1 E5 E6'],
  ['GYS', 's2 B4 B6 s4 D1 D2'],
  ['DXGCFZR AQZG SGY MGFZR LDZ NGFZR XCGZ GJGFZR', 's2 B4 B8 B6 B9 s3 C1 C2 s5 E2 E3 E4 E5'],
  ['AQJL ZSG JSFZR XCSCJL XCXMJL', 's2 B4 B8 B6 B9 s3 C1 C2 s4 D1 D2 s5 E2 E3 E4 E5'],
  ['ZJ JLY JLGCS JJCBR', 's2 B4 B6 s3 C1 C2 s4 D1 D2 s5 E2 E3 E4 E5'],
  ['HKSGY HKXCXMJL', 's5 E2 E4 E5'],
  ['ZLY', 's2 B4 B6 s3 C1 C2 s4 D1 D2 s5 E5'],
  ['ZJS', 's2 B4 B8 B6 B9 s3 C1 C2'],
]
/** Everybody sees these, in the modules that their role has. */
const commonIds = 'E7 E8 E9 B7 B9'

/** The ids of the modules and entries that a role may see; none for a role that isn't known. */
export function showModuleByRoleCode(roleCode: string): string[] {
  const own = roleModules.find(([roles]) => roles.split(' ').includes(roleCode))?.[1]
  return own ? `${problemIds} ${own} ${commonIds}`.split(' ') : []
}
