// The people of the current project, as a picker lists them: first those that the phone holds, then the server's.
//
//   const people = usePeople({ cache: 'checkpersonData', fields: { showUserType: '2' } })
//   const people = usePeople({ fields: { allUserInProject: 'false', floorId } })             who handles the building

import { computed, reactive, ref } from 'vue'
import type { Person } from '@/contract/people'
import { groupByCompany, matchesPerson, type CompanyGroup } from '@/core/projects/people'
import { tellMissingProject } from '@/core/projects/projectData'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'
import { useRecord, type Loaded } from '../useRecord'
import { cachedPeople, fetchPeople, type PeopleSource } from './peopleCache'

export interface People {
  /** What is looked for: a part of a name, a role or a company. */
  text: string
  readonly groups: CompanyGroup[]
  readonly all: Loaded<Person[]>
}

interface PeopleOptions extends Omit<PeopleSource, 'projectId'> {
  /** Leaves out the person with this account. */
  without?: string
  /** Keldo's own staff, whose companies share an id, are one group under `companyId`. */
  by?: 'companyName' | 'companyId'
}

export function usePeople({ without, by, ...kind }: PeopleOptions): People {
  const win = useWindow()
  const source = { ...kind, projectId: getText('currentProId') }
  const all = useRecord(read, { copy: () => knownPeople(source.cache) })
  const text = ref('')

  const found = computed(() =>
    (all.value ?? []).filter(person => person.account !== without && matchesPerson(person, text.value)),
  )
  const groups = computed(() => groupByCompany(found.value, by))

  async function read(): Promise<Person[] | undefined> {
    if (!source.projectId) {
      await tellMissingProject(win)
      return []
    }
    const known = await knownPeople(source.cache)
    if (known && !navigator.onLine) return known
    // Who opens this kind of picker for the first time without a network chooses from everybody in the project.
    const others = known ?? (await knownPeople('projectPersonData'))
    const options = { noToast: true, quiet: !navigator.onLine, isKnown: Boolean(others) }
    return (await win.whileOpen(fetchPeople(win, source, options))) ?? others
  }

  async function knownPeople(cache?: string): Promise<Person[] | undefined> {
    const people = await win.whileOpen(cachedPeople({ ...source, cache }))
    return people.length > 0 ? people : undefined
  }

  return reactive({ text, groups, all })
}
