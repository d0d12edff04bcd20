// Value tests for what comes out of replies and the key-value store, where "nothing" has many spellings.

const markers = ['', 'undefined', 'null', '(null)', 'NULL']

/** Whether there is a value: not for 0, false, the empty text, the texts that stand for null, or a list of nothing. */
export function isDefine<T>(value: T): value is NonNullable<T> {
  if (Array.isArray(value)) return !markers.includes(value.join())
  if (typeof value === 'string') return !markers.includes(value)
  return value !== undefined && value !== null && value !== 0 && value !== false
}

/** Like `isDefine` the other way round, but the texts that stand for null are values here. */
export function isEmpty(value: unknown): boolean {
  return Array.isArray(value) ? value.join() === '' : !value && !Number.isNaN(value)
}

/** The empty text in place of nothing; any other value unchanged. */
export function toStr<T>(value: T): T | '' {
  return value === undefined || value === null || value === 'undefined' || value === 'null' ? '' : value
}

/** A list of what may be a list, a single record, or nothing. */
export function listProcess<T>(value: T | T[] | null | undefined | ''): T[] {
  if (!value) return []
  return Array.isArray(value) ? value : [value]
}

/** Whether two values are the same as texts: ids and flags arrive as numbers and as texts. */
export function isSame(one: unknown, other: unknown): boolean {
  return String(one ?? '') === String(other ?? '')
}
