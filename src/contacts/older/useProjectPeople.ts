// The people of the current project by company, Keldo's own staff in one group: first those that the phone holds, then
// the server's.
//
//   const people = useProjectPeople({ search: text })
//   const people = useProjectPeople({ keeps: true })
//
//   <ProjectPeople :people />

import { watch, type Ref } from 'vue'
import { useRecord, type Loaded, type RecordOptions } from '@/components/useRecord'
import type { PersonRecord } from '@/contract/people'
import { groupByCompany, readPerson, type CompanyGroup } from '@/core/projects/people'
import { tellMissingProject } from '@/core/projects/projectData'
import { contactSources } from '@/core/reference/projectPeople'
import { replaceRows } from '@/core/reference/replaceRows'
import { phone_query_URL } from '@/core/server/endpoints'
import { SQLite_transaction } from '@/core/storage/database'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'

interface Options extends Pick<RecordOptions<unknown>, 'waits'> {
  /** A part of the names; a change of it asks the phone and the server again. */
  search?: Ref<string>
  /** The server's answer takes the place of what the phone holds. */
  keeps?: boolean
  /** Shows only what comes from the server. */
  fresh?: boolean
}

export type ProjectPeople = Loaded<CompanyGroup[]>

export function useProjectPeople({ search, keeps, fresh, waits }: Options = {}): ProjectPeople {
  const win = useWindow()
  let searches = false

  const people: ProjectPeople = useRecord(
    async options => {
      const projectId = getText('currentProId')
      if (!projectId) {
        await tellMissingProject(win)
        return []
      }
      const fields = { projectId, allUserInProject: 'true', ...(searches && { userName: search!.value }) }
      const { ok, reply } = await win.post_default<{ userList?: PersonRecord[] }>(phone_query_URL, fields, options)
      if (!ok) return undefined
      if (keeps && reply.userList) void keepPeople(projectId, reply.userList)
      return byCompany(reply.userList ?? [])
    },
    { copy: fresh ? undefined : readCopy, waits },
  )

  if (search)
    watch(search, () => {
      searches = true
      void people.reload()
    })

  async function readCopy(): Promise<CompanyGroup[] | undefined> {
    // Here "%" and "_" stand for any characters.
    const rows = await win.SQLite_selSql<PersonRecord>(
      'SELECT * FROM projectPersonData WHERE proId = ? AND userName LIKE ? ORDER BY companyId, rowid',
      [getText('currentProId'), `%${search?.value ?? ''}%`],
    )
    return rows.length > 0 ? byCompany(rows) : undefined
  }

  return people
}

function byCompany(people: PersonRecord[]): CompanyGroup[] {
  return groupByCompany(people.map(readPerson), 'companyId')
}

function keepPeople(projectId: string, people: PersonRecord[]): Promise<void> {
  const sources = { ...contactSources, isKeldo: 'flag' }
  return SQLite_transaction(replaceRows('projectPersonData', { proId: projectId }, people, sources))
}
