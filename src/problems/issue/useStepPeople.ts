import { shallowRef, watch, type ShallowRef } from 'vue'
import type { Person, PersonRecord } from '@/contract/people'
import type { ProblemStep } from '@/contract/problems'
import { readPerson } from '@/core/projects/people'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'

/** Who did the steps of a problem, by account. Somebody may have left the project, and be known from another one. */
export function useStepPeople(steps: () => readonly ProblemStep[]): ShallowRef<Map<string, Person>> {
  const win = useWindow()
  const people = shallowRef(new Map<string, Person>())
  watch(steps, read, { immediate: true })
  return people

  async function read(steps: readonly ProblemStep[]) {
    const accounts = steps.map(({ personid }) => personid)
    const rows = await win.SQLite_selSql<PersonRecord>(
      `SELECT account, userName, roleName FROM projectPersonData
       WHERE account IN (${accounts.map(() => '?')}) ORDER BY proId = ?`,
      [...accounts, getText('currentProId')],
    )
    people.value = new Map(rows.map(readPerson).map(person => [person.account, person]))
  }
}
