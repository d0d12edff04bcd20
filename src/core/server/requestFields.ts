// What every request carries, beside its own fields.

import { getRecord, getText } from '@/platform/store'
import { buildStamp, version } from './settings'

export type RequestFields = Record<string, unknown>

/** The project that a piece of work was recorded in, where it isn't the current one. */
export interface RecordedProject {
  projectId: string
  projectName: string
  /** The office codes that the user record would hold after a switch to the project. */
  officeCode?: string
  projectOfficeCode?: string
}

/** A copy of the record with the office codes and the project that every request carries; also known as `get_param`. */
export function withProjectFields(param: RequestFields, project?: RecordedProject): RequestFields {
  const user = getRecord('userInfo')
  return {
    ...param,
    ...(user && { officeCode: user.officeCode, projectOfficeCode: user.projectOfficeCode }),
    ...(project && { officeCode: project.officeCode, projectOfficeCode: project.projectOfficeCode }),
    R_projectid: (project?.projectId ?? getText('currentProId')) || undefined,
  }
}

export function requestHeaders(): Record<string, string> {
  return { version: getText('version') || version, APPUPDATETIME: buildStamp }
}
