// What the flows are written with: a sample server of their own, and people with their phones.
//
//   import { expect, test } from './phone'
//
//   test('a notice reaches the contractor', async ({ phone, server }) => {
//     const gcs = await phone('gcs')
//     const sgy = await phone('sgy', { language: 'en_us' })
//     await gcs.open('noticeList')
//     await gcs.tap('发送')
//     await sgy.sees('New notice')
//   })
//
// Who logs in stands in their first main window, with the data of the first sample project on the phone; `phone()` stands
// at the login. A test fails when the app throws anywhere, also when nobody sees it.

import { test as base, chromium, expect, type BrowserContext, type Locator, type Page } from '@playwright/test'
import { fileURLToPath } from 'node:url'
import config from '../playwright.config'
import { createServer, type SampleServer } from '../server/createServer'
import { samplePassword } from '../server/people'
import type { PageName } from '../src/contract/pages'

export { expect }

interface PhoneOptions {
  language?: 'zh_cn' | 'en_us'
  /** Names of the projects whose data the person downloads after the login. */
  projects?: string[]
  /** Keys and texts that the phone has stored when the person begins, logged in or not. */
  stored?: Record<string, string>
  /** A phone on which the app has never been started. */
  fresh?: boolean
  /** In place of the test's own. */
  server?: SampleServer
}

export interface Fixtures {
  server: SampleServer
  phone: (account?: string, options?: PhoneOptions) => Promise<Phone>
}

export const builtApp = fileURLToPath(new URL('../dist', import.meta.url))

export const test = base.extend<Fixtures>({
  // eslint-disable-next-line no-empty-pattern -- the test tool reads from the pattern what a fixture needs
  server: async ({}, use) => {
    const server = await createServer({ app: builtApp })
    await use(server)
    await server.close()
  },

  phone: async ({ browser, server }, use) => {
    const phones: Phone[] = []
    await use(async (account, options) => {
      const phone = await startPhone(await browser.newContext(), { server, ...options })
      phones.push(phone)
      if (account) await phone.logIn(account, options)
      return phone
    })
    for (const { context } of phones) await context.close()
    expect(phones.flatMap(({ failures }) => failures)).toEqual([])
  },
})

/** A browser that keeps what it stores in a folder when it is closed. */
export async function launchBrowser(
  storage: string,
  options?: Parameters<typeof chromium.launchPersistentContext>[1],
): Promise<BrowserContext> {
  const { launchOptions, ...phone } = config.use!
  const context = await chromium.launchPersistentContext(storage, { ...launchOptions, ...phone, ...options })
  await letFunctionsIn(context)
  return context
}

/** The measurements' loader names functions by a helper of its own, also in those that are handed to a page. */
export async function letFunctionsIn(context: BrowserContext): Promise<void> {
  await context.addInitScript('globalThis.__name = named => named')
}

let isPatient = false

/** Tests tap sooner than people can have read what lies there. The app takes no such tap: they look, and tap again. */
export async function tapLikePeople(page: Page): Promise<void> {
  await page.addInitScript(noteIgnoredTaps)
  if (isPatient) return
  isPatient = true
  const all = Object.getPrototypeOf(page.locator('html')) as Locator
  const { tap } = all
  all.tap = async function (this: Locator, options) {
    await tap.call(this, options)
    if (options?.trial) return
    const page = this.page()
    // The tap may have ended the page.
    const isIgnored = await page.evaluate(() => Reflect.get(window, 'isIgnored')).catch(() => false)
    if (!isIgnored) return
    await page.waitForTimeout(400)
    await this.tap(options)
  }
}

/** A tap that the app ignores gets no further than the window. */
function noteIgnoredTaps(): void {
  addEventListener('pointerdown', () => Reflect.set(window, 'isIgnored', true), true)
  document.addEventListener('pointerdown', () => Reflect.set(window, 'isIgnored', false), true)
}

/** Ends the browser like a battery that dies. */
export async function cutPower(page: Page): Promise<void> {
  const session = await page.context().newCDPSession(page)
  const ended = page.context().waitForEvent('close')
  void session.send('Browser.crash').catch(() => {})
  await ended
}

/** A phone on which the app has just been started. */
export async function startPhone(
  context: BrowserContext,
  { server, language = 'zh_cn', stored, fresh = false }: PhoneOptions & { server: SampleServer },
): Promise<Phone> {
  const phone = new Phone(await context.newPage(), context)
  await tapLikePeople(phone.page)
  await context.addInitScript(postponeInstallation)
  const storing = await context.addInitScript(
    texts => {
      for (const [key, text] of Object.entries(texts)) localStorage.setItem(key, text)
    },
    { ...(!fresh && { isFristTime: '20181130', LANGUAGE: language }), ...stored },
  )
  await phone.page.goto(server.url)
  await phone.front.waitFor()
  await storing.dispose()
  return phone
}

export class Phone {
  /** What the app threw or reported as an error; a test that provokes one empties this. */
  failures: string[] = []

  constructor(
    readonly page: Page,
    readonly context: BrowserContext,
  ) {
    page.on('pageerror', error => this.failures.push(error.stack ?? error.message))
    page.on('console', message => {
      const isNetwork = message.text().startsWith('Failed to load resource')
      if (message.type() === 'error' && !isNetwork) this.failures.push(message.text())
    })
  }

  async logIn(account: string, { projects = ['云栖花园'], stored = {} }: PhoneOptions = {}): Promise<void> {
    await this.fillIn(account, samplePassword)
    await expect(this.window('login')).toHaveCount(0)
    await this.downloadProjects(projects)
    await this.store(stored)
  }

  async fillIn(account: string, password: string): Promise<void> {
    await this.front.locator('[name=account]').fill(account)
    await this.front.locator('[name=password]').fill(password)
    await this.front.locator('[type=submit]').tap()
  }

  /** After the first login on a phone, whoever has several projects is asked which to download. */
  private async downloadProjects(names: string[]): Promise<void> {
    const list = this.window('myProjectList')
    await this.page.waitForFunction(() => localStorage.getItem('projectList'))
    if ((await list.count()) === 0) return
    for (const name of names) {
      const project = list.locator('.project', { hasText: name })
      await project.locator('.download').tap()
      await expect(project.locator('.done')).toBeVisible({ timeout: 30_000 })
    }
    await this.back()
    await expect(list).toHaveCount(0)
  }

  /** The open windows, or those of one name, covered or not. */
  window(name?: string): Locator {
    return this.page.locator(name ? `[data-window="${name}"]` : '[data-window]')
  }

  /** The window that the person has before them. */
  get front(): Locator {
    return this.page.locator('[data-window]:not([inert])')
  }

  async stands(window: string): Promise<void> {
    await expect(this.front).toHaveAttribute('data-window', window)
  }

  /** Goes straight to a page, as a link from outside would. */
  async open(page: PageName, query: Record<string, string | number> = {}): Promise<void> {
    const text = new URLSearchParams(Object.entries(query).map(([name, value]) => [name, String(value)]))
    await this.page.evaluate(() => Reflect.set(window, 'isBefore', true))
    await this.page.goto(`${new URL(this.page.url()).origin}/#/${page}${text.size > 0 ? `?${text}` : ''}`)
    // The running app starts there by itself; until then its former windows are in front.
    await this.page.waitForFunction(() => !Reflect.has(window, 'isBefore'))
    await this.stands(String(query.window ?? page))
  }

  /** Taps what bears this text, in the window in front or in a dialog. */
  async tap(text: string | RegExp): Promise<void> {
    await this.shown(text).and(this.page.locator(':not(.toast)')).first().tap()
  }

  /** A cell of the grid in front, by its whole name: "1层" isn't "11层". */
  cell(name: string): Locator {
    return this.front.locator('.cell-grid button', { has: this.page.getByText(name, { exact: true }) })
  }

  async sees(text: string | RegExp): Promise<void> {
    await expect(this.shown(text).first()).toBeVisible()
  }

  private shown(text: string | RegExp): Locator {
    return this.page.getByText(text).and(this.page.locator(':not([inert] *)')).filter({ visible: true })
  }

  /** The phone's back key. No thumb is there before a new window has its history entry. */
  async back(): Promise<void> {
    await this.rest()
    await this.page.evaluate(async () => {
      const travelled = new Promise(resolve => addEventListener('popstate', resolve, { once: true }))
      history.back()
      await travelled
    })
  }

  /** A window that has just come in front has its history entry a moment later. */
  async rest(): Promise<void> {
    await this.page.evaluate(() => new Promise(resolve => requestIdleCallback(resolve, { timeout: 1000 })))
  }

  async reload(): Promise<void> {
    await this.rest()
    await this.page.reload()
    await this.window().first().waitFor({ state: 'attached' })
  }

  /** Ends the app and leaves its files to the test. A step back that is still under way would cancel that. */
  async end(): Promise<void> {
    await expect(() => this.page.goto(new URL('/manifest.webmanifest', this.page.url()).href)).toPass()
  }

  async store(texts: Record<string, string>): Promise<void> {
    await this.page.evaluate(texts => {
      for (const [key, text] of Object.entries(texts)) localStorage.setItem(key, text)
    }, texts)
  }

  async stored(key: string): Promise<string | null> {
    return this.page.evaluate(key => localStorage.getItem(key), key)
  }

  /** Taps something that asks for pictures, and gives some. */
  async givePhotos(target: Locator, count = 1): Promise<void> {
    const chooser = this.page.waitForEvent('filechooser')
    await target.tap()
    const buffer = await this.page.screenshot({ type: 'jpeg' })
    const name = (index: number) => `photo${index + 1}.jpg`
    const photos = Array.from({ length: count }, (_, index) => ({ name: name(index), mimeType: 'image/jpeg', buffer }))
    await (await chooser).setFiles(photos)
  }

  /** Adds photos to the form in front: from the album, or one from the camera, on which nothing is drawn. */
  async addPhoto({ count = 1, camera = false } = {}): Promise<void> {
    const photos = this.front.locator('.photo-field .full')
    const before = await photos.count()
    await this.tap('点击上传')
    await this.givePhotos(this.page.getByText(camera ? '拍照' : '相册'), count)
    if (camera) await this.tap(/^完成$/)
    await expect(photos).toHaveCount(before + count)
  }

  /** A busy phone: from now on pictures are read and written only when the result is called. */
  async holdPictures(): Promise<() => Promise<void>> {
    await this.page.evaluate(() => {
      const { postMessage } = Worker.prototype
      const held: (() => void)[] = []
      Worker.prototype.postMessage = function (this: Worker, ...message: unknown[]) {
        const ask = () => void Reflect.apply(postMessage, this, message)
        if ((message[0] as { name?: string }).name === 'render') held.push(ask)
        else ask()
      }
      const letOn = () => {
        Worker.prototype.postMessage = postMessage
        for (const ask of held) ask()
      }
      Object.assign(window, { letOn })
    })
    return () => this.page.evaluate('letOn()')
  }

  /** @param from how far below the top the finger begins */
  async pullDown(from: number): Promise<void> {
    const session = await this.context.newCDPSession(this.page)
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', y?: number) =>
      session.send('Input.dispatchTouchEvent', { type, touchPoints: y ? [{ x: 200, y }] : [] })
    await touch('touchStart', from)
    for (const distance of [20, 80, 150]) await touch('touchMove', from + distance)
    await touch('touchEnd')
  }

  /** Without a network, and with the whole app on the phone, as after any start of some seconds. */
  async goOffline(): Promise<void> {
    await this.install()
    await this.context.setOffline(true)
  }

  async goOnline(): Promise<void> {
    await this.context.setOffline(false)
  }

  /** Waits until the phone holds the whole app. */
  async install(): Promise<void> {
    await this.page.evaluate(async () => {
      await Reflect.get(window, 'install')?.()
      await navigator.serviceWorker.ready
      while (!navigator.serviceWorker.controller) await new Promise(resolve => setTimeout(resolve, 20))
    })
  }
}

/** Most flows never go offline: they needn't wait until the phone has fetched the whole app. */
function postponeInstallation(): void {
  // A page shown in a frame may not even ask for it.
  if (window !== top) return
  const { serviceWorker } = navigator
  if (!serviceWorker) return
  const register = serviceWorker.register.bind(serviceWorker)
  serviceWorker.register = (...args) =>
    new Promise(resolve => Reflect.set(window, 'install', () => register(...args).then(resolve)))
}
