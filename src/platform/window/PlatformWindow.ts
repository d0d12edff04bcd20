import { shallowReactive } from 'vue'
import type { Channel, Channels } from '@/contract/channels'
import type { HandedKey, PageAnswers, PageName } from '@/contract/pages'
import type { RecordKey, StoredRecords, StoredTexts, TextKey } from '@/contract/store'
import * as channels from './channels'
import type { HandedTexts } from './handOff'
import { later } from './later'
import { openDialog, type AlertOptions, type Choice, type DateOptions, type DateParts } from './dialogs'
import { historyChanged } from './history'
import { whenShown, within, type ProjectView } from './projectView'
import { findWindow, isApplication, isInFront, leave, openWindow, type Opening } from './stack'
import { getText } from '../store'
import { hostNews, hostToast, removeFormer, showFor, type Toast } from './toast'

/** Rejection of everything that a window waits for after it has closed. The window host swallows it. */
export class WindowClosed extends Error {
  override name = 'WindowClosed'
}

/** Something inside a window that the back key closes before the window itself: a sheet, a panel, a preview. */
export interface Layer {
  close: () => void
}

type AnswerOf<Name extends PageName> = Name extends keyof PageAnswers ? PageAnswers[Name] : undefined

export interface WindowPlace {
  name: string
  page: string
  query: string
  root: boolean
  slides: boolean
  /** What its opener has just written for it, or had when the app was ended over it. */
  handed?: HandedTexts
  /** Where it isn't the user's own project. */
  project?: ProjectView
}

/**
 * One open window and all rules about its life. Screens get theirs from `useWindow()`.
 *
 * After it has closed, what it waits for rejects with `WindowClosed`, and its timers and subscriptions end: code after
 * an `await` doesn't run for a screen that is gone, while `finally` does.
 */
export class PlatformWindow {
  private static count = 0
  readonly id = ++PlatformWindow.count

  readonly name: string
  readonly page: string
  readonly query: string
  readonly root: boolean
  readonly slides: boolean
  project: ProjectView | undefined
  readonly handed: HandedTexts
  /** See `noteForm`; nothing in a window that was never a form. */
  opensUntil?: number

  /** What the window host draws for this window. */
  readonly view = shallowReactive<{
    toast?: Toast
    layers: Layer[]
    /** What the user has entered here is on its way: only the way back works. */
    isSending?: boolean
  }>({ layers: [] })

  get isSending(): boolean | undefined {
    return this.view.isSending
  }

  private closed = false
  private readonly endings = new Set<() => void>()
  private readonly subscriptions = new Set<() => void>()
  private readonly shownAgain = new Set<() => void>()
  private readonly actions = new Map<string, (...args: never[]) => unknown>()
  private goBack?: () => boolean | void
  private given: unknown

  constructor(place: WindowPlace) {
    this.name = place.name
    this.page = place.page
    this.query = place.query
    this.root = place.root
    this.slides = place.slides
    this.project = place.project
    this.handed = { ...place.handed }
  }

  // --- Other windows -------------------------------------------------------------------------------------------------

  /**
   * Opens a page in a window of its own, afresh, unless the page is marked `keep`. The keys that `contract/pages` names
   * for it are written before:
   *
   *   win.open('issueDetail', { handOff: { allQuestionItem: { bugid } } })
   */
  open<Name extends PageName>(page: Name, ...[options]: Opening<Name>): void {
    openWindow(page, options)
  }

  /** Opens a picker and gives what that very picker answers, or nothing when it closes without an answer. */
  ask<Name extends PageName>(page: Name, ...[options]: Opening<Name>): Promise<AnswerOf<Name> | undefined> {
    const picker = openWindow(page, options)
    return this.whileOpen(new Promise(resolve => picker.onClosed(() => resolve(picker.given as AnswerOf<Name>))))
  }

  /** In a picker: hands the answer to the window that asked, and closes. */
  answer(value: PageAnswers[keyof PageAnswers]): void {
    this.promise(value)
    this.close()
  }

  /** In a picker: the window that asked gets this however the picker closes, also where it is still being made by then. */
  promise(value: PageAnswers[keyof PageAnswers] | Promise<PageAnswers[keyof PageAnswers] | undefined>): void {
    this.given = value
  }

  /** Removes this very window, wherever it stands in the stack, after the running code has ended. */
  close(): void {
    later(() => leave(this))
  }

  /** What the back control in the header does: the same as the phone's back key. */
  back(): void {
    const layer = this.view.layers.at(-1)
    if (layer) layer.close()
    else if (this.goBack?.() !== true && !this.root) this.close()
  }

  /** Takes the back key over; answer true when the window is to stay. */
  onBack(run: () => boolean | void): void {
    this.goBack = run
  }

  /** Closes another window by its name; a missing one means that nothing happens. */
  closeWindow(name: string): void {
    findWindow(name)?.close()
  }

  /** Offers a piece of this window's work to others under a name. */
  offer(action: string, run: (...args: never[]) => unknown): void {
    this.actions.set(action, run)
  }

  /** Runs the work that another window offers; a missing window or action means that nothing happens. */
  call(window: string, action: string, ...args: unknown[]): void {
    findWindow(window)?.run(action, args)
  }

  private run(action: string, args: unknown[]): void {
    within(this, () => this.actions.get(action)?.(...(args as never[])))
  }

  /** Runs each time the window is in front again after another one covered it. */
  onShownAgain(run: () => void): void {
    this.shownAgain.add(run)
  }

  /** For the window stack: tells the window that it is in front again. */
  showAgain(): void {
    for (const run of [...this.shownAgain]) run()
  }

  // --- Channels and values handed over -------------------------------------------------------------------------------

  publish<C extends Channel>(channel: C, message: Channels[C]): void {
    channels.publish(channel, message)
  }

  subscribe(channel: Channel, receive: (message: string) => void): () => void {
    const end = channels.subscribe(channel, message => within(this, () => receive(message)))
    this.subscriptions.add(end)
    this.onClosed(end)
    return end
  }

  /** A record that this window was handed: read once, then kept with it, also after the phone has ended the app. */
  handOff<K extends RecordKey & HandedKey>(key: K): StoredRecords[K] | undefined {
    try {
      return JSON.parse(this.handOffText(key as never)) ?? undefined
    } catch {
      return undefined
    }
  }

  /** The same for a plain text. */
  handOffText<K extends TextKey & HandedKey>(key: K): StoredTexts[K] | '' {
    return (this.handed[key] ??= within(this, () => getText(key))) as StoredTexts[K]
  }

  // --- What the user is told and asked -------------------------------------------------------------------------------

  /** Shows a text for a time, also when the window closes; time 0 keeps it until `closeToast`. */
  toast(text: string, { time = 2000, busy = false } = {}): void {
    const toast = { text, busy }
    if (time === 0) {
      if (this.closed) return
      removeFormer()
      this.view.toast = toast
      return
    }
    this.closeToast()
    showFor(time, isApplication(this) ? hostNews : hostToast, toast)
  }

  /** Closes what was to stay until now. A message that has a time stays for that. */
  closeToast(): void {
    this.view.toast = undefined
  }

  /** Takes back what the user was told last, or only this text, once it no longer holds. */
  takeBack(text = hostToast.value?.text): void {
    if (hostToast.value?.text === text) hostToast.value = undefined
  }

  /** Gives the index of the button, or nothing when the alert was closed with the back key. */
  alert(options: AlertOptions): Promise<number | undefined> {
    return this.whileOpen(openDialog(this, 'alert', options))
  }

  /** A sheet of choices from the bottom; gives the index of the tapped one. */
  choose(choices: Choice[], options: { title?: string; cancel?: string } = {}): Promise<number | undefined> {
    return this.whileOpen(openDialog(this, 'choices', { choices, ...options }))
  }

  /** The date picker, preset to a date; gives year, and month and day as two digits. */
  openDate(preset: DateOptions = {}): Promise<DateParts | undefined> {
    return this.whileOpen(openDialog(this, 'date', preset))
  }

  /** Shows something that the back key closes; call the result when it is closed otherwise. */
  addLayer(close: () => void): () => void {
    const layer: Layer = { close }
    this.view.layers = [...this.view.layers, layer]
    historyChanged()
    return () => {
      this.view.layers = this.view.layers.filter(other => other !== layer)
      historyChanged()
    }
  }

  /** Whether the user sees this window, and not one above it. */
  get isInFront(): boolean {
    return isInFront(this)
  }

  // --- Life ----------------------------------------------------------------------------------------------------------

  get isClosed(): boolean {
    return this.closed
  }

  /**
   * Gives the promise's outcome as long as the window is open; `WindowClosed` from then on. A window behind one of another
   * project gets it when its own shows again: the code that follows reads the project.
   */
  whileOpen<T>(promise: Promise<T>): Promise<T> {
    if (isApplication(this)) return promise
    return new Promise((resolve, reject) => {
      const end = () => reject(new WindowClosed(`The window ${this.name} has closed`))
      if (this.closed) return end()
      this.endings.add(end)
      const goOn = (settle: () => void) =>
        whenShown(this, () => {
          this.endings.delete(end)
          settle()
        })
      promise.then(
        value => goOn(() => resolve(value)),
        error => goOn(() => reject(error)),
      )
    })
  }

  /** Runs after a time, unless the window has closed; call the result to cancel. */
  after(milliseconds: number, run: () => void): () => void {
    const timer = setTimeout(() => {
      this.endings.delete(stop)
      within(this, run)
    }, milliseconds)
    const stop = () => clearTimeout(timer)
    this.endings.add(stop)
    return stop
  }

  /** Runs again and again until the window closes or the result is called. */
  every(milliseconds: number, run: () => void): () => void {
    const timer = setInterval(() => within(this, run), milliseconds)
    const stop = () => clearInterval(timer)
    this.endings.add(stop)
    return stop
  }

  wait(milliseconds: number): Promise<void> {
    return this.whileOpen(new Promise(resolve => setTimeout(resolve, milliseconds)))
  }

  /** Runs at once when the window has closed already. */
  onClosed(run: () => void): void {
    if (this.closed) run()
    else this.endings.add(run)
  }

  /** For the window's frame: the page has failed. It hears of nothing any more, and another one may begin. */
  forgetPage(): void {
    for (const end of this.subscriptions) end()
    this.subscriptions.clear()
    this.shownAgain.clear()
    this.actions.clear()
    this.goBack = undefined
  }

  /** For the window stack. */
  end(): void {
    if (this.closed) return
    this.closed = true
    within(this, () => {
      for (const layer of [...this.view.layers].reverse()) layer.close()
      for (const run of [...this.endings]) run()
    })
    this.endings.clear()
  }
}
