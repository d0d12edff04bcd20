// The ways out of a form. What it holds stays in it, also when the phone ends the page, until it is safe elsewhere:
//
//   const { submit, save, post } = useSending(form)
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

import type { Recorded } from '@/contract/queues'
import { frontWindow } from '@/platform/stack'
import { failureText, lackOf, type Outcome } from '../server/outcome'
import { isSender, sealEnvelope, type RequestFields } from '../server/requestFields'
import { post_multipart, post_multipart2, type UploadOptions, type UploadOutcome } from '../server/upload'
import { ownText } from '../texts/ownTexts'
import { uuid } from '../values/uuid'
import { application } from '../window/application'
import { useWindow } from '../window/useWindow'
import { forgetKept, isKept, stateOf } from './keptWork'
import { keepRows, type Queue, type QueueRow } from './queue'
import { submitAll, type Sending } from './submission'

type News = Recorded['news']

/** The user has been told of a failure. Rows that were sent from their list meanwhile count as accepted. */
export type Sent = Exclude<Sending, { state: 'gone' }>

/**
 * Photos that went up with an earlier attempt don't go up again.
 * @param options `older` sends by `post_multipart`, as the older pages do
 */
export type Post = <T>(
  url: string,
  fields: RequestFields,
  photos?: string[],
  options?: UploadOptions & { older?: boolean },
) => Promise<UploadOutcome<T>>

/** By the work that the form has kept, and all that goes out. */
const postsUnderWay = new Map<string, Promise<UploadOutcome<unknown>>>()

/** @param form what `useKeptForm` gave; a mere decision has none */
export function useSending(form: object = {}) {
  const win = useWindow()
  const from = sealEnvelope()
  const state = stateOf(form)
  let underWay: Promise<unknown> | undefined

  /** A second tap gets the answer to the first. Once the user has left the form, the window below hears what came of it. */
  function sendOnce<T>(send: () => Promise<T>): Promise<T> {
    win.view.isSending = true
    underWay ??= send().finally(() => {
      underWay = undefined
      win.view.isSending = false
      if (win.isClosed) frontWindow()?.showAgain()
    })
    return win.whileOpen(underWay as Promise<T>)
  }

  /**
   * Several rows, such as a report on several places; answers for each of them.
   * @param follow what belongs to it, also when the form closes meanwhile
   */
  async function submitRows<R extends QueueRow>(
    queue: Queue<R>,
    rows: R[],
    { news, follow }: { news?: News; follow?: (sendings: Sending[]) => Promise<void> } = {},
  ): Promise<Sent[]> {
    const sendings = await sendOnce(async () => {
      const sendings = await submitAll(win, queue, rows, { form, from, news })
      await follow?.(sendings)
      return sendings
    })
    return sendings.map(sending => (sending.state === 'gone' ? { state: 'accepted' } : sending))
  }

  /** Whoever has left the form and opens it again finds it as it was, and gets the answer to what is under way. */
  const send: Post = <T>(...[url, fields, photos = [], { older = false, ...options } = {}]: Parameters<Post>) => {
    const work = JSON.stringify([state.kept?.id ?? uuid(16), url, fields, photos])
    const begin = older ? post_multipart : post_multipart2
    const sending =
      postsUnderWay.get(work) ??
      begin<T>(win, url, fields, photos, { ...options, from, once: true }).finally(() => postsUnderWay.delete(work))
    postsUnderWay.set(work, sending)
    return sending as Promise<UploadOutcome<T>>
  }

  /** What counts only as a whole: none of its steps stays behind when the form closes. */
  function postAll<T>(steps: (post: Post) => Promise<UploadOutcome<T>>): Promise<UploadOutcome<T>> {
    return sendOnce(async () => {
      const sent = await steps(send)
      if (sent.ok) forgetKept(state.kept)
      // Whoever has logged in meanwhile has nothing to do with it.
      else if (win.isClosed && isSender(from)) tellLate(sent, isKept(state.kept))
      return sent
    })
  }

  /** Lets rows wait until the user sends them from their list; for whoever has more to do with them, also when the form closes. */
  async function write<R extends QueueRow>(queue: Queue<R>, rows: R[], news?: News): Promise<void> {
    await keepRows(queue, rows, { from, news })
    forgetKept(state.kept)
  }

  const post: Post = (...request) => postAll(step => step(...request))

  return {
    submitAll: submitRows,

    /** @param news tells other windows once it is accepted */
    async submit<R extends QueueRow>(queue: Queue<R>, row: R, news?: News): Promise<Sent> {
      const [sent] = await submitRows(queue, [row], { news })
      return sent!
    },

    write,
    save: <R extends QueueRow>(...work: Parameters<typeof write<R>>) => win.whileOpen(write(...work)),

    postAll,
    post,
  }
}

/** @param isInForm what was written is there when the form opens again */
function tellLate(sent: Extract<Outcome<unknown>, { ok: false }>, isInForm: boolean): void {
  const reason = lackOf(sent).reason || failureText(sent.failure ?? {})
  application.toast([reason, ...(isInForm ? [ownText('keptInForm')] : [])].join('\n'), { time: 4000 })
}
