// When a message came, in the words of a list. `createtime` is "yyyy-MM-dd HH:mm:ss".

import { currentLanguage, t } from '../texts/language'

/** "今天" or "昨天", both within this month only; else the date, with its year when that is over. */
export function messageDay(createtime: string, now = new Date()): string {
  const [date = ''] = createtime.split(' ')
  const [year, month, day] = date.split('-').map(Number)
  if (!year || !month || !day) return date
  const padded = date.replace(/-(\d)-/, '-0$1-')
  if (year < now.getFullYear()) return padded
  if (month === now.getMonth() + 1 && day === now.getDate()) return t('ID_TODAY')
  if (month === now.getMonth() + 1 && day === now.getDate() - 1) return t('ID_YESTERDAY')
  return padded.slice('yyyy-'.length)
}

/** "HH:mm" */
export function messageTime(createtime: string): string {
  return / (\d\d:\d\d)/.exec(createtime)?.[1] ?? ''
}

/** Both; a text that holds no time stays as it is. */
export function messageDayAndTime(createtime: string | null | undefined, now = new Date()): string {
  if (!createtime) return ''
  const [day, time] = [messageDay(createtime, now), messageTime(createtime)]
  if (!time) return createtime
  const isDate = /\d$/.test(day)
  return isDate || currentLanguage() === 'en_us' ? `${day}\u00a0${time}` : day + time
}
