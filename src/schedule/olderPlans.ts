// The older plans are four of a kind, one for each kind of works. What makes them differ stands here.

import type {
  AutomaticNode,
  CheckType,
  NodeDetail,
  PlaceListName,
  PlaceName,
  PlanItem,
  PlanPlace,
  PlanStatus,
  PlanType,
  ReachedName,
} from '@/contract/olderPlans'
import type { StateKind } from '@/core/problems/problems'
import {
  basementList_URL,
  eleList_URL,
  floorProcessDetail_URL,
  gardenList_URL,
  pileList_URL,
  projectPlan_buildProcessDetail_URL,
  roomProcessDetail_URL,
} from '@/core/server/endpoints'
import { isDefine, listProcess } from '@/core/values/values'

export interface PlanSettings {
  type: PlanType
  title: string
  /** The window that lists its nodes, and the one behind "计划形象". */
  list: 'administrativeDescList' | 'ele_administrativeDescList' | 'gar_administrativeDescList'
  chart: 'decorateBuildingDesc' | 'eleDetail' | 'gardenDetail'
  /** Each building has a plan of its own. */
  buildings?: BuildingSettings
  /** Which state of an item counts; without one its name has no colour. */
  itemState?: 'statusId' | 'checkStatus'
  /** Where the places of a node are, and how they tell their date and state. */
  placesOf: (checkType: CheckType) => PlaceSource
  placeDate: 'endDate' | 'maxDate'
  placeState: 'checkStatus' | 'statusId'
  form: FormSettings
}

interface BuildingSettings {
  /** The list begins with the building of last time; otherwise it always asks for one. */
  continues: boolean
  /** How long the user is asked for one. */
  toast: number
  /** What the chart forgets when it is left. */
  leaves: 'decorateBuildingDesc.floorId' | 'decorateBuildingDesc.floorName'
  /** What the chart shows until other nodes are chosen, and how many it takes. */
  chartUrl: string
  byRoom: boolean
  firstNode: string
  maxNodes: number
  tooManyNodes: string
  /** Narrows the nodes to choose from. */
  checkTypes?: string
}

interface PlaceSource {
  url: string
  /** Without them the reply says where its places are. */
  list?: PlaceListName | 'nodeBasementList'
  name?: PlaceName
}

interface FormSettings {
  isOpen: (status: PlanStatus) => boolean
  /** Follows the chosen day. */
  time: string
  fields: (plannedEnd: string) => { statusName: string } | { endDate: string }
}

const decorationForm: FormSettings = {
  isOpen: status => status !== '1',
  time: ' 23:59:59',
  fields: () => ({ statusName: '完成' }),
}

const civilPlaces: { [Type in CheckType]?: PlaceSource } = {
  2: { url: projectPlan_buildProcessDetail_URL, list: 'nodeBuildWallList', name: 'buildWallName' },
  4: { url: basementList_URL, list: 'nodeBasementList', name: 'areaName' },
  5: { url: pileList_URL, list: 'nodePileList', name: 'areaName' },
  6: { url: projectPlan_buildProcessDetail_URL, list: 'nodeBuildList', name: 'buildName' },
  7: { url: eleList_URL, list: 'nodeProStageList', name: 'proStageName' },
}

export const olderPlans: Record<PlanType, PlanSettings> = {
  3: {
    type: '3',
    title: '计划管理',
    list: 'administrativeDescList',
    chart: 'decorateBuildingDesc',
    buildings: {
      continues: true,
      toast: 1500,
      leaves: 'decorateBuildingDesc.floorId',
      chartUrl: roomProcessDetail_URL,
      byRoom: true,
      firstNode: 'c1509f232f954ce091d8ea7d9341672d',
      maxNodes: 2,
      tooManyNodes: '最多选择两项',
    },
    itemState: 'checkStatus',
    placesOf: () => ({ url: roomProcessDetail_URL }),
    placeDate: 'maxDate',
    placeState: 'statusId',
    form: decorationForm,
  },
  0: {
    type: '0',
    title: '计划管理',
    list: 'administrativeDescList',
    chart: 'decorateBuildingDesc',
    buildings: {
      continues: false,
      toast: 2000,
      leaves: 'decorateBuildingDesc.floorName',
      chartUrl: floorProcessDetail_URL,
      byRoom: false,
      firstNode: 'ac44a839dfa44194b4d8be9c9dce03f9',
      maxNodes: 3,
      tooManyNodes: '最多选择三项.',
      checkTypes: '0,1',
    },
    itemState: 'statusId',
    placesOf: type => civilPlaces[type] ?? { url: floorProcessDetail_URL, list: 'nodeFloorList', name: 'floorName' },
    placeDate: 'endDate',
    placeState: 'checkStatus',
    form: { isOpen: status => status === '0', time: '', fields: endDate => ({ endDate }) },
  },
  1: {
    type: '1',
    title: '机电',
    list: 'ele_administrativeDescList',
    chart: 'eleDetail',
    itemState: 'checkStatus',
    placesOf: () => ({ url: eleList_URL, list: 'nodeProStageList' }),
    placeDate: 'endDate',
    placeState: 'checkStatus',
    form: decorationForm,
  },
  2: {
    type: '2',
    title: '园建',
    list: 'gar_administrativeDescList',
    chart: 'gardenDetail',
    placesOf: () => ({ url: gardenList_URL }),
    placeDate: 'endDate',
    placeState: 'checkStatus',
    form: decorationForm,
  },
}

/** Civil works and decoration share their pages: the type that was opened says which it is. */
export function planOf(page: string, opened: PlanType | ''): PlanSettings {
  const own = Object.values(olderPlans).filter(({ list, chart }) => page === list || page === chart)
  return own.find(({ type }) => type === opened) ?? own.at(-1)!
}

// --- What lists show ------------------------------------------------------------------------------------------------------

export interface PlanState {
  kind: StateKind
  text: string
}

const stateKinds: Record<PlanStatus, StateKind> = { '-2': 'bad', 0: 'plain', 1: 'good', 2: 'good', 3: 'warn' }

/** The server names the state; one that nobody knows isn't shown. */
export function stateOf(status: PlanStatus | undefined, text: string): PlanState | undefined {
  const kind = stateKinds[String(status) as PlanStatus]
  return kind && isDefine(text) ? { kind, text } : undefined
}

export function itemStateOf({ itemState }: PlanSettings, item: PlanItem): PlanState | undefined {
  return stateOf(itemState ? item[itemState] : '0', item.statusName)
}

const reachedNames: Record<CheckType, ReachedName> = {
  0: 'maxFloorName',
  1: 'maxFloorName',
  2: 'maxBuildWallName',
  3: 'maxAreaName',
  4: 'maxAreaName',
  5: 'maxAreaName',
  6: 'maxBuildName',
  7: 'maxProStageName',
}

/** The place that a node should have reached by now. */
export function reachedPlace(node: AutomaticNode): string {
  return node[reachedNames[node.checkType]] ?? ''
}

export interface PlanRow {
  name: string
  date: string
  state?: PlanState
}

const listsByType: { [Type in CheckType]?: PlaceListName } = {
  0: 'nodeFloorList',
  1: 'nodeFloorList',
  3: 'nodeAreaList',
  7: 'nodeProStageList',
}
const namesByType: { [Type in CheckType]?: PlaceName } = { 3: 'areaName', 7: 'proStageName' }

/** A node at each of its places. */
export function placeRows(plan: PlanSettings, { checkType }: AutomaticNode, detail: NodeDetail = {}): PlanRow[] {
  const { list = listsByType[detail.checkType ?? '2'] ?? 'nodeRoomList', name } = plan.placesOf(checkType)
  const places: PlanPlace[] =
    list === 'nodeBasementList'
      ? listProcess(detail.nodeBasementList).flatMap(({ nodeBasementList }) => listProcess(nodeBasementList))
      : listProcess(detail[list])
  return places.map(place => ({
    name: place[name ?? namesByType[place.checkType ?? '1'] ?? 'floorName'] ?? '',
    date: place[plan.placeDate] ?? '',
    state: stateOf(place[plan.placeState], place.statusName),
  }))
}
