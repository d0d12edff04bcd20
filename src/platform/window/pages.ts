// Which page names there are. Every area lists its own in `<area>/pages.ts`; the app collects them by pattern.

import type { Component } from 'vue'
import type { PageName } from '@/contract/pages'

type LoadPage = () => Promise<{ default: Component }>

export interface Page {
  load: LoadPage
  /** A main window or the login: one press on back leaves the app there. */
  root?: boolean
  /** Comes forward as it is when it is opened again, instead of starting afresh. */
  keep?: boolean
  /** Works for the window under it, as an editor does: a reload opens that one. */
  serves?: boolean
  /** Stands over the window below, which stays in sight. */
  over?: boolean
  /** Opens by its address also when nobody is logged in, over the login: a reload leads back to it. */
  withoutLogin?: boolean
}

/** `name: () => import('./name.vue')`, or a record with more options. `contract/pages` tells how to name a page. */
export type Pages = { [Name in PageName]?: LoadPage | Page }

const pages = new Map<string, Page>()
const loaded = new Map<string, Component>()
let missingPage: Page | undefined

export function addPages(more: Record<string, LoadPage | Page>): void {
  for (const [name, page] of Object.entries(more)) pages.set(name, typeof page === 'function' ? { load: page } : page)
}

/** Shown in place of a page that isn't there yet. */
export function setMissingPage(load: LoadPage): void {
  missingPage = { load }
}

export function findPage(name: string): Page | undefined {
  return pages.get(name) ?? missingPage
}

/** For a name that comes from outside, as an address does. */
export function pageExists(name: string): name is PageName {
  return pages.has(name)
}

/** The page's component if it was shown before: such a window opens within a frame. */
export function loadedPage(name: string): Component | undefined {
  return loaded.get(name)
}

export async function loadPage(name: string): Promise<Component> {
  const page = findPage(name)
  if (!page) throw new Error(`There is no page ${name}`)
  const { default: component } = await page.load()
  loaded.set(name, component)
  return component
}
