// What waits to be sent, out of one table or several; `<WaitingList>` shows it. An area joins with its tables:
//
//   const waiting = useWaitingRows(
//     waitingTable(toolReturns, {
//       show: ({ form }) => JSON.parse(form) as ToolReturn,
//       open: ({ form }) => win.open('returnTool', { handOff: { toolReturn: JSON.parse(form) } }),
//     }),
//   )
//
//   <HeaderWindow :title="t('ID_PENDING_LIST')">
//     <WaitingList v-slot="{ shown }" :waiting empty="都已提交" @tap="waiting.open">{{ shown.name }}</WaitingList>
//     <template #bottom>
//       <ActionButton :disabled="!waiting.rows?.length" @click="waiting.send()">{{ t('ID_SUBMIT_ALL_DRAFTS') }}</ActionButton>
//     </template>
//   </HeaderWindow>
//
// The tables are sent side by side, the rows of each in turn, also after the list has closed; `sendInTurn` sends one table
// after the other, as far as the first failure. They are read again when something has become of them.

import { computed, shallowRef, watch } from 'vue'
import { visitProject } from '@/core/projects/visitProject'
import { ownRows, recordedOf, type Queue, type QueueRow } from '@/core/sending/queue'
import { queueRun, type QueueRun, type RunOptions } from '@/core/sending/queueRun'
import { discardRow, isUnderWay } from '@/core/sending/submission'
import { ownText } from '@/core/texts/ownTexts'
import type { AppWindow } from '@/core/window/AppWindow'
import { useWindow } from '@/core/window/useWindow'
import { frontWindow } from '@/platform/window/stack'

interface Joining<R, Shown> extends RunOptions {
  /** What the list needs to know of a row. */
  show: (row: R) => Shown
  /** Opens a row again in its own form. */
  open: (row: R) => void
  /** Stands before the reason why a row was not sent. */
  beforeReason?: string
}

export interface WaitingTable<Shown> {
  run: QueueRun
  options: RunOptions & { beforeReason?: string }
  read: () => Promise<WaitingRow<Shown>[]>
}

export interface WaitingRow<Shown> {
  /** Tells it from the rows of all tables. */
  key: string
  id: string
  table: WaitingTable<Shown>
  /** Throws where the row is damaged: the list says so in its place. */
  readonly shown: Shown
  isUnderWay: () => Promise<boolean>
  open: () => void
  /** False when it is just being sent. */
  discard: () => Promise<boolean>
}

export interface WaitingRows<Shown> {
  /** Nothing until they have been read. */
  readonly rows: readonly WaitingRow<Shown>[] | undefined
  /** Also while rows are sent that were started before the list opened. */
  readonly isRunning: boolean
  readonly total: number
  /** Rows that are through, sent or not. */
  readonly done: number
  /** Why a row was not sent, where the list tells that by itself. */
  reasonOf: (row: WaitingRow<Shown>) => string | undefined
  /** Gives another reason, until the row is sent again. */
  explain: (row: WaitingRow<Shown>, reason: string) => void
  load: () => Promise<void>
  /** All of them, unless some are named. */
  send: (rows?: readonly WaitingRow<Shown>[]) => void
  sendInTurn: () => Promise<void>
  /** The rows that are being sent end as they will; no others follow. */
  cancel: () => void
  /** In the project where it was recorded; not while a run goes on, or the row itself is being sent by its form. */
  open: (row: WaitingRow<Shown>) => Promise<void>
  /** Answers whether it is gone: nothing can call back what is just being sent. Rejects with `DatabaseFailure`. */
  remove: (row: WaitingRow<Shown>) => Promise<boolean>
}

export function waitingTable<R extends QueueRow, Shown>(
  queue: Queue<R>,
  { show, open, ...options }: Joining<R, Shown>,
): WaitingTable<Shown> {
  const waitingRow = (row: R): WaitingRow<Shown> => ({
    key: `${queue.table}/${row.id}`,
    id: row.id,
    table,
    get shown() {
      return show(row)
    },
    isUnderWay: () => isUnderWay(queue, row.id),
    // The places, categories and people of a form are those of the project that it was recorded in.
    open() {
      const { projectId, work } = recordedOf(queue, row)
      visitProject(projectId, () => open(row))
      // The form goes on with that very work.
      const opened = frontWindow() as AppWindow | undefined
      if (opened && work) opened.work = { name: (opened.handed.work = work) }
    },
    discard: () => discardRow(queue, row),
  })
  const table = { run: queueRun(queue), options, read: async () => (await ownRows(queue)).map(waitingRow) }
  return table
}

export function useWaitingRows<Shown>(...tables: WaitingTable<Shown>[]): WaitingRows<Shown> {
  const win = useWindow()
  const rows = shallowRef<readonly WaitingRow<Shown>[]>()
  const states = tables.map(({ run }) => run.state)
  const isRunning = computed(() => states.some(({ running }) => running))
  const total = computed(() => states.reduce((sum, { total }) => sum + total, 0))
  const done = computed(() => states.reduce((sum, { done }) => sum + done, 0))

  // Rows may have been written anew since the last run.
  for (const state of states) if (!state.running) state.reasons = {}

  async function load() {
    rows.value = (await win.whileOpen(Promise.all(tables.map(table => table.read())))).flat()
  }

  void load()
  win.onShownAgain(load)
  // Each row goes as soon as it has been sent.
  watch(done, load)

  /** @returns how many rows of a table could not be sent */
  async function sendTable(table: WaitingTable<Shown>, chosen: readonly WaitingRow<Shown>[], options = table.options) {
    const ids = chosen.filter(row => row.table === table).map(({ id }) => id)
    return ids.length > 0 ? table.run.start(win, ids, options) : 0
  }

  function send(chosen = rows.value ?? []) {
    for (const table of tables) void sendTable(table, chosen)
  }

  async function sendInTurn() {
    const all = rows.value ?? []
    for (const table of tables) if (await sendTable(table, all, { ...table.options, stopsAtFailure: true })) return
  }

  return {
    get rows() {
      return rows.value
    },
    get isRunning() {
      return isRunning.value
    },
    get total() {
      return total.value
    },
    get done() {
      return done.value
    },
    reasonOf({ id, table: { run, options } }) {
      const reason = options.showsReasons && run.state.reasons[id]
      return reason ? (options.beforeReason ?? '') + reason : undefined
    },
    explain: ({ id, table }, reason) => (table.run.state.reasons[id] = reason),
    load,
    send,
    sendInTurn,
    cancel: () => tables.forEach(({ run }) => run.cancel()),
    async open(row) {
      if (isRunning.value || (await win.whileOpen(row.isUnderWay()))) win.toast(ownText('underWay'))
      else row.open()
    },
    async remove(row) {
      const isGone = await win.whileOpen(row.discard())
      if (!isGone) win.toast(ownText('underWay'))
      await load()
      return isGone
    },
  }
}
