// The windows in which the places of a step are chosen. They are one screen; here is what each has of its own.

import type { PlaceEntry } from '@/components/places/aroundBuildings'
import type { PlaceRecord } from '@/contract/inspection'
import type { PageName } from '@/contract/pages'
import type { PlaceLevel } from '@/core/projects/places'
import { t } from '@/core/texts/language'
import { isSame } from '@/core/values/values'
import type { HandedPlace } from '../chosenPlaces'
import { handedPlace, type PlaceState } from './placeStates'
import type { Choice } from './useChosenPlaces'

export type PickerPage = Exclude<
  Extract<PageName, `nodeInspection/search${string}`>,
  `nodeInspection/searchPile${string}`
>

export interface PlaceCell extends PlaceEntry {
  state: PlaceState
  record?: PlaceRecord
}

export interface Picker extends Choice {
  /** The levels down to the places. */
  way: PlaceLevel[]
  /** What a tap on "下一步" says when no place is chosen. */
  refusal: () => string
  /** Only one place at a time. */
  single?: boolean
  /** What is chosen before any tap. */
  first?: (places: PlaceCell[]) => HandedPlace | undefined
  /** "下一步" without a choice takes the first place, if it is open. */
  takesFirst?: boolean
  /** The path at the top doesn't follow a tap on a place that can't be chosen. */
  namesOpen?: boolean
  /** Asked before another stage or building empties the selection. */
  questions?: { stage: string; building: string }
  /** A tap on a marked tab does nothing. */
  keepsMarked?: boolean
  /** What lies around the buildings can be chosen together with rooms. */
  joinsLayout?: boolean
  /** Only places of the step's own kind. */
  locked?: boolean
  /** The stored lists follow every tap, or are emptied then; otherwise they are written when the places are handed on. */
  stored?: 'follow' | 'emptied'
  /** They are written also when the selection is refused, and these keys with them. */
  storesRefused?: ('builddesc' | 'stagesId')[]
  /** The path has a place for a unit, which stays empty. */
  withoutUnit?: boolean
  /** The band of a finished place is full, not empty. */
  fillsDone?: boolean
  /** What a tap on a place says that can't be chosen. */
  taken?: Partial<Record<PlaceState, string>>
}

/** How many places stand in a row, where it isn't one. */
export const columns: Partial<Record<PlaceLevel, number>> = { room: 3, storey: 3, pile: 2 }

/** Kinds of step for which only places of their own kind can be chosen. */
export const stepKinds: Record<string, { level: PlaceLevel; name: string } | undefined> = {
  0: { level: 'room', name: '装修' },
  3: { level: 'area', name: '园林' },
  4: { level: 'basement', name: '地下室' },
  5: { level: 'pile', name: '桩基' },
}

const rooms = {
  way: ['stage', 'building', 'unit', 'room'],
  refusal: () => '请选择位置!',
  questions: {
    stage: '切换分期会清空选中的房间，是否继续？',
    building: '切换楼栋会清空选中的房间，是否继续？',
  },
  stored: 'follow',
} satisfies Partial<Picker>

const storeys = {
  way: ['stage', 'building', 'storey'],
  refusal: () => '请选择房间!',
  withoutUnit: true,
  storesRefused: ['builddesc'],
} satisfies Partial<Picker>

const question = '切换楼栋会清空选中的位置，是否继续？'
const facades = {
  way: ['stage', 'building', 'facade'],
  refusal: () => '请选择位置!',
  questions: { stage: question, building: question },
  stored: 'emptied',
} satisfies Partial<Picker>

const buildings = {
  way: ['stage', 'building'],
  refusal: () => t('ID_SELECT_THE_BUILDING'),
  single: true,
  storesRefused: ['builddesc'],
} satisfies Partial<Picker>

const stages = {
  way: ['stage'],
  refusal: () => '请选择分期!',
  single: true,
} satisfies Partial<Picker>

export const pickers: Record<PickerPage, Picker> = {
  'nodeInspection/searchRoom': { ...rooms, purpose: 'report', locked: true },
  'nodeInspection/searchRoom2': {
    ...rooms,
    purpose: 'sample',
    keepsMarked: true,
    joinsLayout: true,
    storesRefused: ['builddesc'],
  },

  'nodeInspection/searchStorey': {
    ...storeys,
    purpose: 'report',
    fillsDone: true,
    storesRefused: ['builddesc', 'stagesId'],
  },
  'nodeInspection/searchStorey2': { ...storeys, purpose: 'sample' },

  'nodeInspection/searchFace': { ...facades, purpose: 'report' },
  'nodeInspection/searchFace2': { ...facades, purpose: 'sample', leaves: 'progress' },

  'nodeInspection/searchFloor': {
    ...buildings,
    purpose: 'report',
    stored: 'emptied',
    fillsDone: true,
    taken: { waits: '待监理验收!', done: '已验收完成!' },
  },
  'nodeInspection/searchFloor2': {
    ...buildings,
    purpose: 'sample',
    // As the server has sent it.
    first: ([place]) =>
      place?.state === 'open'
        ? { ...place, progress: place.record!.fpresent ?? '', recordId: place.record!.nodeHouseId! }
        : undefined,
  },

  'nodeInspection/searchStage': {
    ...stages,
    purpose: 'report',
    fillsDone: true,
    takesFirst: true,
    namesOpen: true,
    first: places => handed(places.find(({ state }) => state === 'open')),
  },
  'nodeInspection/searchStage2': {
    ...stages,
    purpose: 'sample',
    zeroIsNone: true,
    storesRefused: ['builddesc'],
    first: ([place]) => handed(place?.state === 'closed' || isSame(place?.record?.lstatus, 3) ? undefined : place),
  },
}

function handed(place?: PlaceCell): HandedPlace | undefined {
  return place && handedPlace(place, place.record)
}
