// Sends the rows of a table in turn, for the lists of what waits to be sent. A run goes on when its list closes; the list
// that opens next shows how far it is.
//
//   const run = queueRun(problemOutbox)
//   await run.start(win, rows.map(row => row.id))    // then load the rows again
//   <p>{{ run.state.done }} / {{ run.state.total }}</p> <p>{{ run.state.reasons[row.id] }}</p>

import { reactive } from 'vue'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { application } from '../window/application'
import { ownText } from '../texts/ownTexts'
import type { Queue, QueueRow } from './queue'
import type { TransportFailure } from '../server/outcome'
import { sendRow, type Sending } from './submission'

export interface RunState {
  running: boolean
  total: number
  /** Rows that are through, sent or not. */
  done: number
  /** Why rows were not sent, by their id. */
  reasons: Record<string, string>
}

export interface RunOptions {
  /** The window tells what failed by itself, as long as it is open. */
  showsReasons?: boolean
  /** What follows a row that could not be sent waits for the next run. */
  stopsAtFailure?: boolean
  /** Is told of each row that is through. */
  follow?: (sending: Sending) => void
}

export interface QueueRun {
  readonly state: RunState
  /**
   * Sends these rows, after those of a run that is under way; after a cancelled one it waits for the row that is still being
   * sent. Tells the user how many failed, and answers with the number.
   */
  start: (window: PlatformWindow, ids: string[], options?: RunOptions) => Promise<number>
  /** The row that is being sent ends as it will; no other follows. */
  cancel: () => void
}

const runs = new Map<string, QueueRun>()

/** The one run of a table. */
export function queueRun<R extends QueueRow>(queue: Queue<R>): QueueRun {
  const run = runs.get(queue.table) ?? createRun(queue)
  runs.set(queue.table, run)
  return run
}

interface Started {
  /** It takes no more rows: it has ended, or was cancelled. */
  isOver: boolean
  ids: string[]
  end: Promise<number>
}

function createRun<R extends QueueRow>(queue: Queue<R>): QueueRun {
  const state: RunState = reactive({ running: false, total: 0, done: 0, reasons: {} })
  let latest: Started = { isOver: true, ids: [], end: Promise.resolve(0) }

  async function sendAll(
    window: PlatformWindow,
    run: Started,
    { showsReasons = false, stopsAtFailure = false, follow }: RunOptions = {},
  ): Promise<number> {
    Object.assign(state, { running: true, total: run.ids.length, done: 0, reasons: {} })
    // Others may join them meanwhile.
    for (const id of run.ids) {
      if (run.isOver) break
      const sending = await sendRow(window, queue, id)
      if (sending.state === 'kept') state.reasons[id] = sending.reason || textOf(sending.failure)
      state.done++
      follow?.(sending)
      // What the phone can't send holds nothing else up.
      if (sending.state === 'kept' && !sending.isUnsendable && stopsAtFailure) break
    }
    const reasons = Object.values(state.reasons)
    const teller = window.isClosed ? application : window
    if (reasons.length > 0 && (window.isClosed || !showsReasons)) {
      const count = ownText('notSent').replace('%', String(reasons.length))
      teller.toast([count, ...new Set(reasons)].join('\n'), { time: 4000 })
    }
    return reasons.length
  }

  return {
    state,
    start(window, ids, options) {
      if (!latest.isOver) {
        latest.ids.push(...ids.filter(id => !latest.ids.includes(id)))
        state.total = latest.ids.length
        return latest.end
      }
      const run = { isOver: false, ids: [...ids], end: latest.end }
      // Whatever breaks one run must not keep the next from starting.
      const before = latest.end.catch(() => 0)
      run.end = before
        .then(() => sendAll(window, run, options))
        .finally(() => {
          run.isOver = true
          state.running = false
        })
      latest = run
      return run.end
    },
    cancel: () => (latest.isOver = true),
  }
}

/** Why there was no answer, as far as anybody has said so. */
function textOf({ responseError, responseStatusCode = '' }: TransportFailure = {}): string {
  // A page of the server's has a headline; a bare status tells nobody anything.
  const headline = /\D/.test(String(responseStatusCode)) ? String(responseStatusCode) : ''
  return responseError || headline || '网络不佳或服务器繁忙！'
}
