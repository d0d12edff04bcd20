// What came of a request, and what the user is told when it failed.

import type { Reply } from '@/contract/records'
import type { HttpFailure } from '@/platform/http'
import { later } from '@/platform/window/later'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'

/** What stood in the way of a usable reply. */
export interface TransportFailure {
  responseStatusCode?: number | string
  responseError?: string
  /** It kept back the photos with the sign of a key process, which go up before all else. */
  ofSigns?: boolean
  /** The network is there and delivers nothing. */
  isSilent?: boolean
}

/** The user has already been told of a failure; `reply` is there when the server answered with a refusal. */
export type Outcome<T> =
  | { ok: true; reply: Reply<T> }
  | {
      ok: false
      reply?: Reply<Partial<T>>
      failure?: TransportFailure
      /** It has never left the phone, and never will as it is: a photo is gone, a record is damaged. */
      isUnsendable?: boolean
    }

/** Why something isn't where it was to be shown. */
export interface Lack {
  /** In the server's words, where it has said so. */
  reason: string
  /** There is no such thing: asking again brings the same. */
  isFinal: boolean
}

const expiredTexts = ['token失效', 'token 失效', 'token 已失效']
/** Servers tell it from a passing trouble by their words alone. */
const nothingThere = /不存在|已删除|未找到|不由您|无权|没有.*(记录|数据|权限)/

export function isExpired(reply: Partial<Reply> | undefined): boolean {
  return String(reply?.result) === '403' || expiredTexts.includes(reply?.desc ?? '')
}

/** What to say when a request, or its reply, has brought nothing to show. */
export function lackOf(outcome: Outcome<unknown> | undefined): Lack {
  if (outcome?.ok) return { reason: '', isFinal: true }
  const { reply, failure } = outcome ?? {}
  const isTold = reply && !failure && !isExpired(reply) && !saysNothing(reply)
  const reason = (isTold && reply.desc) || ''
  return { reason, isFinal: nothingThere.test(reason) }
}

function saysNothing({ result }: Partial<Reply>): boolean {
  return String(result) === '-100000'
}

/** Whom a request tells how it goes. */
export type Told = Pick<PlatformWindow, 'isClosed' | 'toast' | 'closeToast'>

/** Shows the server's own text, but for the result that says nothing. */
export function refuse<T>(window: Told, reply: Reply<Partial<T>>): Outcome<T> {
  if (!saysNothing(reply) && !window.isClosed) window.toast(reply.desc ?? '', { time: 4000 })
  return { ok: false, reply }
}

/** What the phone itself can't send: no server has anything to do with it. */
export function unsendable(window: Told, desc: string): { ok: false; reply: Reply<object>; isUnsendable: true } {
  if (!window.isClosed) window.toast(desc, { time: 4000 })
  return { ok: false, reply: { result: '', desc }, isUnsendable: true }
}

/** The caller gets the failure first; then the user is told what kind it was. */
export function fail(window: Told, failure: TransportFailure = {}): { ok: false; failure: TransportFailure } {
  if (!window.isClosed) later(() => window.toast(failureText(failure), { time: 4000 }))
  return { ok: false, failure }
}

export function failureText({ responseError, responseStatusCode }: TransportFailure): string {
  if (!navigator.onLine) return '网络不佳，请检查您的手机是否联网'
  if (responseError) return `${responseError}~请稍后重试！`
  if (responseStatusCode) return `服务器繁忙，请稍后重试！(${responseStatusCode})`
  return '当前网络不佳，请稍后重试！~'
}

/** What a record in place of the reply says, the headline of an HTML error page, or the bare status of a failure. */
export function failureRecord({ status, message, isSilent }: HttpFailure): TransportFailure {
  if (isSilent) return { isSilent }
  const record = readFailure(message)
  if (record?.responseStatusCode !== undefined) return record
  const headline = new DOMParser().parseFromString(message, 'text/html').querySelector('h1')?.textContent
  return headline || status >= 400 ? { responseStatusCode: headline || status } : {}
}

function readFailure(message: string): TransportFailure | null {
  try {
    return JSON.parse(message) as TransportFailure | null
  } catch {
    return null
  }
}
