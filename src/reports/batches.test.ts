import { expect, test } from 'vitest'
import type { DeliveryBatch } from '@/contract/deliveries'
import { byProject, rateOf } from './batches'

const batch = (fields: Partial<DeliveryBatch>) => fields as DeliveryBatch

test('each kind of batch has a rate of its own, and a missing one is 0', () => {
  const rates = { visitingRate: 0.5, deliveryRate: '0.875' }
  expect(rateOf(batch({ piciType: 0, ...rates }))).toBe(50)
  expect(rateOf(batch({ piciType: 1, ...rates }))).toBe(88)
  expect(rateOf(batch({ piciType: 1 }))).toBe(0)
})

test('batches come together by project, also when others stand between them', () => {
  const page = ['b', 'a', 'b'].map((projectSfid, index) =>
    batch({ projectSfid, projectName: `项目${projectSfid}`, piciId: String(index) }),
  )
  expect(byProject(page).map(({ name, batches }) => [name, batches.map(({ piciId }) => piciId)])).toEqual([
    ['项目b', ['0', '2']],
    ['项目a', ['1']],
  ])
})
