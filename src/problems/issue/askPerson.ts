import type { Person } from '@/contract/people'
import type { AppWindow } from '@/core/window/AppWindow'
import { setText } from '@/platform/store'

/** Lets the user choose the rectifier or the checker of a problem. */
export function askPerson(win: AppWindow, mode: 'fixperson' | 'checkperson'): Promise<Person | undefined> {
  setText('projectPerson', mode)
  return win.ask<Person>('selectPerson')
}
