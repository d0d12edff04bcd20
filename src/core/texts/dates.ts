// Dates as the app writes them: local time, "yyyy-MM-dd" and "yyyy-MM-dd HH:mm:ss".

export type DateLike = Date | number | string | null | undefined

/**
 * Writes a date: formatDate(row.createtime, 'MM-dd HH:mm'). Patterns are yyyy, MM, dd, HH, mm and ss, and M, d, H, m
 * and s without a leading zero; everything else is copied. No date gives no text.
 */
export function formatDate(date: DateLike, format = 'yyyy-MM-dd'): string {
  const moment = readDate(date)
  if (!moment) return ''
  const parts: Record<string, number> = {
    M: moment.getMonth() + 1,
    d: moment.getDate(),
    H: moment.getHours(),
    m: moment.getMinutes(),
    s: moment.getSeconds(),
  }
  return (format || 'yyyy-MM-dd').replace(/yyyy|([MdHms])\1?/g, pattern =>
    pattern === 'yyyy' ? String(moment.getFullYear()) : String(parts[pattern[0]!]).padStart(pattern.length, '0'),
  )
}

/** The date of a local date text, a number of milliseconds, or a date; nothing for anything else. */
export function readDate(date: DateLike): Date | undefined {
  if (!date) return undefined
  // A date with hyphens alone would be read as universal time.
  const moment = new Date(typeof date === 'string' ? date.replace(/\.\d+$/, '').replaceAll('-', '/') : date)
  return Number.isNaN(moment.getTime()) ? undefined : moment
}

export const twoDigits = (value: number): string => String(value).padStart(2, '0')

/** The weekday as one character, Sunday first. */
export function getWeek(date = new Date()): string {
  return '日一二三四五六'.charAt(date.getDay())
}

/** Whether both are dates of the form "yyyy-MM-dd" and the end isn't before the start. */
export function compareTime(start: string, end: string): boolean {
  const [from, to] = [readDate(start), readDate(end)]
  return Boolean(from && to && from <= to)
}
