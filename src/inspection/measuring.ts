// How the measured values of a general item are judged.

import type { InspectionItem } from '@/contract/inspection'

type Range = Pick<InspectionItem, 'comparetype' | 'low' | 'high'>

/** The text when it is a number, else the empty text. */
export function filterNumber(text: string): string {
  return /^-?\d+(\.\d+)?$/.test(text) ? text : ''
}

const comparisons: Record<string, (value: number, low: number, high: number) => boolean> = {
  '=><=': (value, low, high) => value >= low && value <= high,
  '>=': (value, low) => value >= low,
  '<=': (value, _, high) => value <= high,
  '=': (value, low) => value === low,
  '><': (value, low, high) => value > low && value < high,
  '>': (value, low) => value > low,
  '<': (value, _, high) => value < high,
}

/** Only whole numbers are compared: 8.5 counts as 8. */
export function fits(value: string, { comparetype, low, high }: Range): boolean {
  // No negative zero, which differs from an empty bound.
  const whole = Number.parseInt(value, 10) + 0
  return comparisons[comparetype]?.(whole, Number(low), Number(high)) ?? true
}

/** How many of the values fit, as "66.67%". */
export function passRate(values: string[], range: Range): string {
  const measured = values.filter(Boolean)
  const passed = measured.filter(value => fits(value, range)).length
  return measured.length === 0 ? '100%' : `${Math.round((passed / measured.length) * 10_000) / 100}%`
}
