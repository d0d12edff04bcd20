// The check of a received quantity: between nothing and what was shipped, with at most four decimals.

import type { Quantity } from '@/contract/materials'
import { isDefine } from '@/core/values/values'

type Given = Quantity | null | undefined

/**
 * What a field shows once somebody has changed it, and what was wrong with the change.
 * @param shipped the most that can have arrived; not every supplier says it
 * @param before stands in for it then
 */
export function filterNumber(entered: string, shipped: Given, before?: Given): { count: string; fault?: string } {
  const fallback = plain(isKnown(shipped) ? shipped : before)
  if (entered === '') return { count: fallback, fault: '不能为空' }
  if (!/^\d+(\.\d{1,4})?$/.test(entered)) return { count: fallback, fault: '请输入不多于小数点后四位的数字' }
  if (isKnown(shipped) && Number(entered) > Number(shipped))
    return { count: fallback, fault: `请输入0到${fallback}之间的数字` }
  return { count: plain(entered) }
}

/** 007 is 7, and 1.50 is 1.5. */
function plain(quantity: Given): string {
  return isKnown(quantity) ? String(Number(quantity)) : ''
}

function isKnown(quantity: Given): quantity is Quantity {
  return quantity === 0 || isDefine(quantity)
}
