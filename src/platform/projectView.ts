// What the store shows while a window of another project is in front. The user's own project stands in the store itself, and
// shows again as soon as such a window isn't in front any more: nothing has to be given back.

import type { UserRecord } from '@/contract/records'

export interface ProjectView {
  /** By stored key; null: nothing. */
  texts: Record<string, string | null>
  /** The user's role there. */
  role: Partial<UserRecord>
}

let shown: ProjectView | undefined

export const shownView = () => shown

export function showView(view: ProjectView | undefined): void {
  shown = view
}

/** Runs in the project of a window that may be covered; without a view in the user's own. */
export function within<T>(view: ProjectView | undefined, run: () => T): T {
  const before = shown
  shown = view
  try {
    return run()
  } finally {
    shown = before
  }
}

const roleFields = ['roleCode', 'roleName', 'officeCode', 'projectOfficeCode'] as const

/** Also of a field that is missing. */
export function roleOf(user: Partial<UserRecord>): Partial<UserRecord> {
  return Object.fromEntries(roleFields.map(field => [field, user[field]]))
}
