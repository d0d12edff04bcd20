// People of a project, whatever list they come from.

import type { PersonRecord, Person } from '@/contract/people'
import { isDefine, isSame } from '../values/values'

export function readPerson(record: PersonRecord): Person {
  const isFlagged = isSame(record.flag, 1)
  const text = (...spellings: (string | number | null | undefined)[]) => String(spellings.find(isDefine) ?? '')
  return {
    account: text(record.account),
    userName: text(record.userName, record.name),
    roleCode: text(record.roleCode, record.rolecode),
    roleName: text(record.roleName, record.rolename),
    companyId: isFlagged ? '0' : text(record.companyId, record.companyid),
    companyName: text(record.companyName, record.companyname),
    mobile: text(record.mobile),
    isKeldo: isFlagged || isSame(record.isKeldo, 1) ? '1' : '0',
  }
}

export interface CompanyGroup {
  companyId: string
  companyName: string
  list: Person[]
}

/**
 * People by company, in the order of their first person, who also names the group. By their ids, Keldo's own staff are one
 * group, whatever their companies.
 */
export function groupByCompany(
  people: readonly Person[],
  by: 'companyName' | 'companyId' = 'companyName',
): CompanyGroup[] {
  const groups = new Map<string, CompanyGroup>()
  for (const person of people) {
    const { companyName } = person
    const companyId = by === 'companyId' && person.isKeldo === '1' ? '0' : person.companyId
    const key = by === 'companyId' ? companyId : companyName
    const group = groups.get(key)
    if (group) group.list.push(person)
    else groups.set(key, { companyId, companyName, list: [person] })
  }
  return [...groups.values()]
}

/** Whether the person's name, role or company contains the text. */
export function matchesPerson(person: Person, text: string): boolean {
  const wanted = text.trim().toLowerCase()
  return [person.userName, person.roleName, person.companyName].some(value => value.toLowerCase().includes(wanted))
}
