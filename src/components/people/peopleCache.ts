// Each kind of person picker keeps the server's last answer in a table of its own, so that it opens at once and without a
// network.

import type { Person, PersonRecord } from '@/contract/people'
import { createStatement, tables, type TableName } from '@/contract/tables'
import { DatabaseFailure, SQLite_selSql, SQLite_transaction } from '@/core/storage/database'
import { phone_query_URL } from '@/core/server/endpoints'
import { readPerson } from '@/core/projects/people'
import { post_default, type RequestOptions } from '@/core/server/request'
import type { RequestFields } from '@/core/server/requestFields'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { getRecord, setRecord } from '@/platform/store'

export interface PeopleSource {
  /** The table. Without one the phone knows who handles the building in `fields`, or any where that is empty. */
  cache?: string
  /** The table stays as it is: the server names only some of its people. */
  onlyReads?: boolean
  /** Where the phone keeps the server's list as it came, and has it from without a network. */
  list?: 'CorrectOther.personInfoList'
  projectId: string
  /** Whom the server is asked for, beside the project. */
  fields?: RequestFields
}

/** Of the tables that only a picker has; any other one has its shape from the contract, as whoever else fills it needs it. */
const own = { columns: ['account', 'companyId', 'companyName', 'isKeldo', 'mobile', 'roleName', 'userName', 'proId'] }

const handlers = `account IN (SELECT account FROM floorManager WHERE proId = ? AND ? IN ('', floorId))`

/** In the order of the server's list, so that nobody moves under the finger when the fresh one comes. */
export async function cachedPeople({ cache, list, projectId, fields }: PeopleSource): Promise<Person[]> {
  if (list) return (getRecord(list) ?? []).map(readPerson)
  const [table, condition, values] = cache
    ? [cache, `companyId <> ''`, []]
    : ['projectPersonData', handlers, [projectId, String(fields?.floorId ?? '')]]
  const statement = `SELECT * FROM ${table} WHERE proId = ? AND ${condition} ORDER BY rowid`
  try {
    return (await SQLite_selSql<PersonRecord>(statement, [projectId, ...values])).map(readPerson)
  } catch (error) {
    if (error instanceof DatabaseFailure) return []
    throw error
  }
}

/**
 * Asks the server and keeps its answer, also when the window closes meanwhile.
 * @returns nothing after a failure, of which the user has been told
 */
export async function fetchPeople(
  window: PlatformWindow,
  source: PeopleSource,
  options?: RequestOptions,
): Promise<Person[] | undefined> {
  const fields = { projectId: source.projectId, allUserInProject: 'true', ...source.fields }
  const { ok, reply } = await post_default<{ userList?: PersonRecord[] }>(window, phone_query_URL, fields, options)
  if (!ok || !reply.userList) return undefined
  const people = reply.userList.map(readPerson)
  // Whoever looks for a name hears only of some.
  if (source.fields?.userName) return people
  // Others need the people of a project, too: an answer that names nobody isn't worth forgetting them.
  const { cache, list, projectId, onlyReads = false } = source
  if (list) setRecord(list, reply.userList)
  if (cache && !onlyReads && (people.length > 0 || !isShared(cache))) void keepPeople(cache, projectId, people)
  return people
}

function isShared(cache: string): cache is TableName {
  return cache in tables
}

function keepPeople(cache: string, projectId: string, people: Person[]): Promise<void> {
  const table = isShared(cache) ? tables[cache] : own
  const columns: readonly string[] = table.columns
  const records: Record<string, string>[] = people.map(person => ({ ...person, proId: projectId }))
  const rows = records.map(record => columns.map(column => record[column] ?? ''))
  return SQLite_transaction([
    { sql: createStatement(cache, table) },
    { sql: `DELETE FROM ${cache} WHERE proId = ?`, values: [projectId] },
    { sql: `INSERT INTO ${cache} (${columns.join(', ')}) VALUES (${columns.map(() => '?').join(', ')})`, rows },
  ])
}
