// What somebody answers for, while it is being chosen or shown.

import type { RecordRow } from '@/components/RecordRows.vue'
import type { Authority } from '@/contract/registration'
import { t } from '@/core/texts/language'

export interface ScopePlace {
  areaId: string
  areaName: string
  lineCompanyId: string
  lineCompanyName: string
  projectId: string
  projectName: string
  /** The stage. */
  projectItemId: string
  projectItemName: string
  /** Ids and names of buildings, joined by ",". */
  workingRange: string
  workingRangeName: string
}

export interface ScopePosition {
  /** As people read it: "施工方-" with the company that builds. */
  dependentName: string
  /** The company that builds; empty for everybody else. */
  relatedDependentId: string
  /** "JL", "SGF" or "QT" in registrations, "0", "1" or "2" in authorities. */
  stationRole: string
  roleId: string
  managementId: string
  managementName: string
}

export type Scope = ScopePlace & ScopePosition

/** What a row of it is chosen with. */
export type ScopePicker = 'buildings' | 'position' | 'approver'

export function emptyScope(): Scope {
  return {
    ...{ areaId: '', areaName: '', lineCompanyId: '', lineCompanyName: '', projectId: '', projectName: '' },
    ...{ projectItemId: '', projectItemName: '', workingRange: '', workingRangeName: '', dependentName: '' },
    ...{ relatedDependentId: '', stationRole: '', roleId: '', managementId: '', managementName: '' },
  }
}

/** The project and its stage, where both are known. */
export function stageText({
  projectName,
  projectItemName,
}: Pick<ScopePlace, 'projectName' | 'projectItemName'>): string {
  return [projectName, projectItemName].filter(Boolean).join('>')
}

/** In the order of the digits. */
export const stationRoles = ['JL', 'SGF', 'QT']

/** Authorities name a station role by a digit. */
export function digitOf(stationRole: string): string {
  return stationRoles.includes(stationRole) ? String(stationRoles.indexOf(stationRole)) : stationRole
}

/** @param builder the company that builds */
export function positionText(stationRole: string | number, builder = ''): string {
  return (
    { 0: '监理', 1: ['施工方', builder].filter(Boolean).join('-'), 2: '其他' }[digitOf(String(stationRole))] ?? builder
  )
}

/** Who it is about. */
export function personRows(
  person: { name?: string; mobile?: string; idCard?: string; companyName?: string } = {},
): RecordRow[] {
  return [
    [t('ID_NAME'), person.name],
    [t('ID_PHONE_NUMBER_SECOND'), person.mobile],
    [t('ID_ID_NUMBER'), person.idCard],
    [t('ID_UNIT_Second'), person.companyName],
  ]
}

export function authorityRows(authority: Authority | undefined): RecordRow[] {
  const { lineCompanyName, projectItemName, workingRangeName, managementName } = authority ?? {}
  return [
    [t('ID_CITY_BRANCH'), lineCompanyName],
    [t('ID_PROJECT_PHASE'), projectItemName],
    [t('ID_BUILDING_Second'), workingRangeName],
    [t('ID_POSITION'), authority && positionText(authority.stationRole, authority.dependentName)],
    [t('ID_JOBS'), managementName],
  ]
}
