// Copies of a project's people. `projectPersonDataNew` serves the contacts, `projectPersonData` the pickers.

import type { PlatformWindow } from '@/platform/PlatformWindow'
import { SQLite_transaction } from '../database'
import { phone_query_URL } from '../endpoints'
import { post_default, type RequestOptions } from '../request'
import { listProcess } from '../values'
import { replaceRows, type Sources } from './replaceRows'

/** A person as `users/queryList` names the fields when it is asked for everybody in the project. */
export interface ProjectPerson {
  account: string
  name: string
  companyid: string
  companyname: string
  /** "1" for Keldo's own staff. */
  flag: string
  mobile: string
  rolecode: string
  rolename: string
  photo: string
  /** In capital letters. */
  userInitial: string
  companyInitial: string
  /** Spelled out in Latin letters. */
  userInitialAll: string
  companyInitialAll: string
}

/**
 * Fetches the people of a project. The copy for work without a network is written meanwhile, so show what this gives.
 * @returns nothing after a failure, of which the user has been told
 */
export async function SQLiteQuery_proManager_fun(
  window: PlatformWindow,
  projectId: string,
  options?: RequestOptions,
): Promise<ProjectPerson[] | undefined> {
  const fields = { projectId, allUserInProject: 'true' }
  const { ok, reply } = await post_default<{ userList: ProjectPerson[] }>(window, phone_query_URL, fields, options)
  if (!ok) return undefined
  const people = listProcess(reply.userList)
  void updateContactListDataBase(projectId, people)
  return people
}

export function updateContactListDataBase(projectId: string, people: ProjectPerson[]): Promise<void> {
  return SQLite_transaction(
    replaceRows('projectPersonDataNew', { proId: projectId }, people, {
      companyId: 'companyid',
      companyName: 'companyname',
      roleCode: 'rolecode',
      roleName: 'rolename',
      userName: 'name',
    }),
  )
}

/** The pickers' copy, from people whose fields are named in either way that `users/queryList` knows. */
export function updateProjectPersonData(projectId: string, people: object[]): Promise<void> {
  return SQLite_transaction(
    replaceRows('projectPersonData', { proId: projectId }, people, {
      companyId: either('companyId', 'companyid'),
      companyName: either('companyName', 'companyname'),
      isKeldo: either('isKeldo', 'flag'),
      roleCode: either('roleCode', 'rolecode'),
      roleName: either('roleName', 'rolename'),
      userName: either('userName', 'name'),
    }),
  )
}

function either(one: string, other: string): Sources[string] {
  return person => person[one] ?? person[other]
}
