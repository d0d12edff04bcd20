// How batches of deliveries stand in their list.

import type { DeliveryBatch } from '@/contract/deliveries'
import { isSame } from '@/core/values/values'
import { numberOf } from './figures'

/** The batches of one page by project, in the order in which the projects come up. */
export function byProject(batches: readonly DeliveryBatch[]): { id: string; name: string; batches: DeliveryBatch[] }[] {
  const ids = new Set(batches.map(({ projectSfid }) => projectSfid))
  return [...ids].map(id => {
    const some = batches.filter(({ projectSfid }) => projectSfid === id)
    return { id, name: some[0]!.projectName, batches: some }
  })
}

/** Homes are handed over, in place of a site that is open. */
export const isHandOver = ({ piciType }: DeliveryBatch) => !isSame(piciType, 0)

/** How many came, in whole percent. */
export function rateOf(batch: DeliveryBatch): number {
  return Math.round(100 * numberOf(isHandOver(batch) ? batch.deliveryRate : batch.visitingRate))
}
