// The people of the current project, as a picker lists them: first those that the phone holds, then the server's.
//
//   const people = usePeople({ cache: 'checkpersonData', fields: { showUserType: '2' } })

import { computed, reactive, ref, shallowRef } from 'vue'
import type { Person } from '@/contract/people'
import { t } from '@/core/texts/language'
import { groupByCompany, matchesPerson, type CompanyGroup } from '@/core/projects/people'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'
import { cachedPeople, fetchPeople, type PeopleSource } from './peopleCache'

export interface People {
  /** What is looked for: a part of a name, a role or a company. */
  text: string
  readonly groups: CompanyGroup[]
  readonly state: 'loading' | 'loaded' | 'failed'
  load: () => Promise<void>
}

export function usePeople(kind: Omit<PeopleSource, 'projectId'>): People {
  const win = useWindow()
  const source = { ...kind, projectId: getText('currentProId') }
  const people = shallowRef<Person[]>([])
  const text = ref('')
  const state = ref<People['state']>('loading')

  const found = computed(() => people.value.filter(person => matchesPerson(person, text.value)))
  const groups = computed(() => groupByCompany(found.value))

  async function load() {
    if (!source.projectId) {
      state.value = 'loaded'
      const text = t('ID_SYNCHRONIZE_THE_DATA_FIRST')
      await win.alert({ title: t('ID_NOTIFICATION'), text, buttons: [t('ID_CONFIRM')] })
      return
    }
    state.value = 'loading'
    people.value = await win.whileOpen(cachedPeople(source))
    const known = people.value.length > 0
    if (known) state.value = 'loaded'
    if (known && !navigator.onLine) return

    const fresh = await win.whileOpen(fetchPeople(win, source, { noToast: true, quiet: !navigator.onLine }))
    if (fresh) people.value = fresh
    // Who opens this kind of picker for the first time without a network chooses from everybody in the project.
    else if (!known) people.value = await win.whileOpen(cachedPeople({ ...source, cache: 'projectPersonData' }))
    state.value = fresh || people.value.length > 0 ? 'loaded' : 'failed'
  }

  void load()
  return reactive({ text, groups, state, load })
}
