// What somebody finds at a place, item by item in the order of the form, and how it is written down.

import type { InspectedTerm } from '@/contract/inspection'
import { isSame } from '@/core/values/values'
import type { Items } from './items'
import { fits, passRate } from './measuring'

export interface Findings {
  /** Of the main-control items: "1" qualified, "0" not, empty while nobody has decided. */
  verdicts: string[]
  /** Of the general items: their fields, which may be empty. An item without fields is ignored. */
  values: string[][]
}

export interface Results {
  main: boolean
  general: boolean
}

/** What nobody has judged or measured counts as qualified. */
export function resultsOf({ verdicts, values }: Findings, items: Items): Results {
  return {
    main: !verdicts.includes('0'),
    general: items.general.every((item, index) => values[index]?.every(value => !value || fits(value, item)) ?? true),
  }
}

/** The same from what was written down. */
export function resultsIn(terms: InspectedTerm[]): Results {
  return {
    main: !terms.some(({ ifn, mvalue }) => isSame(ifn, 0) && isSame(mvalue, 0)),
    general: terms.every(({ lpersent = '100%' }) => lpersent === '100%'),
  }
}

export function termsOf({ verdicts, values }: Findings, { main, general }: Items, typeid: string): InspectedTerm[] {
  return [
    ...main.map(({ id, termname }, index) => ({
      ...{ typeid, termid: id, termname, nodeType: '0' },
      mvalue: verdicts[index] === '0' ? 0 : 1,
      ifn: verdicts[index] ? 0 : 1,
    })),
    ...general.map((item, index) => {
      const fields = values[index] ?? []
      const term = { typeid, termid: item.id, termname: item.termname, nodeType: '1', ifn: fields.length > 0 ? 0 : 1 }
      return fields.length > 0
        ? { ...term, lvalue: fields.filter(Boolean).join(), lpersent: passRate(fields, item) }
        : term
    }),
  ]
}

/** The other way round: a record is read by the places of its entries, and may have too few. */
export function findingsOf(
  terms: Pick<InspectedTerm, 'ifn' | 'mvalue' | 'lvalue'>[],
  { main, general }: Items,
): Findings {
  const judged = (index: number) => (isSame(terms[index]?.ifn, 0) ? terms[index] : undefined)
  return {
    verdicts: main.map((_, index) => String(judged(index)?.mvalue ?? '')),
    values: general.map((_, index) => judged(main.length + index)?.lvalue?.split(',') ?? []),
  }
}
