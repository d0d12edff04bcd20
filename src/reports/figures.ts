// How reports write figures, and how high they draw them. What a reply lacks is 0.

import type { Figure } from '@/contract/reports'

export function numberOf(figure: Figure): number {
  return parseFloat(String(figure)) || 0
}

/** Square metres in units of 10,000. */
export function formatSquare(square: Figure, zero = '0'): string {
  return numberOf(square) === 0 ? zero : (numberOf(square) / 10_000).toFixed(2)
}

/** Above a bar the smallest area still shows as one. */
export function labelOfSquare(square: Figure): string {
  const number = numberOf(square)
  return number !== 0 && number < 100 ? '0.01' : formatSquare(number)
}

/** How much of its place each bar fills, in percent: the largest leaves room for its label. */
export function heightsOf(figures: readonly Figure[]): number[] {
  const numbers = figures.map(numberOf)
  const full = Math.max(...numbers) * 1.4
  return numbers.map(number => (full > 0 ? Math.round((Math.max(0, number) / full) * 100) : 0))
}

/** The same for rates, which are measured against 100 %. */
export function heightsOfRates(rates: readonly Figure[]): number[] {
  return rates.map(rate => numberOf(rate) * 0.8)
}

/** As exact as it came, but never above 100. */
export function percentOf(figure: Figure): number {
  return Math.min(100, numberOf(figure))
}
