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
// the reader comes to the end or asks for it. Rows stay until others take their place. A list ends at a page that is empty,
// or that comes again and again.

import { shallowReactive } from 'vue'
import type { Reply } from '@/contract/records'
import { lackOf, type Lack, type Outcome } from '@/core/server/outcome'
import type { RequestOptions } from '@/core/server/request'
import { useWindow } from '@/core/window/useWindow'
import { sentLength } from '@/platform/http'

export interface PagedListOptions<Row> {
  /** The field that tells rows apart: a row that is listed already is brought up to date in its place. */
  key?: keyof Row & string
  /**
   * Nothing follows a page with fewer rows than this. Without it, the next page is asked for again whenever the reader comes
   * to the end: something may have come by then.
   */
  pageSize?: number
  /** Asks again whenever the window is shown again. */
  refreshes?: boolean
  /** Asks for nothing before `reload` is called. */
  waits?: boolean
  /** What the phone holds for the present filter, if it knows: it shows until the server answers, and when that fails. */
  copy?: () => readonly Row[] | undefined
}

export interface Paged<Row> {
  rows: readonly Row[]
  /** "end" without rows is an empty list. */
  state: 'waiting' | Loading | 'loaded' | 'end' | 'failed'
  /** What is to be said of a failure. */
  lack?: Lack
  /** The rows are those of the filter before, until the new ones come. */
  isFormer: boolean
  /** Counts the filters whose rows have been listed. */
  filter: number
  readonly key?: keyof Row & string
  /** The position of the last row that the reader has before them; told by whoever shows the list. */
  sight?: () => number
  /** Starts over for another filter, at the top. */
  reload: () => Promise<void>
  /**
   * Brings the list up to date. The reader keeps their place; what follows comes again when they go on.
   * @param pages how many, where it isn't as far as the reader sees
   */
  refresh: (pages?: number) => Promise<void>
  /** Asks for the next page, or again for what failed, unless a request is on its way or the last page is known. */
  more: () => Promise<void>
}

type Loading = 'reloading' | 'refreshing' | 'loadingMore'

/** @param request takes the options along: the loading toast only shows for another filter, the list tells the rest */
export function usePagedList<T, Row extends object>(
  request: (page: number, options: RequestOptions) => Promise<Outcome<T>>,
  rowsOf: (reply: Reply<T>) => readonly Row[] | null | undefined,
  { key, pageSize = 0, refreshes = false, waits = false, copy }: PagedListOptions<Row> = {},
): Paged<Row> {
  /** How many rows were listed after each page. */
  let ends: number[] = []
  /** What it holds. */
  let lastPage = ''
  /**
   * It was the same as the one before. Either others have come in at the top and moved it there, or it is the last one, which
   * some servers give again and again: the next page tells.
   */
  let isRepeated = false
  let isComplete = false
  let latest = 0
  let repeat = reload

  const actions = { reload, refresh, more }
  const list: Paged<Row> = shallowReactive({ rows: [], state: 'waiting', isFormer: false, filter: 0, key, ...actions })
  // A moment later, since the request may read what the calling setup declares further down.
  if (!waits) queueMicrotask(() => latest === 0 && void reload())
  if (refreshes) useWindow().onShownAgain(() => void refresh())
  return list

  function reload() {
    list.isFormer = true
    const held = copy?.()
    if (held) replaceRows(held)
    return load('reloading', 1, 1)
  }

  function refresh(pages = pagesInSight()) {
    const isNew = list.isFormer || list.state === 'reloading'
    return isNew ? load('reloading', 1, 1) : load('refreshing', 1, Math.max(1, Math.min(pages, ends.length)))
  }

  function pagesInSight() {
    const last = list.sight?.() ?? Infinity
    return ends.findIndex(end => last < end) + 1 || ends.length
  }

  async function more() {
    if (['reloading', 'refreshing', 'loadingMore'].includes(list.state)) return
    if (list.state === 'end' && isComplete) return
    const next = ends.length + 1
    await (list.state === 'failed' ? repeat() : load('loadingMore', next, next))
  }

  async function load(state: Loading, first: number, last: number): Promise<void> {
    const mine = ++latest
    repeat = () => load(state, first, last)
    list.state = state
    const numbers = Array.from({ length: last - first + 1 }, (_, index) => first + index)
    let outcomes: Outcome<T>[] = [{ ok: false }]
    try {
      outcomes = await Promise.all(numbers.map(number => request(number, { noToast: state !== 'reloading' })))
    } finally {
      if (mine === latest) show(first, outcomes)
    }
  }

  function show(first: number, outcomes: Outcome<T>[]) {
    const pages = outcomes.flatMap(outcome => (outcome.ok ? [rowsOf(outcome.reply) ?? []] : []))
    const failure = outcomes.find(({ ok }) => !ok)
    list.lack = failure && lackOf(failure)
    if (failure) {
      list.state = 'failed'
      return
    }
    const isNext = first > 1
    const rows = new Map(isNext ? list.rows.map(row => [idOf(row), row]) : [])
    if (!isNext) [ends, lastPage, isRepeated] = [[], '', false]
    list.state = pages.every(page => addPage(page, rows, isNext)) ? 'loaded' : 'end'
    replaceRows([...rows.values()])
  }

  /** @returns whether others may follow */
  function addPage(page: readonly Row[], rows: Map<string | Row, Row>, isNext: boolean): boolean {
    const content = JSON.stringify(page.map(idOf))
    isComplete = sentLength(page) < pageSize
    const isSame = content === lastPage
    if (sentLength(page) === 0 || (isSame && (isRepeated || !isNext))) {
      // What comes later would take the place of the first repetition.
      if (isRepeated) ends.pop()
      isRepeated = false
      return false
    }
    // Of pages that were asked for at once, the first one is right: what has changed meanwhile has come to the top.
    for (const row of page) if (rows.has(idOf(row)) ? isNext : !isSame) rows.set(idOf(row), row)
    ends.push(rows.size)
    lastPage = content
    isRepeated = isSame
    return !isComplete
  }

  function replaceRows(rows: readonly Row[]) {
    list.rows = rows
    if (list.isFormer) list.filter++
    list.isFormer = false
  }

  /** A row without an id, such as a step that nobody has reported yet, is like no other. */
  function idOf(row: Row): string | Row {
    return (key && String(row[key] ?? '')) || row
  }
}
