// How much of each material has arrived, as somebody counts it; `<QuantityTable>` shows it.
//
//   const quantities = useQuantities(form, () => receipt.detailList)
//   <FormButtons :checks="quantities.checks" ... />

import { useChecks, type Checks } from '@/components/form/useChecks'
import type { ConfirmedItem, MaterialItem } from '@/contract/materials'
import { useWindow } from '@/core/window/useWindow'
import { toStr } from '@/core/values/values'
import { filterNumber } from './quantity'

export interface Quantities {
  /** What stands in the field of a material, by its place in the list. */
  countOf: (index: number) => string
  type: (index: number, text: string) => void
  /** The field is left: what can't be right goes, and the user is told. */
  leave: (index: number) => void
  checks: Checks
  confirmed: () => ConfirmedItem[]
}

/** @param form keeps what was typed, by the place of the material */
export function useQuantities(
  form: { counts: Record<number, string> },
  items: () => readonly MaterialItem[],
): Quantities {
  const win = useWindow()
  const telling = { title: '提示', button: '确认' }
  /** What each field went back to, if need be. */
  const accepted: Record<number, string> = {}
  let isTelling = false

  const checks = useChecks(() => ({
    checks: items().map((_, index) => {
      const { fault } = judge(index)
      return [String(index) as never, !fault, fault ?? '']
    }),
    telling,
  }))

  function countOf(index: number) {
    return form.counts[index] ?? String(toStr(items()[index]!.receiveCount))
  }

  function judge(index: number) {
    const { factCount, receiveCount } = items()[index]!
    return filterNumber(countOf(index), factCount, accepted[index] ?? receiveCount)
  }

  function settle(index: number) {
    const { count, fault } = judge(index)
    form.counts[index] = accepted[index] = count
    return fault
  }

  async function leave(index: number) {
    const fault = settle(index)
    if (!fault) return
    isTelling = true
    await win.alert({ title: telling.title, text: fault, buttons: [telling.button] }).finally(() => (isTelling = false))
  }

  /** What the user has been told of is put right, also where the server has left a quantity empty. */
  async function check() {
    // The tap that leaves a field may be the one that confirms: nothing goes before the user has read what was wrong.
    if (isTelling) return false
    const faults = items().map((_, index) => judge(index).fault)
    const told = faults.find(Boolean)
    const isRight = await checks.check()
    faults.forEach((fault, index) => fault && fault === told && settle(index))
    return isRight
  }

  return {
    countOf,
    type: (index, text) => (form.counts[index] = text),
    leave,
    checks: { ...checks, check },
    confirmed: () =>
      items().map(({ materielName, materielType, materielUnit, factCount }, index) => ({
        materielName,
        materielType: String(toStr(materielType)),
        materielUnit: String(toStr(materielUnit)),
        factCount: String(toStr(factCount)),
        receiveCount: countOf(index),
      })),
  }
}
