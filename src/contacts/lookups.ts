// Looks people and team groups up in the phone's own tables, so that contacts work without a network.

import type { ContactMember, ContactRow, ContactTeam } from '@/contract/contacts'
import type { TableName } from '@/contract/tables'
import { toStr } from '@/core/values/values'
import type { AppWindow } from '@/core/window/AppWindow'
import { getText } from '@/platform/store'

interface Lookup {
  table: TableName
  /** The column that says whose rows they are. */
  owner: string
  /** One of these contains the keyword. */
  searched: string[]
  order: string
}

/** The people of a project; with a keyword those whose own name or whose company's name contains it. */
export function selectContactListDataBase(win: AppWindow, keyword: string, projectId: string): Promise<ContactRow[]> {
  const searched = ['userName', 'companyName']
  return find(win, { table: 'projectPersonDataNew', owner: 'proId', searched, order: 'companyId' }, projectId, keyword)
}

/** The user's team groups. */
export function selectListTeamGroups(win: AppWindow, keyword: string): Promise<ContactTeam[]> {
  const searched = ['groupName', 'groupInitial', 'groupInitialAll']
  const lookup = { table: 'listTeamGroups', owner: 'account', searched, order: 'groupInitialAll' } as const
  return find(win, lookup, getText('account'), keyword)
}

/** The members of all team groups that the user has looked at. */
export function selectListTeamGroupUserInfos(win: AppWindow, keyword: string): Promise<ContactMember[]> {
  const searched = ['name', 'userInitial', 'userInitialAll']
  const lookup = { table: 'listTeamGroupUserInfos', owner: 'account', searched, order: 'userInitialAll' } as const
  return find(win, lookup, getText('account'), keyword)
}

async function find<Row extends object>(
  win: AppWindow,
  { table, owner, searched, order }: Lookup,
  value: string,
  keyword: string,
): Promise<Row[]> {
  const found = searched.map(column => `${column} LIKE ? ESCAPE '\\'`).join(' OR ')
  const pattern = `%${keyword.replace(/[\\%_]/g, '\\$&')}%`
  const rows = await win.SQLite_selSql<Row>(
    `SELECT * FROM ${table} WHERE ${owner} = ? ${keyword ? `AND (${found})` : ''} ORDER BY ${order}, rowid`,
    [value, ...(keyword ? searched.map(() => pattern) : [])],
  )
  return rows.map(withoutMarkers)
}

/** The tables write "undefined" for what a reply lacks. */
function withoutMarkers<Row extends object>(row: Row): Row {
  return Object.fromEntries(Object.entries(row).map(([column, value]) => [column, toStr(value)])) as Row
}
