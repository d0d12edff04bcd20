// Requests with photos: the photos go to the file server first, then the request follows with their addresses.
//
//   const sent = await post_multipart2(win, bugs_finish_URL, { bugid, desc }, photos)
//   if (!sent.ok) return
//
// A form whose content must not get lost uses `submission.ts` instead, which sends through here.

import type { Envelope } from '@/contract/queues'
import type { Reply } from '@/contract/records'
import type { StoredPhoto, UploadReply } from '@/contract/uploads'
import { readFile } from '@/platform/files/files'
import { send } from '@/platform/http'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { getText } from '@/platform/store'
import { formatDate } from '../texts/dates'
import { getString } from '../texts/language'
import { File_upload_URL, newPlanTaskManySave_URL } from './endpoints'
import { ownText } from '../texts/ownTexts'
import { fail, failureRecord, refuse, unsendable, type Outcome } from './outcome'
import { post_default, type RequestOptions } from './request'
import { isSender, sealEnvelope, type RequestFields } from './requestFields'
import { signingKey, version } from './settings'
import { signKey, type UploadFields } from './uploadSignature'
import { addWatermark, type WatermarkTexts } from './uploadWatermark'
import { isSame } from '../values/values'

export interface SendOptions extends Pick<RequestOptions, 'noToast' | 'from'> {
  /** Is waited for when the photos are stored, right before the request goes out; it stays here when this answers false. */
  goesOut?: (photos: StoredPhoto[]) => Promise<unknown>
  /** Sends no request after the upload; `photos` of the outcome has the addresses. */
  justUpload?: boolean
}

export interface UploadOptions extends SendOptions {
  /** "true" asks for records with each picture's address and size in place of bare addresses. */
  withSize?: 'true' | 'false'
  /** The third-level process node, for the watermark. */
  nodeName?: string
  /** The place of a process report, for the watermark, which shows its last 20 characters. */
  position?: string
  noWatermark?: boolean
  /** Stands in the watermark in place of the project's name. */
  markedFor?: string
  /** Photos that have gone up before, with the same kind of request, don't go up again. */
  once?: boolean
}

export type UploadOutcome<T> = Outcome<T> & { photos?: StoredPhoto[] }

/** A form lets its user go on after three minutes. What waits in a list may take its time, as long as some of it goes out. */
const patience = 180_000
const patienceInLists = 1_200_000

/** @param files paths of the app's own files */
export async function post_multipart2<T>(
  window: PlatformWindow,
  url: string,
  param: RequestFields,
  files: string[],
  { noToast, from, goesOut, justUpload, once, markedFor, ...photoOptions }: UploadOptions = {},
): Promise<UploadOutcome<T>> {
  const { withSize = 'false', nodeName = '', position = '', noWatermark } = photoOptions
  const fields = { withSize, nodeName, position: position.slice(-20), ...(noWatermark && { noWatermark: 1 }) }
  const names = noWatermark ? undefined : newNames(files)
  const photos = { files, fields, names, purpose: once ? url : undefined, markedFor }
  const asked = { ...photoOptions, ...(files.length > 0 && { withSize }), ...(noWatermark && { noWatermark: 1 }) }
  const body = { ...param, ...asked }
  return sendAll(window, url, body, photos, { noToast, from, goesOut, justUpload })
}

/** The older form: the file server names the pictures, and their watermark has four lines of the usual size. */
export function post_multipart<T>(
  window: PlatformWindow,
  url: string,
  param: RequestFields,
  files: string[],
  { once, ...options }: SendOptions & Pick<UploadOptions, 'once'> = {},
): Promise<UploadOutcome<T>> {
  return sendAll(window, url, param, { files, fields: { withSize: 'false' }, purpose: once ? url : undefined }, options)
}

interface Photos {
  files: string[]
  fields: UploadFields
  /** What the pictures are to be called on the server, where we say so. */
  names?: string[]
  /** The request that they go up for, where another try of it shall not send them again. */
  purpose?: string
  markedFor?: string
}

interface StoredPhotos {
  photos: StoredPhoto[]
  /** In pixels, by the names on the server. */
  widths: Map<string, number>
}

async function sendAll<T>(
  window: PlatformWindow,
  url: string,
  param: RequestFields,
  photos: Photos,
  { goesOut, justUpload, noToast, from = sealEnvelope() }: SendOptions,
): Promise<UploadOutcome<T>> {
  const options = { noToast, from }
  if (!isSender(from)) return { ok: false }
  const uploaded = photos.files.length > 0 ? await upload<T>(window, photos, options) : undefined
  if (uploaded?.ok === false) return uploaded
  if (justUpload) return uploaded ?? { ok: true, reply: { result: '200' } as Reply<T>, photos: [] }
  // Until the request shows its own.
  if (!options.noToast && !window.isClosed)
    window.toast(getString(uploaded ? 'ID_Data_submission' : 'ID_NETWORK_REQUEST'), { time: 0, busy: true })
  if ((await goesOut?.(uploaded?.photos ?? [])) === false) {
    window.closeToast()
    return refuse(window, refusal(ownText('databaseFailed')))
  }
  if (!uploaded) return post_default(window, url, param, options)
  const addresses = url === newPlanTaskManySave_URL ? 'fileUrls' : 'imgs'
  const body = { ...param, [addresses]: uploaded.photos }
  return { ...(await post_default<T>(window, url, body, options)), photos: uploaded.photos }
}

type Sealed = Pick<RequestOptions, 'noToast'> & { from: Envelope }

async function upload<T>(window: PlatformWindow, photos: Photos, options: Sealed): Promise<UploadOutcome<T>> {
  const stored = await (photos.purpose === undefined ? store : storeOnce)(window, photos, options)
  if ('ok' in stored) return stored as UploadOutcome<T>
  const { fields, markedFor } = photos
  const texts = watermarkTexts(fields, options.from, markedFor)
  const marked = fields.noWatermark
    ? stored.photos
    : addWatermark(stored.photos, texts, stored.widths, new Date(options.from.at ?? Date.now()))
  return { ok: true, reply: { result: '200' } as Reply<T>, photos: marked }
}

/**
 * By request and path: what is in the file of a photo never changes. Each request has pictures of its own, since the server may
 * have made a record of those that came with another.
 */
const storedBefore = new Map<string, StoredPhotos>()

async function storeOnce(window: PlatformWindow, photos: Photos, options: Sealed) {
  const { files, names, purpose } = photos
  const keyOf = (file: string) => `${purpose} ${file}`
  const isNew = (_: string, index: number) => !storedBefore.has(keyOf(files[index]!))
  const missing = { ...photos, files: files.filter(isNew), names: names?.filter(isNew) }
  if (missing.files.length > 0) {
    const stored = await store(window, missing, options)
    if ('ok' in stored) return stored
    missing.files.forEach((file, index) =>
      storedBefore.set(keyOf(file), { ...stored, photos: [stored.photos[index]!] }),
    )
  }
  const all = files.map(file => storedBefore.get(keyOf(file))!)
  return { photos: all.flatMap(({ photos }) => photos), widths: new Map(all.flatMap(({ widths }) => [...widths])) }
}

async function store(
  window: PlatformWindow,
  { files, fields, names }: Photos,
  { noToast }: Sealed,
): Promise<StoredPhotos | Outcome<unknown>> {
  if (!noToast && !window.isClosed) window.toast('图片上传中...', { time: 0, busy: true })
  const pictures = await Promise.all(files.map(file => readFile(file).catch(() => undefined)))
  if (!pictures.every(picture => picture !== undefined)) return unsendable(window, ownText('photoMissing'))

  const widths = measure(pictures, names)
  const answer = await send(
    File_upload_URL,
    { method: 'POST', headers: { version: getText('version') || version }, body: uploadForm(pictures, fields, names) },
    { isUpload: true, signal: AbortSignal.timeout(window.isSending ? patience : patienceInLists) },
  )
  window.closeToast()
  if ('failure' in answer) return fail(window, failureRecord(answer.failure))
  const { success, data, message, desc } = (answer.data ?? {}) as Partial<UploadReply>
  const text = message || desc
  if (!isSame(success, 1) && text) return refuse(window, refusal(text))
  // The request would go out without the photos that the server doesn't name.
  if (!isSame(success, 1) || data?.length !== files.length) return fail(window)
  return { photos: data, widths: await widths }
}

/** The file server's answers don't look like those of the API server; its text is shown all the same. */
function refusal<T>(desc?: string): Reply<T> {
  return { result: '', desc } as Reply<T>
}

function uploadForm(pictures: Blob[], fields: UploadFields, names: string[] = []): FormData {
  const named = Object.fromEntries(names.map((name, index) => [`file${index}Name`, name]))
  const signed = { skId: 'meEzd', module: '', ext: '', ...fields, ...named, dt: Date.now() }
  const sg = signKey('POST', '/fileInterface/imgUpload', signed, signingKey)
  const form = new FormData()
  for (const [name, value] of Object.entries({ ...signed, sg })) form.append(name, String(value))
  pictures.forEach((picture, index) => form.append(`file${index}`, picture, names[index] ?? `${index}.jpg`))
  return form
}

/** Names of our own, by which the stored pictures are known again. They count on from one that is drawn. */
function newNames(paths: string[]): string[] {
  const time = formatDate(Date.now(), 'yyyyMMddHHmmss')
  const first = Math.floor(Math.random() * 100_000)
  return paths.map((path, index) => {
    const suffix = path.lastIndexOf('.') > 0 ? path.slice(path.lastIndexOf('.')) : '.png'
    return `${time}-${(first + index) % 100_000}${suffix}`
  })
}

/** The widths by name, read one after another while the upload runs; a picture that can't be read has none. */
async function measure(pictures: Blob[], names: string[] = []): Promise<Map<string, number>> {
  const widths = new Map<string, number>()
  for (const [index, name] of names.entries()) {
    const picture = await createImageBitmap(pictures[index]!).catch(() => undefined)
    if (picture) widths.set(name, picture.width)
    picture?.close()
  }
  return widths
}

function watermarkTexts({ position, nodeName }: UploadFields, from: Envelope, markedFor?: string): WatermarkTexts {
  return {
    project: markedFor ?? from.projectName,
    user: from.person,
    position: String(position ?? ''),
    nodeName: String(nodeName ?? ''),
  }
}
