// The contacts of a project, with a copy for work without a network.

import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { SQLite_transaction } from '../storage/database'
import { phone_query_URL } from '../server/endpoints'
import type { RequestOptions } from '../server/request'
import { listProcess } from '../values/values'
import { postForUser } from './postForUser'
import { replaceRows } from './replaceRows'

/** A person as `users/queryList` names the fields when it is asked for everybody in a project. */
export interface Contact {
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
 * Fetches the people of a project; also known as `SQLiteQuery_proManager_fun`. The copy is written meanwhile, so show what
 * this gives.
 * @returns nothing after a failure, of which the user has been told
 */
export async function fetchContacts(
  window: PlatformWindow,
  projectId: string,
  options?: RequestOptions,
): Promise<Contact[] | undefined> {
  const fields = { projectId, allUserInProject: 'true' }
  const { ok, reply } = await postForUser<{ userList?: Contact[] }>(window, phone_query_URL, fields, options)
  if (!ok) return undefined
  const people = listProcess(reply.userList)
  // A reply without a list doesn't say that everybody has left.
  if (reply.userList) void keepContacts(projectId, people)
  return people
}

/** Where the tables of people find their columns in such a record. */
export const contactSources = {
  companyId: 'companyid',
  companyName: 'companyname',
  roleCode: 'rolecode',
  roleName: 'rolename',
  userName: 'name',
}

/** Also known as `updateContactListDataBase`. */
export function keepContacts(projectId: string, people: Contact[]): Promise<void> {
  return SQLite_transaction(replaceRows('projectPersonDataNew', { proId: projectId }, people, contactSources))
}
