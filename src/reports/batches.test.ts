import { flushPromises, mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { DeliveryBatch } from '@/contract/deliveries'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import { byProject, rateOf } from './batches'
import CompanyDeliveries from './CompanyDeliveries.vue'
import ProjectBatches from './ProjectBatches.vue'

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

test('a project that was unfolded stays so when another one has come in above it', async () => {
  const batchesOf = (id: string) =>
    [1, 2, 3].map(number => batch({ projectSfid: id, projectName: id, piciId: `${id}${number}`, piciType: 1 }))
  let piciCollectionList = batchesOf('云栖')
  const place = { name: 'report', page: 'report', query: '', root: false, slides: false }
  const win = Object.assign(new AppWindow(place), {
    post_default: async (_: string, { pagenum }: { pagenum: number }) => ({
      ok: true,
      reply: { piciCollectionList: pagenum === 1 ? piciCollectionList : [] },
    }),
  })
  const page = mount(CompanyDeliveries, { global: { provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  await page.get('.more').trigger('click')
  piciCollectionList = [...batchesOf('望江'), ...piciCollectionList]
  await page.getComponent({ name: 'PagedList' }).props('list').refresh()
  await flushPromises()
  expect(page.findAllComponents(ProjectBatches).map(project => project.findAll('.batch').length)).toEqual([2, 3])
})
