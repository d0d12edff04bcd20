import type { Work } from '@/contract/queues'
import { PlatformWindow } from '@/platform/window/PlatformWindow'
import type { DateOptions, DateParts } from '@/platform/window/dialogs'
import type { PicturePlan } from '@/platform/files/renderPicture'
import { decode, findWindow } from '@/platform/window/stack'
import { SQLite_exeSql, SQLite_selSql, SQLite_transaction, type Step, type Value } from '../storage/database'
import { formatDate } from '../texts/dates'
import { addressesOf, uprightImages, type ListedImage } from '../values/images'
import { getString, type LanguageKey } from '../texts/language'
import {
  choosePhotos,
  keepPicture,
  takePhoto,
  type AlbumOptions,
  type NewPhotos,
  type PhotoOptions,
} from '../storage/photos'
import { readQuery } from '../values/query'
import type { Outcome } from '../server/outcome'
import { post_default, type RequestOptions } from '../server/request'
import type { RequestFields } from '../server/requestFields'
import { newName } from '../values/uuid'
import { isDefine } from '../values/values'

/**
 * What a screen has of the world outside: its window, other windows, channels, requests, toasts, timers. After the
 * window has closed, whatever it awaits rejects with `WindowClosed`.
 */
export class AppWindow extends PlatformWindow {
  private readonly coming = new Set<Promise<boolean>>()
  /** What is entered here to be sent. It has the same name after the phone has ended the app. */
  work: Work = { name: (this.handed.work ??= newName()) }

  /**
   * A form in this window holds what is still on its way: it isn't sent or saved before that is there, or has failed.
   * @param work answers false where something is missing, of which the user has been told
   */
  needs(work: Promise<unknown>): void {
    const ended = work.then(
      came => came !== false,
      () => true,
    )
    this.coming.add(ended)
    void ended.then(() => this.coming.delete(ended))
  }

  get lacksWhatItNeeds(): boolean {
    return this.coming.size > 0
  }

  /**
   * Waits for it; what has been entered stays as it is meanwhile. Where something is missing then, the form stays, and only the
   * next tap goes on without it.
   */
  async hasWhatItNeeds(): Promise<boolean> {
    if (!this.lacksWhatItNeeds) return true
    let isComplete = true
    this.view.isSending = true
    try {
      while (this.lacksWhatItNeeds)
        isComplete = (await this.whileOpen(Promise.all(this.coming))).every(Boolean) && isComplete
    } finally {
      this.view.isSending = false
    }
    return isComplete
  }

  /**
   * Asks the API server. The user is told of a failure before this answers, so a caller only has to stop:
   *
   *   const detail = await win.post_default<ProblemDetail>(newBugs_detail_URL, { bugid })
   *   if (!detail.ok) return
   */
  post_default<T>(url: string, param: RequestFields = {}, options?: RequestOptions): Promise<Outcome<T>> {
    return this.whileOpen(post_default<T>(this, url, param, options))
  }

  /** The rows of a query; a table that doesn't exist yet has none. Any other failure rejects with `DatabaseFailure`. */
  SQLite_selSql<T>(sql: string, values?: Value[]): Promise<T[]> {
    return this.whileOpen(SQLite_selSql<T>(sql, values))
  }

  /** Runs one statement; rejects with `DatabaseFailure`, which the user is told when nobody catches it. */
  SQLite_exeSql(sql: string, values?: Value[]): Promise<void> {
    return this.whileOpen(SQLite_exeSql(sql, values))
  }

  /** Runs all steps or, when one fails, none. It goes on to its end also when the window closes. */
  SQLite_transaction(steps: Step[]): Promise<void> {
    return this.whileOpen(SQLite_transaction(steps))
  }

  /**
   * Asks for the camera or the album, and gives the paths of the photos that come from there. Forms use `PhotoField`,
   * which does this and all the rest.
   */
  async getPhotos(max = 1, { cameraOnly, ...options }: PhotoOptions = {}): Promise<NewPhotos> {
    let coming: Promise<NewPhotos> | undefined
    const takeOne = async () => ({ taken: true, photos: [(await this.camera(options)) ?? ''].filter(Boolean) })
    const chooseSome = async () => ({ taken: false, photos: await this.album(max, options) })
    const camera = { text: getString('ID_TAKING_PICTURES'), run: () => (coming = takeOne()) }
    const album = { text: getString('ID_ALBUM'), run: () => (coming = chooseSome()) }
    await this.choose(cameraOnly ? [camera] : [camera, album], { cancel: getString('ID_CANCEL') })
    return (await coming) ?? { taken: false, photos: [] }
  }

  /**
   * Takes a photo and gives its path in the app's own files; nothing when the user cancels. Phones open the camera and
   * the album straight from a tap only, so this is the first call of the tap's handler, with nothing awaited before it.
   */
  camera(options?: Pick<AlbumOptions, 'reads'>): Promise<string | undefined> {
    return this.whileOpen(takePhoto(this, options))
  }

  /** Lets the user choose up to so many pictures and gives the paths of the copies. Called like `camera`. */
  album(max = 1, options?: AlbumOptions): Promise<string[]> {
    return this.whileOpen(choosePhotos(this, max, options))
  }

  /** Keeps a picture as a photo in the app's own files and gives its path; tells the user when that fails. */
  keepPicture(picture: Blob, plan?: PicturePlan): Promise<string | undefined> {
    return this.whileOpen(keepPicture(this, picture, plan))
  }

  /**
   * Lets the user draw on a photo, on one after the other; gives the photo with the drawing, or the same one when nothing was
   * drawn.
   */
  async imageScrawl(photo: string): Promise<string> {
    const former = findWindow('annotatePhoto')
    if (former) {
      await this.whileOpen(new Promise<void>(resolve => former.onClosed(resolve)))
      return this.imageScrawl(photo)
    }
    return (await this.ask('annotatePhoto', { query: { photo } })) ?? photo
  }

  /** Lets the user choose a square part of a photo; gives the path of that part. */
  crop(photo: string): Promise<string | undefined> {
    return this.ask('cropPhoto', { query: { photo } })
  }

  /** Shows pictures as large as the screen, one at a time, first the one at `start`; `untouched` keeps the addresses. */
  openImageBrowser(list: readonly ListedImage[] | undefined, start = 0, { untouched = false } = {}): void {
    if (!list) return
    const addresses = untouched ? addressesOf(list) : uprightImages(list)
    this.open('imageBrowser', { query: { list: JSON.stringify(addresses), start } })
  }

  /** Hands a number to the phone's dialler. Where there is none, the user is told, and this gives false. */
  dial(mobile?: string | null): boolean {
    if (isDefine(mobile)) {
      location.href = `tel:${mobile}`
      return true
    }
    void this.alert({
      title: getString('ID_NOTIFICATION'),
      text: getString('ID_NO_MOBILE_PHONE_NUMBER_INFORMATION'),
      buttons: [getString('ID_CONFIRM_SECOND')],
    })
    return false
  }

  /** A parameter that the opener put into the query; the empty text when there is no query at all. */
  GetRequest(name: string): string | undefined {
    return this.query ? readQuery(this.query)[name] : ''
  }

  /** The same as it was before it went into the query; the empty text where it isn't there. */
  parameter(name: string): string {
    return decode(this.GetRequest(name) ?? '')
  }

  /** Several of them by name, as a request or a further window takes them. */
  parameters<Name extends string>(...names: Name[]): Record<Name, string> {
    return Object.fromEntries(names.map(name => [name, this.parameter(name)])) as Record<Name, string>
  }

  /** Shows a keyed text for a moment. */
  openToastText(key: LanguageKey, time = 2000): void {
    this.toast(getString(key), { time })
  }

  /** Shows a keyed text with a busy wheel until it is closed. */
  toastText(key: LanguageKey): void {
    this.toast(getString(key), { time: 0, busy: true })
  }

  override openDate(preset: DateOptions = {}): Promise<DateParts | undefined> {
    return super.openDate({ confirm: getString('ID_CONFIRM'), cancel: getString('ID_CANCEL'), ...preset })
  }

  /** Lets the user choose a day, written "yyyy-MM-dd"; the picker opens on the given one, or on today. */
  async chooseDay(day?: string): Promise<string | undefined> {
    const [year, month, date] = formatDate(day || Date.now()).split('-')
    const chosen = await this.openDate({ year, month, day: date })
    return chosen && `${chosen.year}-${chosen.month}-${chosen.day}`
  }
}
