import type { Fill } from '@/components/progress/rates'

interface Urgency {
  kind: 'bad' | 'warn' | 'good'
  fill: Fill
  /** How much of the time has gone, in percent: it only tells steps. */
  rate: number
}

/** How urgent a control point is, by the days that are left. */
export function urgencyOf(surplusDays: number | string): Urgency {
  const days = Number(surplusDays)
  if (days < 0) return { kind: 'bad', fill: 'red', rate: 100 }
  if (days <= 3) return { kind: 'warn', fill: 'orange', rate: days === 0 ? 100 : 80 }
  return { kind: 'good', fill: 'green', rate: days <= 10 ? 45 : 18 }
}
