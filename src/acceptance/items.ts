// The acceptance items of a process step: main-control items are judged by eye, general ones by what was measured.

import type { AcceptanceItem, FormItem, NodeItemResult } from '@/contract/acceptance'
import { isSame } from '@/core/values/values'

export function isMainControl({ isMainControl }: Pick<AcceptanceItem, 'isMainControl'>): boolean {
  return isSame(isMainControl, 1)
}

/** An item about which nothing is known yet. */
export function freshItem(item: AcceptanceItem): FormItem {
  return { ...item, isQualified: -1, rangeValue: '' }
}

/** An item out of a form that was saved: without measured values it may have an empty list of them. */
export function savedItem(item: FormItem): FormItem {
  return { ...item, rangeValue: String(item.rangeValue ?? '') }
}

export function isQualified(item: Pick<FormItem, 'isQualified'>): boolean {
  return isSame(item.isQualified, 1)
}

export function isUndecided(item: Pick<FormItem, 'isQualified'>): boolean {
  return isSame(item.isQualified, -1)
}

const number = /^[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?$/i

/** What somebody typed, between commas of either kind; nothing when a part isn't a number. Parts may be empty. */
export function readValues(text: string): string[] | undefined {
  const parts = text.split(/[,，]/).map(part => part.trim())
  return parts.every(part => part === '' || number.test(part)) ? parts : undefined
}

/** The item with these values: both bounds are inside, and one value outside makes it unqualified. */
export function measure(item: FormItem, values: string[]): FormItem {
  const measured = values.filter(Boolean)
  if (measured.length === 0) return { ...item, isQualified: -1, rangeValue: '' }
  return { ...item, isQualified: measured.every(value => isInRange(value, item)) ? 1 : 0, rangeValue: values.join() }
}

/** Each measured value in its shortest form; what isn't a number stays as it was sent. */
export function measuredValues(item: Pick<FormItem, 'rangeValue' | 'low' | 'high'>): { text: string; fits: boolean }[] {
  const values = item.rangeValue.split(/[,，]/).filter(value => value.trim())
  return values.map(value => ({
    text: number.test(value.trim()) ? String(Number(value)) : value,
    fits: isInRange(value, item),
  }))
}

function isInRange(value: string, { low, high }: Pick<AcceptanceItem, 'low' | 'high'>): boolean {
  return !(Number(value) < Number(low) || Number(value) > Number(high))
}

/** What is sent of the items. */
export function itemResults(mainControl: FormItem[], general: FormItem[]): NodeItemResult[] {
  return [
    ...mainControl.map(({ isMainControl, nodeItemId, isQualified, isControl }) => {
      return { isMainControl, nodeItemId, isQualified, isControl }
    }),
    ...general.map(({ isMainControl, nodeItemId, isQualified, isControl, rangeValue }) => {
      return { isMainControl, nodeItemId, rangeValue, isControl, ...(rangeValue && { isQualified }) }
    }),
  ]
}

/** A contractor only reports what is in order. */
export function faultOfItems(mainControl: FormItem[], general: FormItem[]): string | undefined {
  if (!mainControl.every(isQualified)) return '主控项必须全部合格才能提交!'
  if (general.some(({ isQualified }) => isSame(isQualified, 0))) return '验收项必须全部合格才能提交!'
  return undefined
}

/** What the owner's spot check makes of the total: only main-control items count. */
export function spotCheckTotal(mainControl: FormItem[]): { rate: number; totalRate: number } {
  return mainControl.every(isQualified) ? { rate: 0, totalRate: 100 } : { rate: -100, totalRate: 0 }
}
