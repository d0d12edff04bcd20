// JSON requests over the page's own network access.

import { sendInParts } from './sendInParts'

export interface HttpRequest {
  headers: Record<string, string>
  body: unknown
  /** Ends the request after so many milliseconds in which nothing arrives; the default is a minute. */
  silence?: number
  /** Ends the request after so many milliseconds, whatever has arrived. */
  limit?: number
  signal?: AbortSignal
  /** For tables, in which a field that is null isn't the same as a missing one. */
  keepsNull?: boolean
  /** What goes out is big: it may take its time as long as some of it goes. */
  isUpload?: boolean
}

/** What stood in the way of a reply. */
export interface HttpFailure {
  /** 0 when no server answered. */
  status: number
  /** What the server sent instead of a reply in JSON. */
  message: string
  /** Nothing more came, until the request was given up. */
  isSilent?: boolean
}

export type HttpAnswer = { data: unknown } | { failure: HttpFailure }

const defaultSilence = 60_000

/** How many milliseconds the server's clock is ahead of the phone's, by its last answer. */
let ahead = 0

/** The moment by the server's clock: that of a phone may stand anywhere. */
export function serverNow(): number {
  return Date.now() + ahead
}

/** POSTs a record as JSON. Always answers, never throws. */
export function postJson(url: string, { headers, body, ...options }: HttpRequest): Promise<HttpAnswer> {
  const contentType = { 'Content-Type': 'application/json;charset=UTF-8' }
  return send(url, { method: 'POST', headers: { ...contentType, ...headers }, body: JSON.stringify(body) }, options)
}

export async function send(
  url: string,
  request: RequestInit,
  { silence = defaultSilence, limit, signal, keepsNull, isUpload }: Omit<HttpRequest, 'headers' | 'body'>,
): Promise<HttpAnswer> {
  const abort = new AbortController()
  const end = () => abort.abort()
  signal?.addEventListener('abort', end, { once: true })
  let quiet = setTimeout(end, limit ?? silence)
  const hasArrived = (patience = silence) => {
    if (limit) return
    clearTimeout(quiet)
    quiet = setTimeout(end, patience)
  }
  let status = 0
  let text = ''
  try {
    if (signal?.aborted) end()
    const sent = { ...request, signal: abort.signal }
    const response = await (isUpload ? sendInParts(url, sent, hasArrived) : fetch(url, sent))
    status = response.status
    const date = Date.parse(response.headers.get('Date') ?? '')
    if (date) ahead = date - Date.now()
    hasArrived()
    text = await readText(response, hasArrived)
    if (!response.ok) return { failure: { status, message: text } }
    return { data: readReply(text, keepsNull) }
  } catch {
    const isSilent = abort.signal.aborted
    return { failure: { status, message: text, ...(isSilent && { isSilent }) } }
  } finally {
    clearTimeout(quiet)
    signal?.removeEventListener('abort', end)
  }
}

/** Lists from which empty records are left out, with what the server has sent. */
const sentLists = new WeakMap<readonly unknown[], readonly unknown[]>()

/**
 * A list as it was sent, for whoever tells from the place of a record what it is about: the floors of a building, the rooms
 * of a floor. An empty record keeps its place and has none of the fields.
 */
export function asSent<T extends object>(list: readonly T[]): readonly Partial<T>[] {
  return (sentLists.get(list) as readonly Partial<T>[] | undefined) ?? list
}

/** Its length tells whether more will come. */
export function sentLength(list: readonly unknown[]): number {
  return (sentLists.get(list) ?? list).length
}

/**
 * A field that is null is left out, so that whoever reads a reply needs only one default for what it lacks. Servers put
 * empty records into lists, too. Hardly a screen could show them, so they are left out here, where every reply passes;
 * `asSent` gives them back.
 */
export function readReply(text: string, keepsNull = false): unknown {
  const reply: unknown = JSON.parse(text)
  return /null|[[,]\s*\{\s*\}/.test(text) ? withoutNothing(reply, keepsNull) : reply
}

/** Replies may be megabytes: only a record that has such fields is copied, which is faster than deleting them. */
function withoutNothing(value: unknown, keepsNull: boolean): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) {
    for (let index = 0; index < value.length; index++) value[index] = withoutNothing(value[index], keepsNull)
    return withoutEmptyRecords(value)
  }
  const record = value as Record<string, unknown>
  let isFull = true
  for (const field in record) {
    if (record[field] === null) isFull = keepsNull
    else if (typeof record[field] === 'object') record[field] = withoutNothing(record[field], keepsNull)
  }
  if (isFull) return record
  const rest: Record<string, unknown> = {}
  for (const field in record) if (record[field] !== null) rest[field] = record[field]
  return rest
}

function withoutEmptyRecords(list: unknown[]): unknown[] {
  // Among numbers and texts, nothing can mean something.
  if (!list.some(isEmptyRecord) || !list.every(item => typeof item === 'object')) return list
  const filled = list.filter(item => !isEmptyRecord(item))
  sentLists.set(
    filled,
    list.map(item => item ?? {}),
  )
  return filled
}

/** Whether there is nothing where a record was to be. An empty list says something. */
export function isEmptyRecord(value: unknown): boolean {
  if (value == null) return true
  if (typeof value !== 'object' || Array.isArray(value)) return false
  for (const _ in value) return false
  return true
}

async function readText(response: Response, hasArrived: () => void): Promise<string> {
  if (!response.body) return response.text()
  const reader = response.body.getReader()
  const decoder = new TextDecoder()
  let text = ''
  for (;;) {
    const { done, value } = await reader.read()
    if (done) return text + decoder.decode()
    text += decoder.decode(value, { stream: true })
    hasArrived()
  }
}
