// How a form's content reaches the server without getting lost: it is written down first, then the photos go up, the
// request follows, and only then the row goes. All of it goes on when the form closes.
//
//   const sent = await win.submit(problemOutbox, outboxRow({ id: bugid, ... }), { form, news: ['issueDetail_Msg'] })
//   if (sent.state === 'accepted') win.close()
//   if (sent.state === 'kept') win.open('waitList')
//
// The user has been told what went wrong.

import type { Recorded } from '@/contract/queues'
import type { Reply } from '@/contract/records'
import { publish } from '@/platform/channels'
import type { PlatformWindow } from '@/platform/PlatformWindow'
import { applicationWindow } from '@/platform/stack'
import { getText, removeKeys } from '@/platform/store'
import { orNothing } from '../storage/database'
import { keptFormKey } from './formKeys'
import { getString } from '../texts/language'
import { ownText } from '../texts/ownTexts'
import { lookFor, unansweredWith } from './look'
import {
  changeRecorded,
  findRow,
  isOwn,
  keepRows,
  recordedOf,
  removeAccepted,
  removeRow,
  type Queue,
  type QueueRow,
} from './queue'
import type { TransportFailure } from '../server/outcome'
import type { RecordedProject } from '../server/requestFields'
import { SERVER_BASE_URL } from '../server/settings'
import { photosIn, removeUnnamedPhotos } from '../storage/unnamedPhotos'

export type Sending =
  | { state: 'accepted'; reply?: Reply }
  /** The row stays in its table and can be sent from its list. Without an answer there is a failure in place of a reason. */
  | { state: 'kept'; reason: string; result?: Reply['result']; failure?: TransportFailure }
  /** The row is no longer in its table: it was sent or deleted elsewhere. */
  | { state: 'gone' }
  /** Neither sent nor written down: only the form has the content. */
  | { state: 'unsaved' }

export interface SubmitOptions {
  /** What `useKeptForm` gave: it ends when the server has accepted the row. */
  form?: object
  /** Channels that tell other windows of it then. */
  news?: Recorded['news']
}

export async function submit<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  row: R,
  options?: SubmitOptions,
): Promise<Sending> {
  const [sending] = await submitAll(window, queue, [row], options)
  return sending!
}

const underWay = new Map<string, Promise<Sending[]>>()

/**
 * Several rows of one form, such as a report on several places: all are written down before the first is sent. A second
 * tap while they are under way gets the answer to the first.
 */
export function submitAll<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  rows: R[],
  options?: SubmitOptions,
): Promise<Sending[]> {
  const work = JSON.stringify([queue.table, ...rows.map(row => [row.id, queue.kind && row[queue.kind]])])
  const sendings = underWay.get(work) ?? writeAndSend(window, queue, rows, options).finally(() => underWay.delete(work))
  underWay.set(work, sendings)
  return sendings
}

async function writeAndSend<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  rows: R[],
  { form, news }: SubmitOptions = {},
): Promise<Sending[]> {
  const kept = await orNothing(keepRows(queue, rows, { form: form && keptFormKey(form), news }))
  // What a row was answered stands in it once it was sent from its list.
  const first = { ...queue, hasFailed: undefined }
  const sendings: Sending[] = []
  for (const row of kept ?? rows)
    sendings.push(kept ? await sendRow(window, first, row.id) : await sendUnwritten(window, queue, row, news))
  if (window.isClosed && sendings.some(({ state }) => state === 'kept'))
    applicationWindow()?.toast(ownText('keptForLater'), { time: 4000 })
  return sendings
}

/**
 * Sends a row as its table holds it now. One that the server has accepted is never sent again, also when it could not be
 * deleted then; neither is one that is under way already, in this tab or another.
 */
export async function sendRow<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  id: string,
): Promise<Sending> {
  const sending = await orNothing(
    // Unless it is under way already.
    navigator.locks.request(lockOf(queue, id), { ifAvailable: true }, async (lock): Promise<Sending> => {
      if (!lock) return notSent(window, ownText('underWay'))
      const row = await findRow(queue, id)
      return row && isOwn(queue, row) ? send(window, queue, row) : { state: 'gone' }
    }),
  )
  return sending ?? notSent(window, ownText('databaseFailed'))
}

/** Whether a row is being sent, by its form or from a list. */
export async function isUnderWay<R extends QueueRow>(queue: Queue<R>, id: string): Promise<boolean> {
  const { held = [] } = await navigator.locks.query()
  return held.some(({ name }) => name === lockOf(queue, id))
}

function lockOf<R extends QueueRow>({ table }: Queue<R>, id: string): string {
  return `${table}/${id}`
}

function notSent(window: PlatformWindow, reason: string): Sending {
  if (!window.isClosed) window.toast(reason, { time: 4000 })
  return { state: 'kept', reason }
}

async function send<R extends QueueRow>(window: PlatformWindow, queue: Queue<R>, row: R): Promise<Sending> {
  // The request, and the login token with it, would go to somebody else.
  if (queue.address && !String(row[queue.address]).startsWith(`${SERVER_BASE_URL}/`))
    return notSent(window, ownText('otherServer'))

  const recorded = recordedOf(queue, row)
  const { unanswered } = recorded
  const project = projectOf(recorded)
  const hasArrived = async () =>
    unanswered !== undefined && (await queue.hasArrived(row, lookFor(unanswered, window, project)).catch(() => false))

  if (unanswered && !window.isClosed) window.toast(getString('ID_LOADING_IN'), { time: 0, busy: true })
  if (await hasArrived()) return accept(window, queue, row)
  if (!isOwn(queue, row)) return { state: 'gone' }

  const outcome = await queue.send(window, row, {
    project,
    goesOut: async photos => orNothing(changeRecorded(queue, row, { unanswered: unansweredWith(photos, unanswered) })),
  })
  if (outcome.ok) return accept(window, queue, row, outcome.reply as Reply)
  if (!outcome.failure) {
    // An earlier try may have been slower than its repeat.
    if (await hasArrived()) {
      window.takeBack(outcome.reply?.desc ?? '')
      return accept(window, queue, row)
    }
    await orNothing(changeRecorded(queue, row, { unanswered }))
  }
  await orNothing(queue.hasFailed?.(row, outcome))
  const { result, desc = '', message } = outcome.reply ?? {}
  return { state: 'kept', reason: message || desc, result: result || undefined, failure: outcome.failure }
}

async function accept<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  row: R,
  reply?: Reply,
): Promise<Sending> {
  window.closeToast()
  await removeAccepted(queue, row)
  clearUp(queue, row, 'sent')
  tell(recordedOf(queue, row).news)
  return { state: 'accepted', reply }
}

/** Deletes a row that the user no longer wants to send. */
export async function discardRow<R extends QueueRow>(queue: Queue<R>, row: R): Promise<void> {
  await removeRow(queue, row.id)
  clearUp(queue, row, 'deleted')
}

/** Removes what only this row still needed. */
function clearUp<R extends QueueRow>(queue: Queue<R>, row: R, how: 'sent' | 'deleted'): void {
  const { form } = recordedOf(queue, row)
  if (form) removeKeys(form)
  void orNothing(queue.hasGone?.(row, how))
  void removeUnnamedPhotos(photosIn(JSON.stringify(row)))
}

/** A phone that can't write a row down may still be able to send it. */
async function sendUnwritten<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  row: R,
  news: Recorded['news'],
): Promise<Sending> {
  const outcome = await queue.send(window, row)
  if (!outcome.ok) {
    applicationWindow()?.toast(ownText('databaseFailed'), { time: 4000 })
    return { state: 'unsaved' }
  }
  tell(news)
  return { state: 'accepted', reply: outcome.reply as Reply }
}

function tell(news: Recorded['news'] = []): void {
  for (const channel of news) publish(channel, '')
}

/** Nothing for the current project, whose codes may have changed since. */
function projectOf(recorded: Partial<Recorded>): RecordedProject | undefined {
  const { projectId, projectName = '', officeCode, projectOfficeCode } = recorded
  if (!projectId || projectId === getText('currentProId')) return undefined
  return { projectId, projectName, officeCode, projectOfficeCode }
}
