import type { PersonRecord } from '@/contract/people'
import { readTeamGroups } from '@/components/people/teamGroups'
import { readPerson } from '@/core/projects/people'
import type { AppWindow } from '@/core/window/AppWindow'
import { isDefine, listProcess } from '@/core/values/values'
import { getText } from '@/platform/store'

interface CopyRecipients {
  /** The people, and the members of the team groups. */
  people: { name: string; role: string; mobile?: string }[]
  /** Names of people, each with a semicolon, and of groups. */
  names: string
}

/** @param ccpersonid accounts of people and ids of team groups, joined by "," */
export async function getCcpersonName(win: AppWindow, ccpersonid?: string): Promise<CopyRecipients> {
  if (!isDefine(ccpersonid)) return { people: [], names: '' }
  const ids = ccpersonid.split(',')
  const rows = await win.SQLite_selSql<PersonRecord>(
    `SELECT account, userName, roleName, mobile FROM projectPersonData
     WHERE proId = ? AND account IN (${ids.map(() => '?')})`,
    [getText('currentProId'), ...ids],
  )
  const people = rows.map(readPerson)
  const allArePeople = ids.every(id => people.some(({ account }) => account === id))
  const groups = allArePeople ? [] : ((await readTeamGroups(win)) ?? []).filter(({ id }) => ids.includes(id))
  const members = groups.flatMap(({ user }) => listProcess(user))
  return {
    people: [
      ...people.map(({ userName, roleName, mobile }) => ({ name: userName, role: roleName || '组员', mobile })),
      ...members.map(({ name, roleName, mobile }) => ({ name, role: roleName || '组员', mobile })),
    ],
    names: people.map(({ userName }) => `${userName};`).join('') + groups.map(({ groupName }) => groupName).join(';'),
  }
}
