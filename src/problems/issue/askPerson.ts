import type { Person, Recipient } from '@/contract/people'
import type { AppWindow } from '@/core/window/AppWindow'
import { rememberKeys } from '@/platform/store'

/** Lets the user choose the rectifier or the checker of a problem. */
export async function askPerson(win: AppWindow, mode: 'fixperson' | 'checkperson'): Promise<Person | undefined> {
  return (await win.ask('selectPerson', { handOff: { projectPerson: mode } })) as Person | undefined
}

/** Lets the user change the copy recipients of a problem. */
export async function askRecipients(win: AppWindow, before: Recipient[]): Promise<Recipient[] | undefined> {
  const takeBack = rememberKeys('selectPersonInfo')
  const handOff = { projectPerson: 'ccperson', selectPersonInfo: before } as const
  const chosen = (await win.ask('selectPerson', { window: 'projectPersonel', handOff })) as Recipient[] | undefined
  takeBack(chosen !== undefined)
  return chosen
}
