// What the supervisor has decided about a place, for the owner who looks at the same items.

import type { NodeDetailRecord } from '@/contract/inspection'
import { isSame, listProcess } from '@/core/values/values'
import { asSent } from '@/platform/http'
import type { Items } from './items'

export interface Verdict {
  /** Stands before the text. */
  name: string
  text: string
  kind?: 'good' | 'bad'
}

export interface Verdicts {
  /** One for each main-control item; without a text where the supervisor had none of them. */
  main: Verdict[]
  general: (Verdict | undefined)[]
}

const name = '验收结果：'
const ignored = '查验忽略'

/** How measured items are spoken of. */
export interface RateWords {
  /** Stands before how many values have fitted. */
  name: string
  ignored: string
}

/** Only a place that was accepted last has some. */
export function verdictsOf(record: NodeDetailRecord, items: Items, words: RateWords = { name, ignored }): Verdicts {
  if (!isSame(record.status, 2)) return { main: [], general: [] }
  const judged = asSent(listProcess(record.mainItemList))
  const measured = listProcess(record.commonItemList)
  return {
    main: judged.length > 0 ? items.main.map((_, index) => verdictOf(judged[index])) : [],
    general: items.general.map(({ id }) => {
      const found = measured.find(({ termId }) => isSame(termId, id))
      return found && rateOf(found, words)
    }),
  }
}

function verdictOf(item: { ifn?: number | string; value?: number | string } = {}): Verdict {
  if (item.ifn === undefined) return { name, text: '' }
  if (!isSame(item.ifn, 0)) return { name, text: ignored }
  return isSame(item.value, 0) ? { name, text: '不合格', kind: 'bad' } : { name, text: '合格', kind: 'good' }
}

function rateOf({ ifn, percent }: { ifn: number | string; percent: string }, words: RateWords): Verdict {
  if (!isSame(ifn, 0)) return { name, text: words.ignored }
  return { name: words.name, text: `合格率${percent}`, kind: percent === '100%' ? 'good' : 'bad' }
}
