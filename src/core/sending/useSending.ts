// The ways out of a form. What it holds stays in it, also when the phone ends the page, until it is safe elsewhere:
//
//   const { submit, save, post } = useSending(form)
//
//   const { state } = await submit(toolReturns, row, ['toolReturned'])           // work that may wait for a network
//   await save(toolReturns, [row])                                               // work that shall wait
//   const { ok } = await post(rechange_surecheck_URL, { sureId }, form.photos)   // at once or not at all
//
// Decisions and posts go out at once or not at all: somebody else may have decided before a waiting one arrives. No pending
// list knows of them; their form keeps everything and can be sent again.

import type { Recorded } from '@/contract/queues'
import { removeKeys } from '@/platform/store'
import type { RequestFields } from '../server/requestFields'
import type { UploadOptions } from '../server/upload'
import { useWindow } from '../window/useWindow'
import { keptFormKey } from './formKeys'
import { keepRows, type Queue, type QueueRow } from './queue'
import type { Sending } from './submission'

type News = Recorded['news']

/** The user has been told of a failure. Rows that were sent from their list meanwhile count as accepted. */
export type Sent = Exclude<Sending, { state: 'gone' }>

/** @param form what `useKeptForm` gave */
export function useSending(form: object) {
  const win = useWindow()

  return {
    /** @param news tells other windows once it is accepted */
    async submit<R extends QueueRow>(queue: Queue<R>, row: R, news?: News): Promise<Sent> {
      return sentOf(await win.submit(queue, row, { form, news }))
    },

    /** The same for several rows, such as a report on several places; answers for each of them. */
    async submitAll<R extends QueueRow>(queue: Queue<R>, rows: R[], news?: News): Promise<Sent[]> {
      return (await win.submitAll(queue, rows, { form, news })).map(sentOf)
    },

    /** Lets rows wait until the user sends them from their list. */
    async save<R extends QueueRow>(queue: Queue<R>, rows: R[], news?: News): Promise<void> {
      await win.whileOpen(keepRows(queue, rows, { news }))
      forget(form)
    },

    /**
     * Photos that went up with an earlier attempt don't go up again.
     * @param older by `post_multipart`, as the older pages send
     */
    async post<T>(
      url: string,
      fields: RequestFields,
      photos: string[] = [],
      { older = false, ...options }: UploadOptions & { older?: boolean } = {},
    ) {
      const send = older ? 'post_multipart' : 'post_multipart2'
      const sent = await win[send]<T>(url, fields, photos, { ...options, once: true })
      if (sent.ok) forget(form)
      return sent
    },
  }
}

function sentOf(sending: Sending): Sent {
  return sending.state === 'gone' ? { state: 'accepted' } : sending
}

/** After a reload it would come back, and be sent twice. */
function forget(form: object): void {
  const key = keptFormKey(form)
  if (key) removeKeys(key)
}
