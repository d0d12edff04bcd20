// The request layer: every call to the API server goes through `post_default`, which screens reach as a method of
// their window.

import type { Reply } from '@/contract/records'
import { later } from '@/platform/later'
import { postJson, type HttpFailure } from '@/platform/http'
import type { PlatformWindow } from '@/platform/PlatformWindow'
import { publish } from '@/platform/channels'
import { getRecord, getText } from '@/platform/store'
import { getString } from './language'
import { renewLogin, type ExpiredLogin } from './session'
import { buildStamp, isTestEnvironment, version } from './settings'

export type RequestFields = Record<string, unknown>

/** What stood in the way of a usable reply. */
export interface TransportFailure {
  responseStatusCode?: number | string
  responseError?: string
}

/** The user has already been told of a failure; `reply` is there when the server answered with a refusal. */
export type Outcome<T> =
  { ok: true; reply: Reply<T> } | { ok: false; reply?: Reply<Partial<T>>; failure?: TransportFailure }

/** The project that a piece of work was recorded in, where it isn't the current one. */
export interface RecordedProject {
  projectId: string
  projectName: string
  /** The office codes that the user record would hold after a switch to the project. */
  officeCode?: string
  projectOfficeCode?: string
}

export interface RequestOptions {
  /** Shows no loading toast. */
  noToast?: boolean
  /** Doesn't even tell of a failure: for what the user has not asked for. */
  quiet?: boolean
  project?: RecordedProject
  /** Sends the request in place of the page itself: a worker, where the reply is a big one. */
  post?: typeof postJson
}

const expiredTexts = ['token失效', 'token 失效', 'token 已失效']
/** Requests that may take longer than others before anything arrives. */
const patientAddresses = /hxZip\.do/
const patience = 300_000

/** Whom a request tells how it goes. */
type Told = Pick<PlatformWindow, 'isClosed' | 'toast' | 'closeToast'>
const nobody: Told = { isClosed: true, toast: () => {}, closeToast: () => {} }

export async function post_default<T>(
  asking: PlatformWindow,
  url: string,
  param: RequestFields,
  options: RequestOptions = {},
): Promise<Outcome<T>> {
  const window = options.quiet ? nobody : asking
  const first = await sendOnce<T>(window, url, param, options)
  if (!first.expired) return first.outcome
  if (!(await renewLogin(first.login))) return { ok: false, reply: first.reply }
  const second = await sendOnce<T>(window, url, param, options)
  return second.expired ? refuse(window, second.reply) : second.outcome
}

type Sent<T> =
  { expired: false; outcome: Outcome<T> } | { expired: true; reply: Reply<Partial<T>>; login: ExpiredLogin }

async function sendOnce<T>(
  window: Told,
  url: string,
  param: RequestFields,
  { noToast, project, post = postJson }: RequestOptions,
): Promise<Sent<T>> {
  if (!noToast && !window.isClosed) window.toast(getString('ID_LOADING_IN'), { time: 0, busy: true })
  const login = { account: getRecord('userInfo')?.account, token: getText('token') }
  const body = { ...get_param(param, project), token: login.token || undefined }
  const answer = await post(url, {
    headers: requestHeaders(),
    body,
    ...(patientAddresses.test(url) ? { limit: patience } : {}),
  })
  window.closeToast()

  if ('failure' in answer) {
    console.warn('No usable reply', url, withoutSecrets(body), answer.failure)
    return { expired: false, outcome: fail(window, failureRecord(answer.failure)) }
  }

  const reply = answer.data as Reply<T>
  if (isTestEnvironment) console.debug(url, withoutSecrets(body), withoutSecrets(reply as RequestFields))
  publish('msgId_changeLanguage', 'waterMask')

  const result = String(reply?.result ?? '')
  if (result === '200') return { expired: false, outcome: { ok: true, reply } }
  if (result === '403' || expiredTexts.includes(reply?.desc ?? '')) return { expired: true, reply, login }
  if (!result) return { expired: false, outcome: { ...fail(window), reply } }
  return { expired: false, outcome: refuse(window, reply) }
}

/** Shows the server's own text, but for the result that says nothing. */
export function refuse<T>(window: Told, reply: Reply<Partial<T>>): Outcome<T> {
  if (String(reply.result) !== '-100000' && !window.isClosed) window.toast(reply.desc ?? '', { time: 4000 })
  return { ok: false, reply }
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
export function failureRecord({ status, message }: HttpFailure): TransportFailure {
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

/** A copy of the record with the office codes and the project that every request carries. */
export function get_param(param: RequestFields, project?: RecordedProject): RequestFields {
  const user = getRecord('userInfo')
  return {
    ...param,
    ...(user && { officeCode: user.officeCode, projectOfficeCode: user.projectOfficeCode }),
    ...(project && { officeCode: project.officeCode, projectOfficeCode: project.projectOfficeCode }),
    R_projectid: (project?.projectId ?? getText('currentProId')) || undefined,
  }
}

export function requestHeaders(): Record<string, string> {
  return { version: getText('version') || version, APPUPDATETIME: buildStamp }
}

const secrets = ['token', 'password', 'oldPassword', 'pwd', 'newPwd']

/** For the diagnostic output. */
function withoutSecrets(record: RequestFields): RequestFields {
  return Object.fromEntries(Object.entries(record ?? {}).filter(([name]) => !secrets.includes(name)))
}
