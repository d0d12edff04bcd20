// What a window reads as a whole: a record, some figures, a short list. `<RecordView>` shows it.
//
//   const tool = useRecord(async options => {
//     const { ok, reply } = await win.post_default<Tool>(lentTool_URL, { id }, options)
//     return ok ? reply : undefined
//   })
//
//   <RecordView v-slot="{ value }" :record="tool"><ListRow :title="value.name" /></RecordView>
//
// It is read by itself. Of several answers only the latest counts.

import { shallowReactive } from 'vue'
import { lackOf, type Lack, type Outcome } from '@/core/server/outcome'
import type { RequestOptions } from '@/core/server/request'
import { useWindow } from '@/core/window/useWindow'

export interface RecordOptions<Value> {
  /** What the phone holds: it shows until the answer comes, and stays when none does. */
  copy?: () => Promise<Value | undefined>
  /** Reads again whenever the window is shown again. */
  refreshes?: boolean
  /** Reads nothing before `reload` is called. */
  waits?: boolean
}

export interface Loaded<Value> {
  value: Value | undefined
  state: 'waiting' | 'loading' | 'loaded' | 'failed'
  /** What is to be said of a failure. */
  lack?: Lack
  /** Reads another one: what was shown goes at once. */
  reload: () => Promise<void>
  /** Reads another one: what was shown stays until there is an answer, and goes also without one. */
  replace: () => Promise<void>
  /** Brings it up to date: what is shown stays meanwhile, and when that fails. */
  refresh: () => Promise<void>
}

/** @param read gives nothing after a failure or without a record; the options keep the loading toast off what is in sight */
export function useRecord<Value>(
  read: (options: RequestOptions) => Promise<Value | null | undefined>,
  { copy, refreshes = false, waits = false }: RecordOptions<Value> = {},
): Loaded<Value> {
  let latest = 0
  /** What is shown belongs to another record, until there is an answer. */
  let isOther = false
  const record: Loaded<Value> = shallowReactive({ value: undefined, state: 'waiting', reload, replace, refresh })
  // A moment later, since it may need what the calling setup declares further down.
  if (!waits) queueMicrotask(() => latest === 0 && void reload())
  if (refreshes) useWindow().onShownAgain(() => void refresh())
  return record

  function reload() {
    record.value = undefined
    isOther = false
    return load()
  }

  function replace() {
    isOther = true
    return load()
  }

  function refresh() {
    return load()
  }

  async function load() {
    const mine = ++latest
    record.state = 'loading'
    if (record.value === undefined) void showCopy(mine)
    let value: Value | undefined
    /** The first failure of several requests, or the last success. */
    let outcome: Outcome<unknown> | undefined
    const heard = (next: Outcome<unknown>) => (outcome = outcome?.ok === false ? outcome : next)
    try {
      value = (await read({ noToast: record.value !== undefined && !isOther, heard })) ?? undefined
    } finally {
      if (mine === latest) {
        record.value = value ?? (isOther ? undefined : record.value)
        isOther = false
        record.lack = value === undefined ? lackOf(outcome) : undefined
        record.state = value === undefined ? 'failed' : 'loaded'
      }
    }
  }

  async function showCopy(mine: number) {
    const held = await copy?.()
    if (mine === latest) record.value ??= held
  }
}
