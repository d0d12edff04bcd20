// Lists under the first letters of initials, as in a phone book.

import type { ContactRow } from '@/contract/contacts'
import type { UserRecord } from '@/contract/records'
import { isSame } from '@/core/values/values'

/** Capital letters come before small ones. Who has no initials comes last; equals keep their order. */
export function sortByInitials<Row>(rows: readonly Row[], initialsOf: (row: Row) => string): Row[] {
  return [...rows].sort((one, other) => {
    const [first, second] = [initialsOf(one), initialsOf(other)]
    if (!first || !second) return Number(!first) - Number(!second)
    return first < second ? -1 : Number(first > second)
  })
}

/** Sorted rows by letter; "#" stands for none. */
export function byLetter<Row>(rows: readonly Row[], initialsOf: (row: Row) => string): Map<string, Row[]> {
  const letters = new Map<string, Row[]>()
  for (const row of rows) {
    const letter = initialsOf(row).charAt(0) || '#'
    letters.set(letter, [...(letters.get(letter) ?? []), row])
  }
  return letters
}

/** A row for each company among the people of a project. */
export function companiesOf(people: readonly ContactRow[]): ContactRow[] {
  const companies = new Map<string, ContactRow>()
  for (const person of sortByInitials(people, ({ companyInitial }) => companyInitial))
    if (!companies.has(person.companyId)) companies.set(person.companyId, person)
  return [...companies.values()]
}

/** The user's company, if it has people in the project; for Keldo's own staff the last one of Keldo. */
export function ownCompany(
  people: readonly ContactRow[],
  user: Pick<UserRecord, 'isKeldo' | 'companyId'> | undefined,
): ContactRow | undefined {
  return sortByInitials(people, ({ companyInitial }) => companyInitial).findLast(({ flag, companyId }) =>
    isSame(user?.isKeldo, 1) ? isSame(flag, 1) : isSame(companyId, user?.companyId),
  )
}
