// The request layer: every call to the API server goes through `post_default`, which screens reach as a method of
// their window.

import type { Envelope } from '@/contract/queues'
import type { Reply } from '@/contract/records'
import { postJson } from '@/platform/http'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { publish } from '@/platform/window/channels'
import { getRecord, getText } from '@/platform/store'
import { getString } from '../texts/language'
import { renewLogin, type ExpiredLogin } from '../user/session'
import { fail, failureRecord, isExpired, refuse, type Outcome, type Told } from './outcome'
import { isSender, withProjectFields, requestHeaders, type RequestFields } from './requestFields'
import { isTestEnvironment } from './settings'

export interface RequestOptions {
  /** Shows no loading toast. */
  noToast?: boolean
  /** Doesn't even tell of a failure: for what the user has not asked for. */
  quiet?: boolean
  /** What was sealed at the tap; by itself a request goes out for the project that is current then. */
  from?: Envelope
  /** Hears what came of it, for whoever shows what the caller has read. */
  heard?: (outcome: Outcome<unknown>) => void
  /** Sends the request in place of the page itself: a worker, where the reply is a big one. */
  post?: typeof postJson
  /** The phone knows an answer, too: nobody waits long for a network that is there and delivers nothing. */
  isKnown?: boolean
}

/** Requests that may take longer than others before anything arrives. */
const patientAddresses = /hxZip\.do/
const patience = 300_000
const patienceWhereKnown = 10_000

/**
 * The new login that an operation has refused, too. Its answer isn't about the login then, and yet another one would make
 * open pages ask for everything again at once, this operation included.
 */
const refusedNewLogin = new Map<string, { token: string; time: number }>()
const minute = 60_000
const moment = 5000

const nobody: Told = { isClosed: true, toast: () => {}, closeToast: () => {} }

export async function post_default<T>(
  asking: PlatformWindow,
  url: string,
  param: RequestFields,
  options: RequestOptions = {},
): Promise<Outcome<T>> {
  const outcome = await ask<T>(asking, url, param, options)
  options.heard?.(outcome)
  return outcome
}

async function ask<T>(
  asking: PlatformWindow,
  url: string,
  param: RequestFields,
  options: RequestOptions,
): Promise<Outcome<T>> {
  const window = options.quiet ? nobody : asking
  // Another project may be in front when a new login has come.
  const fields = withProjectFields(param, options.from)
  const first = await sendOnce<T>(window, url, fields, options)
  if (!first.expired) return first.outcome
  const { account, token } = first.login
  if (hasJustRefused(url, token)) return refuse(window, first.reply)
  // Nobody is logged in: what needs no login has stumbled over the token of the phone's last user.
  const isOpen = !account && token !== ''
  const renewal = isOpen ? 'renewed' : await renewLogin(first.login)
  if (renewal === 'unanswered') return { ok: false, failure: {} }
  // Nobody was logged in who could be told anything else.
  if (renewal === 'ended') return account ? { ok: false, reply: first.reply } : refuse(window, first.reply)
  const second = await sendOnce<T>(window, url, fields, options, isOpen ? '' : getText('token'))
  if (!second.expired) return second.outcome
  if (!isOpen) refusedNewLogin.set(url, { token: second.login.token, time: Date.now() })
  return refuse(window, second.reply)
}

function hasJustRefused(url: string, token: string): boolean {
  const refused = refusedNewLogin.get(url)
  return refused !== undefined && Date.now() - refused.time < (refused.token === token ? minute : moment)
}

type Sent<T> =
  { expired: false; outcome: Outcome<T> } | { expired: true; reply: Reply<Partial<T>>; login: ExpiredLogin }

async function sendOnce<T>(
  window: Told,
  url: string,
  fields: RequestFields,
  { noToast, from, post = postJson, isKnown }: RequestOptions,
  token = getText('token'),
): Promise<Sent<T>> {
  if (from && !isSender(from)) {
    window.closeToast()
    return { expired: false, outcome: { ok: false } }
  }
  if (!noToast && !window.isClosed) window.toast(getString('ID_LOADING_IN'), { time: 0, busy: true })
  const login = { account: getRecord('userInfo')?.account, token }
  const body = { ...fields, token: login.token || undefined }
  const answer = await post(url, {
    headers: requestHeaders(),
    body,
    ...(patientAddresses.test(url) ? { limit: patience } : {}),
    ...(isKnown && { silence: patienceWhereKnown }),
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
  if (isExpired(reply)) return { expired: true, reply, login }
  if (!result) return { expired: false, outcome: { ...fail(window), reply } }
  return { expired: false, outcome: refuse(window, reply) }
}

const secrets = ['token', 'password', 'oldPassword', 'pwd', 'repeatPwd', 'newPwd', 'refPassWord']

/** For the diagnostic output. */
function withoutSecrets(record: RequestFields): RequestFields {
  return Object.fromEntries(Object.entries(record ?? {}).filter(([name]) => !secrets.includes(name)))
}
