// The stack of open windows: the last one is in front.

import { shallowRef } from 'vue'
import type { HandOff, PageName } from '@/contract/pages'
import { noteWindows } from './endedWindow'
import { handOver, type HandedTexts, type HandedValues } from './handOff'
import { followHistory, historyChanged } from './history'
import { findPage } from './pages'
import type { PlatformWindow, WindowPlace } from './PlatformWindow'
import { shownProject, showProjectOf, type ProjectView } from './projectView'

export interface OpenOptions {
  /** The window's name, where it isn't called like its page. */
  window?: string
  /** A window of the same name, which would close, stays open below. */
  another?: boolean
  /** Parameters for the page, read there with `GetRequest`. */
  query?: string | Record<string, string | number>
  /** Main windows appear at once, the others slide in, unless this says otherwise. */
  slides?: boolean
}

/** How a page is opened: without options where it needs no keys. */
export type Opening<Name extends PageName> =
  object extends HandOff<Name>
    ? [options?: keyof HandOff<Name> extends never ? OpenOptions : OpenOptions & { handOff?: HandOff<Name> }]
    : PageName extends Name
      ? [options?: OpenOptions] // A name that no page has: it alone is reported.
      : [options: OpenOptions & { handOff: HandOff<Name> }]

interface Setup {
  createWindow: (place: WindowPlace) => PlatformWindow
  /** Called when the last window has closed. */
  whenEmpty: () => void
}

export const stack = shallowRef<readonly PlatformWindow[]>([])

/** The application's own window: it never closes, and stands above all others. */
let application: PlatformWindow | undefined
let setup: Setup

export function startWindows(options: Setup): PlatformWindow {
  setup = options
  application = options.createWindow({
    name: 'application',
    page: '',
    query: '',
    root: true,
    slides: false,
  })
  followHistory({ wanted: countOfEntries, notes: noteWindows, back: goBack })
  document.addEventListener('visibilitychange', noteSight)
  return application
}

/** Milliseconds after which what a main window says may no longer hold: that something is due today, for one. */
const longAway = 5 * 60_000
let lastSeen = 0

/** A main window that comes back into sight after a while is shown again; others hold what the user is working on. */
function noteSight(): void {
  const front = frontWindow()
  if (document.visibilityState === 'hidden') lastSeen = Date.now()
  else if (front?.root && Date.now() - lastSeen > longAway) front.showAgain()
}

export function frontWindow(): PlatformWindow | undefined {
  return stack.value.at(-1)
}

export function isInFront(window: PlatformWindow): boolean {
  return window === frontWindow()
}

export function applicationWindow(): PlatformWindow | undefined {
  return application
}

export function isApplication(window: PlatformWindow): boolean {
  return window === application
}

export function findWindow(name: string): PlatformWindow | undefined {
  return stack.value.findLast(window => window.name === name)
}

function frontChanged(): void {
  showProjectOf(frontWindow())
  historyChanged()
}

/** The user goes on to another project: what is open above the main windows stays in the former one. */
export function keepProject(former: ProjectView): void {
  for (const window of stack.value) if (!window.root) window.project ??= former
  frontChanged()
}

/**
 * Opens any page; windows have `open` and `ask` for it, which know what each page is handed.
 * @param before what the window had been handed when the app was ended
 */
export function openWindow(
  page: string,
  options: OpenOptions & { handOff?: unknown } = {},
  before?: HandedTexts,
): PlatformWindow {
  const name = options.window ?? page
  const present = findWindow(name)
  const { keep = false, root: isMain = false } = findPage(page) ?? {}
  // In a window of another name a main page stands over what has opened it.
  const root = isMain && name === page
  const project = root ? undefined : shownProject()
  const handed = before ?? handOver((options.handOff ?? {}) as HandedValues)
  if (present && keep && present.page === page) {
    bringForward(present)
    return present
  }
  const query = queryText(options.query)
  const slides = options.slides ?? !root
  const opened = setup.createWindow({ name, page, query, root, slides, handed, project })
  stack.value = [...stack.value, opened]
  frontChanged()
  if (!options.another) present?.close()
  return opened
}

function bringForward(window: PlatformWindow): void {
  if (isInFront(window)) return frontChanged()
  stack.value = [...stack.value.filter(other => other !== window), window]
  frontChanged()
  window.showAgain()
}

/** Takes a window off the stack; the one below it, if it was in front, is shown again. */
export function leave(window: PlatformWindow): void {
  if (!stack.value.includes(window)) return
  const wasInFront = isInFront(window)
  window.end()
  stack.value = stack.value.filter(other => other !== window)
  frontChanged()
  if (stack.value.length === 0) setup.whenEmpty()
  else if (wasInFront) frontWindow()?.showAgain()
}

// --- Back key and address ----------------------------------------------------------------------------------------------

/** Each window above the front-most main window, and each layer, has one history entry that a back press takes away. */
function countOfEntries(): number {
  let entries = application?.view.layers.length ?? 0
  for (const window of [...stack.value].reverse()) {
    entries += window.view.layers.length
    if (window.root) break
    entries += 1
  }
  return entries
}

function goBack(): void {
  const layer = application?.view.layers.at(-1)
  if (layer) layer.close()
  else frontWindow()?.back()
}

/** `#/` with the page, its query, and `window=` where the window isn't called like its page. */
export function addressOf({ page, name, query }: PlatformWindow): string {
  const parts = [query, name === page ? '' : `window=${encodeURIComponent(name)}`].filter(Boolean)
  return `#/${page}${parts.length > 0 ? `?${parts.join('&')}` : ''}`
}

/** The page that the address names, as it would be opened. */
export function pageOfAddress(hash: string): { page: string; options: OpenOptions } | undefined {
  const [, page = '', query = ''] = /^#\/([^?]+)\??(.*)$/.exec(hash) ?? []
  if (!page) return undefined
  const parts = query.split('&').filter(Boolean)
  const window = parts.find(part => part.startsWith('window='))?.slice('window='.length)
  return {
    page,
    options: {
      window: window && decode(window),
      query: parts.filter(part => !part.startsWith('window=')).join('&'),
    },
  }
}

/** What was encoded for an address. Somebody may have typed it: what can't be decoded stays as it is. */
export function decode(text: string): string {
  try {
    return decodeURIComponent(text)
  } catch {
    return text
  }
}

function queryText(query: OpenOptions['query'] = ''): string {
  if (typeof query === 'string') return query.replace(/^\?/, '')
  return Object.entries(query)
    .map(([name, value]) => `${name}=${encodeURIComponent(value)}`)
    .join('&')
}
