// What the contact search finds: people and companies, team groups, or the members of team groups.

import type { ContactRow, ContactTeam, RecentContact } from '@/contract/contacts'
import type { StoredTexts } from '@/contract/store'
import type { AppWindow } from '@/core/window/AppWindow'
import { getText } from '@/platform/store'
import { contactOf } from './calls'
import { selectContactListDataBase, selectListTeamGroups, selectListTeamGroupUserInfos } from './lookups'

export interface Found {
  keyword?: string
  people?: { contact: RecentContact; company: string }[]
  companies?: ContactRow[]
  teams?: ContactTeam[]
  members?: RecentContact[]
}

type Search = (win: AppWindow, keyword: string) => Promise<Found>

export const searches: Record<StoredTexts['contactSearchFlag'] | 'people', Search> = {
  async people(win, keyword) {
    if (!keyword) return {}
    return sortOut(await selectContactListDataBase(win, keyword, getText('currentProId')), keyword)
  },

  async myClass(win, keyword) {
    return keyword ? { keyword, teams: await selectListTeamGroups(win, keyword) } : {}
  },

  async teamMembers(win, keyword) {
    return { keyword, members: (await selectListTeamGroupUserInfos(win, keyword)).map(contactOf) }
  },
}

/** People whose own name holds the keyword, and the companies of the others; capitals count. */
export function sortOut(rows: readonly ContactRow[], keyword: string): Found {
  const people = rows.filter(({ userName }) => userName.includes(keyword))
  const companies = new Map<string, ContactRow>()
  for (const row of rows)
    if (!row.userName.includes(keyword) && row.companyName.includes(keyword) && !companies.has(row.companyId))
      companies.set(row.companyId, row)
  return {
    keyword,
    people: people.map(row => ({ contact: contactOf(row), company: row.companyName })),
    companies: [...companies.values()],
  }
}
