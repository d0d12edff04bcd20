// The places to which the lists of process reports can be narrowed, as the phone knows them.

import type { PositionKind } from '@/contract/acceptance'
import { publicAreaNames } from '@/contract/places'
import { t } from '@/core/texts/language'
import { readPlaces, type PlaceLevel } from '@/core/projects/places'
import { currentProject } from '@/core/projects/projects'
import type { FilterStep } from './filterSteps'

export interface PositionStep extends FilterStep {
  /** Empty for all places of a kind. */
  id: string
  kind: PositionKind
  /** All positions of this kind are meant, and not the place itself. */
  isKind: boolean
  below?: () => Promise<PositionStep[]>
}

/** What stands under a stage: the places around and in its buildings, its large machines, or both. */
export interface Listed {
  places: boolean
  machines: boolean
}

/** What the request for the task list says of it. */
export function positionFields(step?: PositionStep) {
  if (!step) return { parentSubjectId: '', parentSubjectType: '', isSelectAll: '' }
  return { parentSubjectId: step.id, parentSubjectType: step.kind, isSelectAll: Number(step.isKind) }
}

/** In a logistics project nothing follows the stage. */
export function readStages(listed: Listed): Promise<PositionStep[]> {
  const isLogistics = currentProject()?.projectType === 'LX007'
  return read('stage', '', 'DX02', isLogistics ? undefined : stage => readKinds(stage, listed))
}

async function readKinds(stage: string, { places, machines }: Listed): Promise<PositionStep[]> {
  const kinds = [
    kindOf('DX03', t('ID_BUILDING_Second'), () => read('building', stage, 'DX03', readBuilding)),
    kindOf('DX08', t('ID_PILE'), () => read('pile', stage, 'DX08'), true),
    kindOf('DX09', t('ID_BASEMENT'), () => read('basement', stage, 'DX09'), true),
    kindOf('DX10', t('ID_LANDSCAPE'), () => read('area', stage, 'DX10'), true),
  ]
  return [...(places ? kinds : []), ...(machines ? await readMachines(stage) : [])]
}

async function readBuilding(building: string): Promise<PositionStep[]> {
  const readRooms = (unit: string) => read('room', unit, 'DX06')
  const readUnits = async () => {
    const units = await read('unit', building, 'DX06', readRooms)
    return units.filter(({ name }) => !publicAreaNames.includes(name)).map(unit => ({ ...unit, isSearched: true }))
  }
  return [
    kindOf('DX05', '楼层', () => read('storey', building, 'DX05'), true),
    kindOf('DX06', '房间', readUnits),
    kindOf('DX07', '立面', () => read('facade', building, 'DX07')),
  ]
}

/** The sections of a tower crane and the rails of a hoist are kinds of their own. */
const partKinds: Partial<Record<PositionKind, PositionKind>> = { DX12: 'DX13', DX14: 'DX15' }

async function readMachines(stage: string): Promise<PositionStep[]> {
  const machines = await readPlaces({ level: 'machine', parent: stage })
  return machines.map(({ id, name, type }) => {
    const kind = type as PositionKind
    return { id, name, kind, isKind: true, below: () => read('storey', id, partKinds[kind] ?? kind) }
  })
}

async function read(
  level: PlaceLevel,
  parent: string,
  kind: PositionKind,
  below?: (id: string) => Promise<PositionStep[]>,
): Promise<PositionStep[]> {
  const places = await readPlaces({ level, parent })
  return places.map(({ id, name }) => ({ id, name, kind, isKind: false, below: below && (() => below(id)) }))
}

function kindOf(kind: PositionKind, name: string, below: () => Promise<PositionStep[]>, isSearched = false) {
  return { id: '', name, kind, isKind: true, below, isSearched }
}
