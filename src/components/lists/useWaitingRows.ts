// The rows of a table that wait to be sent, for the pending lists: they are read again when something has become of them.
//
//   const { rows, run, send, remove } = useWaitingRows(outbox)
//   send([row.id])
//   <p>{{ run.state.reasons[row.id] }}</p>

import { shallowRef, watch, type ShallowRef } from 'vue'
import { ownRows, type Queue, type QueueRow } from '@/core/sending/queue'
import { queueRun, type QueueRun, type RunOptions } from '@/core/sending/queueRun'
import { discardRow } from '@/core/sending/submission'
import { useWindow } from '@/core/window/useWindow'

export interface WaitingRows<R> {
  /** Nothing until they have been read. */
  rows: Readonly<ShallowRef<readonly R[] | undefined>>
  /** Also one that was started before the list opened. */
  run: QueueRun
  load: () => Promise<void>
  send: (ids: string[]) => void
  /** Rejects with `DatabaseFailure`. */
  remove: (row: R) => Promise<void>
}

export function useWaitingRows<R extends QueueRow>(queue: Queue<R>, options?: RunOptions): WaitingRows<R> {
  const win = useWindow()
  const rows = shallowRef<readonly R[]>()
  const run = queueRun(queue)

  async function load() {
    rows.value = await win.whileOpen(ownRows(queue))
  }

  void load()
  win.onShownAgain(load)
  // Each row goes as soon as it has been sent.
  watch(() => run.state.done, load)

  return {
    rows,
    run,
    load,
    send: ids => void run.start(win, ids, options),
    async remove(row) {
      await win.whileOpen(discardRow(queue, row))
      await load()
    },
  }
}
