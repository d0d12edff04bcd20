// The pattern library: what suppliers offer, in the groups of the samples.

import type { Pattern, PatternTrade } from '../../src/contract/libraries'
import { pageOf, type Operations } from '../operation'
import { sampleTrades } from '../samples'

/**
 * Builds a tree of trades and their groups once, when the module loads, and answers from it with
 * the tree itself or with a page of patterns for one group. The patterns are computed from their
 * index on each request, so the same group gives the same list.
 */
const trades: PatternTrade[] = sampleTrades.map(({ id, name, templetTypeList }) => ({
  id,
  name,
  childtrees: templetTypeList!.map(group => ({
    id: group.id,
    name: group.name,
    src: group.templetTypeList![0]!.url,
  })),
}))

/** By group; the others have none. */
const counts: Record<string, number> = { T21: 45, T22: 4, T31: 12, T41: 7 }

export default {
  'template/templateLibList': () => ({ list: trades }),

  'template/list': ({ body }) => {
    const { categoryTwoId, param = '' } = body
    const group = trades.flatMap(({ childtrees }) => childtrees!).find(({ id }) => id === categoryTwoId)
    // A group without a count yields no patterns; one with a count must be in `trades`, because
    // `group!` is read. Index 4 gives 青屿防水, number 104 and price 38.
    const patterns = Array.from({ length: counts[categoryTwoId] ?? 0 }, (_, index): Pattern => {
      const coopCompanyName = ['禾木建材', '青屿防水', '松汀建材'][index % 3]!
      const templateType = `${group!.name} ${100 + index}`
      return { picUrl: group!.src ?? '', coopCompanyName, templateType, unitPrice: 26 + index * 3, unitName: '/件' }
    })
    return {
      templatelist: pageOf(
        patterns.filter(({ coopCompanyName, templateType }) => (coopCompanyName + templateType).includes(param)),
        body,
      ),
    }
  },
} satisfies Operations
