// What every request carries, beside its own fields.

import type { Envelope } from '@/contract/queues'
import { getRecord, getText } from '@/platform/store'
import { isSame } from '../values/values'
import { buildStamp, version } from './settings'

export type RequestFields = Record<string, unknown>

/**
 * In whose name, and for which project, something goes out that begins now. Whatever the user does next, only this is read
 * until the answer is there.
 */
export function sealEnvelope(): Envelope {
  const { account = '', isKeldo, userName, roleName, officeCode, projectOfficeCode } = getRecord('userInfo') ?? {}
  return {
    account,
    person: isSame(isKeldo, 1) ? account : `${userName ?? account}${roleName ? `(${roleName})` : ''}`,
    projectId: getText('currentProId'),
    projectName: getText('currentProName'),
    officeCode,
    projectOfficeCode,
  }
}

/** Whether its person is still the one who is logged in: nothing goes out in the name of somebody else. */
export function isSender({ account }: Envelope): boolean {
  return account === (getRecord('userInfo')?.account ?? '')
}

/** A copy of the record with the office codes and the project that every request carries; also known as `get_param`. */
export function withProjectFields(param: RequestFields, from?: Envelope): RequestFields {
  const codes = from ?? getRecord('userInfo')
  return {
    ...param,
    ...(codes && { officeCode: codes.officeCode, projectOfficeCode: codes.projectOfficeCode }),
    R_projectid: (from?.projectId ?? getText('currentProId')) || undefined,
  }
}

export function requestHeaders(): Record<string, string> {
  return { version: getText('version') || version, APPUPDATETIME: buildStamp }
}
