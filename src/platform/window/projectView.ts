// The store always holds the user's own project. A window of another one lays that project over the store while it is in front,
// and while its code runs behind others: nothing has to be given back.

import type { UserRecord } from '@/contract/records'

export interface ProjectView {
  /** By stored key; null: nothing. */
  texts: Record<string, string | null>
  /** The user's role there. */
  role: Partial<UserRecord>
}

/** A window: without a view it belongs to the user's own project. */
interface Place {
  readonly project?: ProjectView
}

const own: Place = {}
let front = own
let running: Place | undefined
/** Answers for windows behind one of another project. */
let late: (() => void)[] = []

export const shownProject = () => (running ?? front).project

export function within<T>(place: Place, run: () => T): T {
  const before = running
  running = place
  try {
    return run()
  } finally {
    running = before
  }
}

export const inOwnProject = <T>(run: () => T) => within(own, run)

/** For the window stack: another window is in front. */
export function showProjectOf(window = own): void {
  front = window
  const waiting = late
  late = []
  for (const run of waiting) run()
}

/** What follows an `await` can't run within a window: it waits until the project of that window shows. */
export function whenShown(window: Place, run: () => void): void {
  if (window.project === front.project) run()
  else late.push(() => whenShown(window, run))
}
