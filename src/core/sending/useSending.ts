// The ways out of a form. What it holds stays in it, also when the phone ends the page, until it is safe elsewhere:
//
//   const { submit, save, post } = useSending()
//
//   const { state } = await submit(toolReturns, row, ['toolReturned'])           // work that may wait for a network
//   await save(toolReturns, [row])                                               // work that shall wait
//   const { ok } = await post(rechange_zcheck_URL, { serialId }, form.photos)    // at once or not at all
//   const { ok } = await postAll(async post => {                                 // the same, in several steps
//     const group = await post(uploadFile_URL, {}, form.photos)
//     return group.ok ? post(rechange_surecheck_URL, { sureId }, form.photos) : group
//   })
//
// Decisions and posts go out at once or not at all: somebody else may have decided before a waiting one arrives. No pending
// list knows of them; their form keeps everything and can be sent again.
//
// Everything goes out for the project in which the form was opened, and goes on when the form closes.

import type { Recorded, Work } from '@/contract/queues'
import type { Reply } from '@/contract/records'
import type { StoredPhoto } from '@/contract/uploads'
import { noteForm } from '@/platform/window/endedWindow'
import { WindowClosed } from '@/platform/window/PlatformWindow'
import { frontWindow } from '@/platform/window/stack'
import { fail, failureText, lackOf, refuse, type Outcome } from '../server/outcome'
import { isSender, sealEnvelope, type RequestFields } from '../server/requestFields'
import { post_multipart, post_multipart2, type UploadOptions, type UploadOutcome } from '../server/upload'
import { ownText } from '../texts/ownTexts'
import { newName } from '../values/uuid'
import { application } from '../window/application'
import { useWindow } from '../window/useWindow'
import { forgetKept, howItIsKept, isKept, noteWork, onTheirWay } from './keptWork'
import { lookFor, unansweredWith, type Look } from './look'
import { keepRows, type Queue, type QueueRow } from './queue'
import { keepAndSend, type Sending, type SubmitOptions } from './submission'

/** The user has been told of a failure. Rows that were sent from their list meanwhile count as accepted. */
export type Sent = Exclude<Sending, { state: 'gone' }>

/** Photos that went up with an earlier attempt don't go up again. */
export type Post = <T>(
  url: string,
  fields: RequestFields,
  photos?: string[],
  options?: PostOptions,
) => Promise<UploadOutcome<T>>

/** What of it went out. */
export interface Posted {
  fields: RequestFields
  photos: string[]
}

interface PostOptions extends Omit<UploadOptions, 'from' | 'once'> {
  /** Sends by `post_multipart`, as the older pages do. */
  older?: boolean
  /** Whether an earlier try has arrived whose answer got lost; `look.ts` shows how to find out. */
  hasArrived?: (look: Look, sent: Posted) => Promise<boolean>
  /** What follows when the server has it, also when the form has closed by then. */
  done?: () => void
}

type RowOptions = Pick<SubmitOptions, 'news' | 'instead'>

export function useSending() {
  const win = useWindow()
  const from = sealEnvelope()

  /** Until the answer is there nothing else of the window can be touched. Whoever has left it sees below what came of it. */
  async function send<T>(begin: (work: Work) => Promise<T>): Promise<T> {
    const { work } = win
    if (onTheirWay.has(work.name)) throw new WindowClosed('Something of this window is on its way already')
    onTheirWay.add(work.name)
    noteWork(work, { isTried: true })
    win.view.isSending = true
    const sending = begin(work).finally(() => {
      onTheirWay.delete(work.name)
      win.view.isSending = false
      if (!win.isClosed) return
      // The pending list has it.
      if (!work.isTried) forgetKept(work.name)
      frontWindow()?.showAgain()
    })
    return win.whileOpen(sending)
  }

  /** The server or a table has all of it: what is entered next is other work. */
  function finish({ name }: Work): void {
    forgetKept(name)
    win.work = { name: newName() }
    if (win.opensUntil) noteForm(win, 0)
  }

  /** Several rows, such as a report on several places; answers for each of them. */
  function submitRows<R extends QueueRow>(queue: Queue<R>, rows: R[], options?: RowOptions): Promise<Sent[]> {
    return send(async work => {
      const sendings = await keepAndSend(win, queue, rows, { ...options, work, from })
      // The session has ended meanwhile, and the window closes: what isn't sent waits for whoever comes back to it.
      if (!isSender(from)) throw new WindowClosed('Nobody is there to hear of it')
      if (sendings.every(({ state }) => state === 'accepted' || state === 'gone')) finish(work)
      return sendings.map(sending => (sending.state === 'gone' ? { state: 'accepted' } : sending))
    })
  }

  async function postStep<T>(
    work: Work,
    ...[url, fields, photos = [], { older, hasArrived, done, ...options } = {}]: Parameters<Post>
  ): Promise<UploadOutcome<T>> {
    const sent: Posted = { fields, photos }
    const before = work.unanswered
    if (hasArrived && before?.sent) {
      win.toastText('ID_LOADING_IN')
      const look = lookFor(before, win, from)
      const isThere = await hasArrived(look, before.sent as Posted).catch(() => false)
      win.closeToast()
      if (isThere) {
        noteWork(work, { unanswered: undefined })
        if (JSON.stringify(before.sent) !== JSON.stringify(sent))
          return refuse(win, { result: '', desc: ownText('arrivedBefore') } as Reply<T>)
        done?.()
        return { ok: true, reply: { result: '200' } as Reply<T> }
      }
      if (look.isSilent) return fail(win, { isSilent: true })
    }
    const goesOut = async (stored: StoredPhoto[]) => {
      // It was given up.
      if (!onTheirWay.has(work.name)) return false
      const unanswered = hasArrived ? { ...unansweredWith(stored, before), sent } : (before ?? unansweredWith(stored))
      if (hasArrived || navigator.onLine) noteWork(work, { unanswered })
      return options.goesOut?.(stored)
    }
    const begin = older ? post_multipart : post_multipart2
    const outcome = await begin<T>(win, url, fields, photos, { ...options, from, once: true, goesOut })
    // A refused one didn't arrive.
    if (outcome.ok || !outcome.failure) noteWork(work, { unanswered: before })
    if (outcome.ok) done?.()
    return outcome
  }

  /** What counts only as a whole: none of its steps stays behind when the form closes. */
  function postAll<T>(steps: (post: Post) => Promise<UploadOutcome<T>>): Promise<UploadOutcome<T>> {
    return send(async work => {
      const sent = await steps((...request) => postStep(work, ...request))
      if (sent.ok) finish(work)
      // What was given up, and whoever has logged in meanwhile, have nothing to do with it.
      else if (win.isClosed && onTheirWay.has(work.name) && isSender(from)) tellLate(sent, work)
      return sent
    })
  }

  return {
    submitAll: submitRows,

    /** @param news tells other windows once it is accepted */
    async submit<R extends QueueRow>(queue: Queue<R>, row: R, news?: Recorded['news']): Promise<Sent> {
      const [sent] = await submitRows(queue, [row], { news })
      return sent!
    },

    /** Lets rows wait until the user sends them from their list. */
    save: <R extends QueueRow>(queue: Queue<R>, rows: R[], options?: RowOptions): Promise<void> =>
      send(async work => {
        await keepRows(queue, rows, { ...options, work: work.name, from })
        finish(work)
      }),

    postAll,
    post: <T>(...request: Parameters<Post>) => postAll<T>(post => post(...request)),

    /** Closes the form for good. What hasn't gone out yet stays here; the user is told when it is too late for that. */
    giveUp(): void {
      const { name, unanswered } = win.work
      if (onTheirWay.delete(name) && unanswered) application.toast(ownText('isOut'), { time: 4000 })
      forgetKept(name)
      win.close()
    },
  }
}

function tellLate(sent: Extract<Outcome<unknown>, { ok: false }>, work: Work): void {
  const reason = lackOf(sent).reason || failureText(sent.failure ?? {})
  application.toast([reason, ...(isKept(work) ? [ownText(howItIsKept(work))] : [])].join('\n'), { time: 4000 })
}
