/** "2019-03-05 08:00:00" reads 03月05日, as the older pages have it. */
export function monthAndDay(time: string | null | undefined): string {
  const [, month, day] = (time ?? '').split(' ')[0]!.split('-')
  return month && day ? `${month}月${day}日` : ''
}
