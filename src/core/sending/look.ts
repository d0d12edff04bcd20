// Looks whether work has arrived whose request got no answer, without troubling anybody. A queue's adapter says where:
//
//   async hasArrived({ params }, look) {
//     const order = await look.ask<Order>(order_URL, { id: JSON.parse(params).id })
//     return Boolean(order?.steps.some(step => look.isMine(step.account) && look.isSince(step.time)))
//   }
//
// Whatever can't be found out counts as not arrived: twice is better than lost. Only where nothing comes back at all, it waits.

import type { Reply } from '@/contract/records'
import type { Envelope, UnansweredRequest } from '@/contract/queues'
import type { StoredPhoto } from '@/contract/uploads'
import { postJson, serverNow } from '@/platform/http'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { getRecord } from '@/platform/store'
import { decodeEntities } from '../problems/problems'
import { isExpired } from '../server/outcome'
import { post_default } from '../server/request'
import type { RequestFields } from '../server/requestFields'
import { formatDate } from '../texts/dates'
import { isSame } from '../values/values'

export interface Look {
  /** The reply, unless the server refuses or doesn't answer. */
  ask: <T>(url: string, param: RequestFields) => Promise<Reply<T> | undefined>
  /**
   * Whether a time that the server has written lies between the request and now. One that is still to come shows that the
   * clocks stand in different zones, or that the server hasn't told its own: then nobody can tell.
   */
  isSince: (time?: string) => boolean
  /** When the request first went out, as the server writes it. */
  since: string
  /** Whether some of these photos went out with the request. */
  hasPhotos: (addresses: string[]) => boolean
  /** Whether any did. */
  sentPhotos: boolean
  isMine: (account: string) => boolean
  /** The network delivers nothing: what goes out now would get no answer, either, but may arrive once it is back. */
  isSilent: boolean
}

/** Whether a text has come back as it went out: the server may have written it with entities. */
export function isSameText(one: unknown, other: unknown): boolean {
  return plainText(one) === plainText(other)
}

export function plainText(text: unknown): string {
  return decodeEntities(String(text ?? '')).trim()
}

/** A network that has lost one answer may well lose the next. */
const attempts = 8
/** For each in a row that brings nothing; a server that is only slow has time for the last one. */
const patience = [15_000, 45_000]

export function lookFor({ since, photos }: UnansweredRequest, window: PlatformWindow, from?: Envelope): Look {
  /** How many attempts in a row brought nothing until they were given up. */
  let silent = 0
  const options = {
    quiet: true,
    from,
    async post(url: string, request: Parameters<typeof postJson>[1]) {
      const answer = await postJson(url, { ...request, silence: patience[silent] })
      silent = 'failure' in answer && answer.failure.isSilent ? silent + 1 : 0
      return answer
    },
  }
  const look: Look = {
    async ask<T>(url: string, param: RequestFields) {
      for (let attempt = 0; attempt < attempts && silent < patience.length; attempt++) {
        const { ok, reply } = await post_default<T>(window, url, param, options)
        // That the login has expired once more says nothing about the work.
        if (reply && !isExpired(reply)) return ok ? reply : undefined
      }
      look.isSilent ||= silent > 0
      return undefined
    },
    isSilent: false,
    since,
    isSince: (time = '') => time >= since && time <= serverTime(tolerance),
    hasPhotos: addresses => addresses.some(address => photos.includes(nameOf(address))),
    sentPhotos: photos.length > 0,
    isMine: account => isSame(account, getRecord('userInfo')?.account),
  }
  return look
}

/** What a request that goes out now is known by later, with those of the same work that went before it. */
export function unansweredWith(photos: StoredPhoto[], before?: UnansweredRequest): UnansweredRequest {
  const names = photos.map(photo => nameOf(typeof photo === 'string' ? photo : photo.url))
  return { since: serverTime(-tolerance), ...before, photos: [...(before?.photos ?? []), ...names] }
}

/** The servers behind one address needn't agree on the second. */
const tolerance = 5000

/** @param later milliseconds from now */
export function serverTime(later: number): string {
  return formatDate(serverNow() + later, 'yyyy-MM-dd HH:mm:ss')
}

/** Processing parameters follow the address of a picture, and another server may give it out. */
function nameOf(address: string): string {
  const [path = ''] = address.split('?')
  return path.slice(path.lastIndexOf('/') + 1)
}
