// What was in front when the phone ended the app opens again over the main window, with what it was handed and in its project.
// Each history entry notes its window. A form is noted in the store, with how long it may come back: an installed app starts
// without its history, and an old tab must not bring back what is done.

import type { HandedTexts } from './handOff'
import { historyChanged, notedWindow, type Noted } from './history'
import { findPage } from './pages'
import type { PlatformWindow } from './PlatformWindow'
import type { ProjectView } from './projectView'
import { addressOf, pageOfAddress, stack } from './stack'
import { getRecord, getText, setText } from '../store'

export interface EndedWindow {
  address: string
  /** Whose work it is; not there at a link. */
  account?: string
  handed?: HandedTexts
  project?: ProjectView
  /** The page of the main window below. */
  main?: string
  /** Of a form, see `noteForm`; JSON has no word for ever. */
  until?: number | null
}

/** @param until it opens again by itself: for ever once it holds what isn't safe yet, and 0 when it is done with */
export function noteForm(window: PlatformWindow, until: number): void {
  window.opensUntil = until
  historyChanged()
}

export function noteWindows(): Record<'front' | 'main', Noted> | undefined {
  const windows = stack.value.filter(({ page }) => !findPage(page)?.serves)
  const main = windows.findLast(({ root }) => root)
  if (!main) return undefined
  const above = windows.slice(windows.indexOf(main) + 1)
  const form = above.findLast(({ opensUntil }) => opensUntil)
  const text = form ? JSON.stringify({ ...noteOf(form, main), until: form.opensUntil }) : ''
  if (getText('endedForm') !== text) setText('endedForm', text)
  const front = above.findLast(({ opensUntil }) => opensUntil !== 0) ?? main
  return {
    front: { address: addressOf(front), window: form ? null : noteOf(front, main) },
    main: { address: addressOf(main), window: noteOf(main, main) },
  }
}

function noteOf(window: PlatformWindow, main: PlatformWindow): EndedWindow {
  const { handed, project } = window
  return { address: addressOf(window), account: account(), handed, project, main: main.page }
}

const account = () => getRecord('userInfo')?.account ?? ''

/** At the start: what was open when the app was ended, or where a link leads. */
export function endedWindow(): EndedWindow | undefined {
  const noted = notedWindow()
  if (noted === undefined && pageOfAddress(location.hash)) return { address: location.hash }
  const form = JSON.parse(getText('endedForm') || 'null') as EndedWindow | null
  const ended = noted ?? ((form?.until ?? Infinity) > Date.now() ? form : undefined)
  return ended && (ended.account ?? account()) === account() ? ended : undefined
}
