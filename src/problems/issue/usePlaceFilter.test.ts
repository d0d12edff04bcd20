import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import { usePlaceFilter, type PlaceFilter } from './usePlaceFilter'

const data = '{"pitemslist":[null,{"id":"P1-01","itemname":"一期","pifloorlist":[{},{"id":"F1","floorname":"1#楼"}]}]}'
vi.stubGlobal('fetch', async () => Response.json({ result: '200', data }))

test('the places to choose from leave out empty ones', async () => {
  const win = new AppWindow({ name: 'x', page: 'x', query: '', root: false, slides: false })
  let filter!: PlaceFilter
  mount(defineComponent({ setup: () => ((filter = usePlaceFilter('1')), () => null) }), {
    global: { provide: { [windowKey as symbol]: win } },
  })
  await filter.stages.refresh()
  expect(filter.entries.map(({ name }) => name)).toEqual(['一期'])
})
