import { expect, test, vi } from 'vitest'
import { setLan } from '@/core/texts/language'
import { labelKind, progressLabel, type Wording } from './planSteps'

const wordings: Wording[] = ['category', 'node', 'place', 'step']

test.each<[planned: string, real: string, days: string, labels: string[]]>([
  ['2026-05-01', '2026-05-04', '-3', ['Done 逾期3天', '完成 overdue3天', 'Done overdue3天', '逾期完成']],
  ['2026-05-01', '2026-05-01 16:30:00', '0', ['如期完成', '如期完成', '如期完成', '如期完成']],
  ['2026-05-01', '2026-04-29', '2', ['Done 剩余2天', '完成 剩余2天', 'Done 剩余2天', '提前完成']],
  ['2026-05-08', '', '-12', ['Incomplete 逾期12天', 'Incomplete overdue12天', 'Incomplete overdue12天', '逾期未完成']],
  ['2026-05-20', '', '0', ['Incomplete 剩余0天', 'Incomplete 剩余0天', 'Incomplete 剩余0天', 'Incomplete']],
  ['2026-05-27', '', '7', ['Incomplete 剩余7天', 'Incomplete 剩余7天', 'Incomplete 剩余7天', 'Incomplete']],
  ['', '', '', ['', '', '', '']],
])('planned for "%s", done on "%s"', (planEndDate, realEndDate, daysBetween, labels) => {
  vi.setSystemTime('2026-05-20T09:00')
  setLan('en_us')
  const dates = { planEndDate, realEndDate, daysBetween }
  expect(wordings.map(wording => progressLabel(dates, wording))).toEqual(labels)
  expect(labelKind(dates) === 'bad').toBe(Number(daysBetween) < 0)
})
