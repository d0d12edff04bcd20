// How a form's content reaches the server without getting lost: it is written down first, then the photos go up, the
// request follows, and only then the row goes. All of it goes on when the form closes. Forms come here by `useSending`, the
// lists of what waits by `queueRun`.
//
// What is sent is sealed at the tap, with its person and its project: from then on only the row is read, never what stands in
// the form, the store or the session by then. The user has been told what went wrong.

import type { Envelope, Recorded, Work } from '@/contract/queues'
import type { Reply } from '@/contract/records'
import { publish } from '@/platform/window/channels'
import { noteForm } from '@/platform/window/endedWindow'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { DatabaseFailure, orNothing } from '../storage/database'
import { fail, unsendable, type Outcome, type TransportFailure } from '../server/outcome'
import { isSender, sealEnvelope } from '../server/requestFields'
import { SERVER_BASE_URL } from '../server/settings'
import { photosIn, removeUnnamedPhotos } from '../storage/unnamedPhotos'
import { getString } from '../texts/language'
import { ownText } from '../texts/ownTexts'
import { application } from '../window/application'
import { forgetKept, noteWork, onTheirWay } from './keptWork'
import { lookFor, unansweredWith } from './look'
import {
  changeRecorded,
  envelopeOf,
  findRow,
  findSame,
  isOwn,
  keepRows,
  noteUnanswered,
  recordedOf,
  removeAccepted,
  removeRow,
  type Notes,
  type Queue,
  type QueueRow,
} from './queue'

export type Sending =
  | { state: 'accepted'; reply?: Reply }
  /** The row stays in its table and can be sent from its list. Without an answer there is a failure in place of a reason. */
  | {
      state: 'kept'
      reason: string
      result?: Reply['result']
      failure?: TransportFailure
      /** The phone itself can't send it as it is; others may well go out. */
      isUnsendable?: boolean
    }
  /** The row is no longer in its table: it was sent or deleted elsewhere. */
  | { state: 'gone' }
  /** Neither sent nor written down: only the form has the content. */
  | { state: 'unsaved' }

export interface SubmitOptions extends Pick<Notes, 'from' | 'news' | 'instead'> {
  /** What the form has kept of it ends with the rows. */
  work?: Work
}

/** Rows that the server has, by their work: a form that is still open doesn't send again what has gone out from its list. */
const arrived = new Set<string>()

/** Several rows of one form, such as a report on several places: all are written down before the first is sent. */
export async function keepAndSend<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  rows: R[],
  { work, from = sealEnvelope(), news, instead }: SubmitOptions = {},
): Promise<Sending[]> {
  if (rows.every(({ id }) => arrived.has(`${work?.name}/${id}`))) {
    tellUnsentChange()
    return rows.map(() => ({ state: 'accepted' }))
  }
  const kept = await orNothing(keepRows(queue, rows, { work: work?.name, from, news, instead }))
  if (work && kept) {
    noteWork(work, { isTried: false }, {})
    // It waits in its list from now on: at the next start the form would be empty, and not say what it is about.
    if (window.opensUntil) noteForm(window, 0)
  }
  // What a row was answered stands in it once it was sent from its list.
  const first = { ...queue, hasFailed: undefined }
  const sendings: Sending[] = []
  if (!kept) for (const row of rows) sendings.push(await sendUnwritten(window, queue, row, from, news))
  for (const row of kept ?? []) {
    const last = sendings.at(-1)
    // Where nothing comes back, nobody waits for each of them.
    const isInVain = last?.state === 'kept' && last.failure?.isSilent
    sendings.push(isInVain ? last : await sendRow(window, first, row.id))
  }
  if (window.isClosed && sendings.some(({ state }) => state === 'kept'))
    application.toast(ownText('keptForLater'), { time: 4000 })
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
    alone(queue, id, async (): Promise<Sending> => {
      const row = await findRow(queue, id)
      return row && isOwn(queue, row) ? send(window, queue, row) : { state: 'gone' }
    }),
  )
  return sending ?? notSent(window, ownText(sending === null ? 'underWay' : 'databaseFailed'))
}

/** Whether a row is being sent, by its form or from a list. */
export async function isUnderWay<R extends QueueRow>(queue: Queue<R>, id: string): Promise<boolean> {
  const { held = [] } = await navigator.locks.query()
  return held.some(({ name }) => name === lockOf(queue, id))
}

/** Does something with a row that nobody else has in hands; null when somebody has. */
function alone<R extends QueueRow, T>(queue: Queue<R>, id: string, work: () => Promise<T>): Promise<T | null> {
  return navigator.locks.request(lockOf(queue, id), { ifAvailable: true }, lock => (lock ? work() : null))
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
    return { ...notSent(window, ownText('otherServer')), isUnsendable: true } as Sending

  const { unanswered } = recordedOf(queue, row)
  const from = envelopeOf(queue, row)
  const look = unanswered && lookFor(unanswered, window, from)
  /** What went out before, if it has arrived. */
  const acceptFormer = async () => {
    const sent = (unanswered?.sent ?? row) as R
    if (!look || !(await queue.hasArrived(sent, look).catch(() => false))) return
    if (sent !== row) tellUnsentChange()
    return accept(window, queue, row)
  }

  if (unanswered) window.toast(getString('ID_LOADING_IN'), { time: 0, busy: true })
  const former = await acceptFormer()
  if (former) return former
  if (look?.isSilent) return { state: 'kept', reason: '', failure: fail(window, { isSilent: true }).failure }

  const outcome = await request(window, queue, row, {
    from,
    // Without the note nobody would look for it after an answer that got lost.
    goesOut: photos =>
      noteUnanswered(queue, row, { ...unansweredWith(photos, unanswered), sent: undefined }).then(
        () => true,
        () => false,
      ),
  })
  if (outcome.ok) return accept(window, queue, row, outcome.reply as Reply)
  if (!outcome.failure) {
    // An earlier try may have been slower than its repeat.
    const former = await acceptFormer()
    if (former) {
      window.takeBack(outcome.reply?.desc ?? '')
      return former
    }
    await orNothing(changeRecorded(queue, row, { unanswered }))
  }
  // Whoever logs in meanwhile has nothing to do with it.
  if (!isSender(from)) return { state: 'gone' }
  await orNothing(queue.hasFailed?.(row, outcome))
  const { result, desc = '', message } = outcome.reply ?? {}
  const { failure, isUnsendable } = outcome
  return { state: 'kept', reason: message || desc, result: result || undefined, failure, isUnsendable }
}

/** Stays until it is confirmed: what else the form says is that it was sent. */
function tellUnsentChange(): void {
  const title = getString('ID_NOTIFICATION')
  void application.alert({ title, text: ownText('arrivedBefore'), buttons: [getString('ID_CONFIRM')] })
}

/** A row that can't be read has its reason, too. */
async function request<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  row: R,
  options: Parameters<Queue<R>['send']>[2],
): Promise<Outcome<unknown>> {
  try {
    return await queue.send(window, row, options)
  } catch (error) {
    if (error instanceof DatabaseFailure) throw error
    console.warn('A row could not be sent', queue.table, row.id, error)
    return unsendable(window, `可能包含非法字符或表情符号：${(error as Error).message}`)
  }
}

async function accept<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  row: R,
  reply?: Reply,
): Promise<Sending> {
  window.closeToast()
  await removeAccepted(queue, row)
  clearUp(queue, row)
  const { work, news } = recordedOf(queue, row)
  if (work) arrived.add(`${work}/${row.id}`)
  tell(news)
  return { state: 'accepted', reply }
}

/**
 * Deletes a row that the user no longer wants to send.
 * @returns false when it is just being sent: nothing can call it back
 */
export async function discardRow<R extends QueueRow>(queue: Queue<R>, row: R): Promise<boolean> {
  const done = await alone(queue, row.id, async () => {
    await removeRow(queue, row.id)
    await orNothing(queue.hasGone?.(row, 'deleted'))
    clearUp(queue, row)
    return true
  })
  return done ?? false
}

/** Removes what only this row still needed. */
function clearUp<R extends QueueRow>(queue: Queue<R>, row: R): void {
  const { work } = recordedOf(queue, row)
  // As long as its form sends it, others may follow.
  if (work && !onTheirWay.has(work)) forgetKept(work)
  void removeUnnamedPhotos(photosIn(JSON.stringify(row)))
}

/** A phone that can't write a row down may still be able to send it. */
async function sendUnwritten<R extends QueueRow>(
  window: PlatformWindow,
  queue: Queue<R>,
  row: R,
  from: Envelope,
  news: Recorded['news'],
): Promise<Sending> {
  const outcome = from.account ? await queue.send(window, row, { from }) : undefined
  if (!outcome?.ok) {
    application.toast(ownText('databaseFailed'), { time: 4000 })
    return { state: 'unsaved' }
  }
  // It may have waited from an earlier try.
  const waiting = await orNothing(findSame(queue, row))
  if (waiting) await removeAccepted(queue, waiting)
  tell(news)
  return { state: 'accepted', reply: outcome.reply as Reply }
}

function tell(news: Recorded['news'] = []): void {
  for (const channel of news) publish(channel, '')
}
