// A list of orders, latest first, which can be turned round and narrowed; `<OrderList>` shows it.
//
//   const orders = useOrders(
//     (query, options) =>
//       win.post_default<{ changelist?: ChangeOrderRow[] }>(rechange_listinfo_URL, { ...query, projectId }, options),
//     reply => reply.changelist,
//     {
//       key: 'serialId',
//       filters: () => [{ field: 'type', name: t('ID_CHANGE_TYPE'), options: [{ text: t('ID_All'), value: '' }, ...] }],
//     },
//   )
//
// `query` has the order of time, the chosen filters by their fields, and the page. Another window brings the list up to
// date with `win.call('changeOrderList', 'init')`.

import { computed, ref, shallowRef, watch, type ComputedRef, type Ref } from 'vue'
import type { FilterGroup, FilterTab, FilterValues } from '@/components/FilterBar.vue'
import { usePagedList, type Paged, type PagedListOptions } from '@/components/lists/usePagedList'
import type { Reply } from '@/contract/records'
import type { Outcome } from '@/core/server/outcome'
import type { RequestOptions } from '@/core/server/request'
import { t } from '@/core/texts/language'
import { useWindow } from '@/core/window/useWindow'

export interface OrderQuery extends FilterValues {
  /** "desc" for the latest first, or "asc". */
  order: string
  pagesize: string
  pagenum: number
}

export interface OrderFilter extends FilterGroup {
  /** Stands on the bar until something is chosen. */
  name: string
}

interface OrderListOptions<Row> extends Pick<PagedListOptions<Row>, 'key' | 'refreshes'> {
  /** They follow the language. */
  filters?: () => OrderFilter[]
  /** What the time is called by which they are ordered. */
  time?: string
}

export interface Orders<Row> {
  list: Paged<Row>
  filter: Ref<FilterValues>
  tabs: ComputedRef<FilterTab[]>
}

/** @param request nothing for whoever has no orders: the list is empty then */
export function useOrders<T, Row extends object>(
  request: (query: OrderQuery, options: RequestOptions) => Promise<Outcome<T>> | undefined,
  rowsOf: (reply: Reply<T>) => readonly Row[] | null | undefined,
  { filters = () => [], time, ...options }: OrderListOptions<Row> = {},
): Orders<Row> {
  const ascending = ref(false)
  const filter = shallowRef<FilterValues>(Object.fromEntries(filters().map(({ field }) => [field, ''])))

  const list = usePagedList(
    async (pagenum, options) => {
      const order = ascending.value ? 'asc' : 'desc'
      const query = { order, ...filter.value, pagesize: '20', pagenum }
      return (await request(query, options)) ?? { ok: true, reply: { result: '200' } as Reply<T> }
    },
    rowsOf,
    options,
  )
  watch([ascending, filter], list.reload)
  useWindow().offer('init', () => void list.refresh())

  const turn = () => (ascending.value = !ascending.value)
  const tabs = computed<FilterTab[]>(() => [
    { name: 'time', label: time ?? t('ID_SUBMISSION_TIME'), sort: { ascending: ascending.value, turn } },
    ...filters().map(group => ({ name: group.field, label: labelOf(group, filter.value), groups: [group] })),
  ])
  return { list, filter, tabs }
}

function labelOf({ field, name, options }: OrderFilter, filter: FilterValues): string {
  const chosen = filter[field]
  return (chosen !== '' && options.find(({ value }) => value === chosen)?.text) || name
}
