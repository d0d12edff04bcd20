// A list that comes page by page; `<PagedList>` shows it.
//
//   const list = usePagedList(
//     (pagenum, options) =>
//       win.post_default<{ buglists: Problem[] }>(overdue_list_URL, { ...filter, pagenum, pagesize: 20 }, options),
//     reply => reply.buglists,
//     { key: 'bugid', refreshes: true },
//   )
//   watch(filter, list.reload)
//
// The first page is asked for by itself. Of several requests only the latest counts, and a failed one is repeated when
// the reader comes to the end or asks for it.

import { shallowReactive } from 'vue'
import type { Reply } from '@/contract/records'
import { lackOf, type Lack, type Outcome } from '@/core/server/outcome'
import type { RequestOptions } from '@/core/server/request'
import { useWindow } from '@/core/window/useWindow'
import { sentLength } from '@/platform/http'

export interface PagedListOptions<Row> {
  /** The field that tells rows apart: a row that is listed already is brought up to date in its place. */
  key?: keyof Row & string
  /** How many rows a full page has, where a shorter one is the last. */
  pageSize?: number
  /** Asks again whenever the window is shown again. */
  refreshes?: boolean
  /** Asks for nothing before `reload` is called. */
  waits?: boolean
  /** What the phone holds for the present filter: it shows until the server answers, and stays when that fails. */
  copy?: () => readonly Row[]
}

export interface Paged<Row> {
  rows: readonly Row[]
  /** "end" without rows is an empty list. */
  state: 'waiting' | Loading | 'loaded' | 'end' | 'failed'
  /** What is to be said of a failure. */
  lack?: Lack
  readonly key?: keyof Row & string
  /** The rows of a former filter go at once: those that the phone holds for the present one take their place. */
  readonly hasCopy: boolean
  /** The positions of the first and the last row that the reader has before them; told by whoever shows the list. */
  sight?: () => [first: number, last: number]
  /** Starts over for another filter: the reader goes to the top, and the former rows go even when it fails. */
  reload: () => Promise<void>
  /**
   * Brings the first page and what is in sight up to date. The reader keeps their place; what followed comes again when
   * they go on.
   * @param all the pages in between too: for a screen that has put the rows into another order
   */
  refresh: (all?: boolean) => Promise<void>
  /** Asks for the next page, or again for what failed, unless a request is on its way or the last page is known. */
  more: () => Promise<void>
}

type Loading = 'reloading' | 'refreshing' | 'loadingMore'

/** @param request takes the options along: the loading toast only shows for another filter, the list tells the rest */
export function usePagedList<T, Row extends object>(
  request: (page: number, options: RequestOptions) => Promise<Outcome<T>>,
  rowsOf: (reply: Reply<T>) => readonly Row[] | null | undefined,
  { key, pageSize = 1, refreshes = false, waits = false, copy }: PagedListOptions<Row> = {},
): Paged<Row> {
  let nextPage = 1
  /** As long as the first page: what a reply holds is up to the server. */
  let rowsPerPage = pageSize
  /** As it came: behind the last page, some servers give that one again. */
  let lastPage = ''
  /** A page that was too short says that none follows; one that brings nothing new only ends the list for now. */
  let isComplete = false
  let latest = 0
  let repeat = reload

  const hasCopy = Boolean(copy)
  const list: Paged<Row> = shallowReactive({ rows: [], state: 'waiting', key, hasCopy, reload, refresh, more })
  // A moment later, since the request may read what the calling setup declares further down.
  if (!waits) queueMicrotask(() => latest === 0 && void reload())
  // What is on its way is as fresh as can be.
  if (refreshes) useWindow().onShownAgain(() => list.state !== 'reloading' && void refresh())
  return list

  function reload() {
    if (copy) list.rows = copy()
    return load('reloading', [1])
  }

  function refresh(all = false) {
    // The rows of another filter still have to go.
    const state = list.state === 'reloading' ? 'reloading' : 'refreshing'
    const [first, last] = key && !all && list.sight ? list.sight().map(pageOf) : [1, nextPage - 1]
    return load(state, [1, ...range(Math.max(2, first!), last!)])
  }

  async function more() {
    if (['reloading', 'refreshing', 'loadingMore'].includes(list.state)) return
    if (list.state === 'end' && isComplete) return
    await (list.state === 'failed' ? repeat() : load('loadingMore', [nextPage]))
  }

  function pageOf(position: number) {
    return Math.min(Math.floor(position / rowsPerPage) + 1, Math.max(1, nextPage - 1))
  }

  async function load(state: Loading, numbers: number[]): Promise<void> {
    const mine = ++latest
    repeat = () => load(state, numbers)
    list.state = state
    let pages: (readonly Row[] | undefined)[] = [undefined]
    try {
      const outcomes = await Promise.all(numbers.map(number => request(number, { noToast: state !== 'reloading' })))
      list.lack = lackOf(outcomes.find(({ ok }) => !ok))
      pages = outcomes.map(outcome => (outcome.ok ? (rowsOf(outcome.reply) ?? []) : undefined))
    } finally {
      if (mine === latest) await show(state, numbers, pages)
    }
  }

  async function show(state: Loading, numbers: number[], pages: (readonly Row[] | undefined)[]) {
    const arrived = pages.filter(rows => rows !== undefined)
    if (arrived.length < pages.length) {
      if (state === 'reloading') list.rows = copy?.() ?? []
      list.state = 'failed'
      return
    }
    const isNext = state === 'loadingMore'
    const last = JSON.stringify(arrived.at(-1))
    // Single rows without an id may well be alike, whole pages hardly.
    const rows = isNext ? [...list.rows, ...(last === lastPage ? [] : arrived.flat())] : joined(numbers, arrived)
    if (!rows) return load(state, range(1, numbers.at(-1)!))

    if (numbers[0] === 1) rowsPerPage = arrived[0]!.length || pageSize
    const listed = once(rows)
    const bringsNews = !isNext || listed.length > list.rows.length
    // A page without news may be asked for again: something may have come by then.
    if (bringsNews) {
      nextPage = numbers.at(-1)! + 1 - arrived.filter(rows => rows.length === 0).length
      lastPage = last
    }
    list.rows = listed
    const isShort = sentLength(arrived.at(-1)!) < pageSize
    isComplete = isShort && pageSize > 1
    list.state = isShort || !bringsNews ? 'end' : 'loaded'
  }

  /** Between the first page and those in sight stay the rows that stood there; nothing when that can't be told. */
  function joined(numbers: number[], [top = [], ...sight]: (readonly Row[])[]): readonly Row[] | undefined {
    const [, from = 2] = numbers
    if (from === 2) return [top, ...sight].flat()
    // A row that has moved far, as the latest does in many lists, says nothing of its neighbours.
    const places = new Map(list.rows.map((row, place) => [idOf(row), place]))
    const above = top.map(row => places.get(idOf(row)) ?? Infinity).filter(place => place < rowsPerPage)
    const start = (from - 2) * rowsPerPage
    const below = sight
      .flat()
      .flatMap(row => places.get(idOf(row)) ?? [])
      .filter(place => place >= start)
    if (above.length === 0 || below.length === 0) return undefined
    return [...top, ...list.rows.slice(Math.max(...above) + 1, Math.min(...below)), ...sight.flat()]
  }

  function once(rows: readonly Row[]): readonly Row[] {
    return key ? [...new Map(rows.map(row => [idOf(row), row])).values()] : rows
  }

  /** A row without an id, such as a step that nobody has reported yet, is like no other. */
  function idOf(row: Row): string | Row {
    const id = String(row[key!] ?? '')
    return id === '' ? row : id
  }
}

function range(first: number, last: number): number[] {
  return Array.from({ length: Math.max(0, last - first + 1) }, (_, index) => first + index)
}
