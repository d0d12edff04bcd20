import type { Paged } from '@/components/lists/usePagedList'

/** Shows a row of a list otherwise, until the list is loaded again. */
export function changeRow<Row extends object>(list: Paged<Row>, row: Row, change: Partial<Row>): void {
  list.rows = list.rows.map(other => (other === row ? { ...row, ...change } : other))
}
