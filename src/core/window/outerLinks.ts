// Outside web pages, shown inside the app under its own header.

import type { OuterLink } from '@/contract/startup'
import { getText } from '@/platform/store'
import type { AppWindow } from './AppWindow'
import { ACTIVE_2018_URL, BASE_AI_URL } from '../server/settings'

export function openOuterLink(win: AppWindow, link: OuterLink, window = 'outerLink'): void {
  win.open('outerLink', { window, handOff: { outerLink: link } })
}

/** The activity page of the year: the only one that learns the login token. */
export function openYearReview(win: AppWindow): void {
  openOuterLink(win, { url: ACTIVE_2018_URL + getText('token'), title: '2018年度回顾' })
}

/** The address of a web page; nothing for any other kind of address. */
export function webAddress(url = ''): URL | undefined {
  if (!url) return undefined
  try {
    const address = new URL(url, document.baseURI)
    return ['http:', 'https:'].includes(address.protocol) ? address : undefined
  } catch {
    return undefined
  }
}

/** Whether the build's settings name the page: such a page may ask the app to share a picture. */
export function isConfiguredPage({ origin, pathname }: URL): boolean {
  return [ACTIVE_2018_URL, BASE_AI_URL].some(address => {
    const known = new URL(address)
    return known.origin === origin && known.pathname === pathname
  })
}
