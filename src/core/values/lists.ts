// Small operations on lists of records that several screens share.

import { readDate } from '../texts/dates'

/** A new list in the order of a field's text; anything but "asc" is descending. */
export function listSortBy<T extends object>(list: readonly T[], field: keyof T, order?: string): T[] {
  const keys = list.map((record, position) => `${String(record[field])}:${position}`).sort()
  if (order !== 'asc') keys.reverse()
  return keys.map(key => list[Number(key.slice(key.lastIndexOf(':') + 1))]!)
}

/**
 * The rows of a list as its next request will bring them, for people without a network. The order is the one before the
 * tap: after "asc" the latest come first. A row without a time keeps its place.
 */
export function orderByTime<T extends { createtime?: string }>(rows: readonly T[], order: string): T[] {
  const direction = order === 'asc' ? -1 : 1
  return ascending(rows, ({ createtime }) => direction * (Number(readDate(createtime)) || NaN))
}

/** By their numbers; an entry without one keeps its place. */
function ascending<T>(entries: readonly T[], numberOf: (entry: T) => number): T[] {
  const hasNumber = (entry: T) => !Number.isNaN(numberOf(entry))
  const sorted = entries.filter(hasNumber).sort((one, other) => numberOf(one) - numberOf(other))
  return entries.map(entry => (hasNumber(entry) ? sorted.shift()! : entry))
}

/** The entries that both lists have, in the order of the longer one (of the second when they are equally long). */
export function filterEqualArr<T>(first: readonly T[], second: readonly T[]): T[] {
  const [outer, inner] = first.length > second.length ? [first, second] : [second, first]
  return outer.flatMap(entry => inner.filter(other => other === entry))
}

/**
 * Whether the chosen storeys are the lowest of the open ones, without a gap; also known as
 * `isContinuationAcceptance_fun`. The number at the start of a name counts: "3层" comes before "10层".
 */
export function isWithoutGap(chosen: unknown, open: unknown): boolean {
  if (!Array.isArray(chosen) || !Array.isArray(open)) return true
  const lowest = ascending(open.map(String), parseFloat).slice(0, chosen.length)
  return lowest.length === chosen.length && chosen.every(storey => lowest.includes(String(storey)))
}
