// Batches of deliveries, and their problems.

import { batchesOf, companyWithDeliveries, isOverdue } from '../deliveries'
import { pageOf, type Operations } from '../operation'

export default {
  /** A page of one kind, or the one batch that is named. */
  'piciCollection/getPiciCol': ({ world, body }) => {
    const { companyId, piciType, piciId } = body
    const some = batchesOf(world).filter(
      batch =>
        companyId === companyWithDeliveries &&
        batch.piciType === Number(piciType) &&
        (!piciId || batch.piciId === piciId),
    )
    const page = piciId ? some : pageOf(some, body)
    return { piciCollectionList: page.map(({ problems: _, ...batch }) => batch) }
  },

  /** The problem that is named, or a page of those in a state; without one, of those that are overdue. */
  'piciCollection/getProLog': ({ world, body }) => {
    const problems = batchesOf(world).find(({ piciId }) => piciId === body.piciId)?.problems ?? []
    if (body.id) return { problemLogsList: problems.filter(({ id }) => id === body.id) }
    const some = problems.filter(problem => (body.status ? problem.status === body.status : isOverdue(problem)))
    return { problemLogsList: pageOf(some, body) }
  },
} satisfies Operations
