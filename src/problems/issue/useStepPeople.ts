import { shallowRef, watch, type ShallowRef } from 'vue'
import type { ProblemStep } from '@/contract/problems'
import { useWindow } from '@/core/window/useWindow'
import { getText } from '@/platform/store'

interface Person {
  account: string
  userName: string
  roleName: string
}

/** Who did the steps of a problem, by account. Somebody may have left the project, and be known from another one. */
export function useStepPeople(steps: () => readonly ProblemStep[]): ShallowRef<Map<string, Person>> {
  const win = useWindow()
  const people = shallowRef(new Map<string, Person>())
  watch(steps, read, { immediate: true })
  return people

  async function read(steps: readonly ProblemStep[]) {
    const accounts = steps.map(({ personid }) => personid)
    const rows = await win.SQLite_selSql<Person>(
      `SELECT account, userName, roleName FROM projectPersonData
       WHERE account IN (${accounts.map(() => '?')}) ORDER BY proId = ?`,
      [...accounts, getText('currentProId')],
    )
    people.value = new Map(rows.map(person => [person.account, person]))
  }
}
