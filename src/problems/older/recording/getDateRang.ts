import { formatDate } from '@/core/texts/dates'

/** The day that is so many working days away, as "yyyy-MM-dd". In Hong Kong only Sunday is free. */
export function getDateRang(days: number, from = new Date()): string {
  const day = new Date(from)
  while (days > 0) {
    day.setDate(day.getDate() + 1)
    if (day.getDay() !== 0) days--
  }
  return formatDate(day)
}
