import { readDate } from '@/core/texts/dates'
import { t } from '@/core/texts/language'

/** The days until a deadline, of which the last is day 0. */
export function daysLeft(askdate: string): { text: string; late: boolean } | undefined {
  const deadline = readDate(askdate)
  if (!deadline) return undefined
  const days = Math.ceil((deadline.getTime() - Date.now()) / 86_400_000)
  return days < 0
    ? { text: t('ID_OVERDUE'), late: true }
    : { text: `${t('ID_REMAINING')} ${Math.abs(days)} ${t('ID_DATE')}`, late: false }
}
