// A list that comes page by page; `<PagedList>` shows it.
//
//   const list = usePagedList(
//     pagenum => win.post_default<{ buglists: Problem[] }>(overdue_list_URL, { ...filter, pagenum, pagesize: 20 }),
//     reply => reply.buglists,
//     { key: 'bugid' },
//   )
//   watch(filter, list.reload)
//   win.onShownAgain(list.refresh)
//
// The first page is asked for by itself. Of several requests only the latest counts, and a failed one is repeated when
// the reader comes to the end or asks for it.

import { shallowReactive } from 'vue'
import type { Reply } from '@/contract/records'
import type { Outcome } from '@/core/server/outcome'

export interface PagedListOptions<Row> {
  /** The field that tells rows apart: a row that is listed already is brought up to date in its place. */
  key?: keyof Row & string
  /** How many rows a full page has, where a shorter one is the last. */
  pageSize?: number
  /** Asks for nothing before `reload` is called. */
  waits?: boolean
}

export interface Paged<Row> {
  rows: readonly Row[]
  /** "end" without rows is an empty list. */
  state: 'waiting' | Loading | 'loaded' | 'end' | 'failed'
  readonly key?: keyof Row & string
  /** Starts over for another filter: the reader goes to the top, and the former rows go even when it fails. */
  reload: () => Promise<void>
  /** Brings what is listed, or only its first pages, up to date; the reader keeps their place. */
  refresh: (pages?: number) => Promise<void>
  /** Asks for the next page, or again for what failed, unless a request is on its way. */
  more: () => Promise<void>
}

type Loading = 'reloading' | 'refreshing' | 'loadingMore'
type Page<Row> = readonly Row[] | undefined

export function usePagedList<T, Row extends object>(
  request: (page: number) => Promise<Outcome<T>>,
  rowsOf: (reply: Reply<T>) => readonly Row[] | null | undefined,
  { key, pageSize = 1, waits = false }: PagedListOptions<Row> = {},
): Paged<Row> {
  let nextPage = 1
  let latest = 0
  let repeat = reload

  const list: Paged<Row> = shallowReactive({ rows: [], state: 'waiting', key, reload, refresh, more })
  // A moment later, since the request may read what the calling setup declares further down.
  if (!waits) queueMicrotask(() => latest === 0 && void reload())
  return list

  function reload() {
    nextPage = 1
    return load('reloading', 1)
  }

  function refresh(pages = nextPage - 1) {
    // The rows of another filter still have to go.
    return load(list.state === 'reloading' ? 'reloading' : 'refreshing', 1, Math.max(1, pages))
  }

  async function more() {
    if (['reloading', 'refreshing', 'loadingMore'].includes(list.state)) return
    await (list.state === 'failed' ? repeat() : load('loadingMore', nextPage))
  }

  async function load(state: Loading, first: number, last = first) {
    const mine = ++latest
    repeat = () => load(state, first, last)
    list.state = state
    let pages: Page<Row>[] = [undefined]
    try {
      const numbers = Array.from({ length: last - first + 1 }, (_, index) => first + index)
      const outcomes = await Promise.all(numbers.map(request))
      pages = outcomes.map(outcome => (outcome.ok ? (rowsOf(outcome.reply) ?? []) : undefined))
    } finally {
      if (mine === latest) show(first, pages)
    }
  }

  function show(first: number, pages: Page<Row>[]) {
    const arrived = pages.filter(rows => rows !== undefined)
    if (arrived.length < pages.length) {
      if (list.state === 'reloading') list.rows = []
      list.state = 'failed'
      return
    }
    // An empty page is asked for again later: something may have come by then.
    nextPage = first + arrived.filter(rows => rows.length > 0).length
    list.rows = merge(first === 1 ? [] : list.rows, arrived.flat(), key)
    list.state = arrived.at(-1)!.length < pageSize ? 'end' : 'loaded'
  }
}

function merge<Row extends object>(listed: readonly Row[], arrived: readonly Row[], key?: keyof Row): Row[] {
  if (!key) return [...listed, ...arrived]
  const rows = new Map(listed.map(row => [String(row[key]), row]))
  for (const row of arrived) rows.set(String(row[key]), row)
  return [...rows.values()]
}
