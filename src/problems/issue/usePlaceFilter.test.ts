import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import type { Climate } from '@/contract/problemPlaces'
import { AppWindow } from '@/core/window/AppWindow'
import { setText } from '@/platform/store'
import { windowKey } from '@/platform/windowKey'
import { usePlaceFilter, type PlaceFilter } from './usePlaceFilter'

const data = '{"pitemslist":[null,{"id":"P1-01","itemname":"一期","pifloorlist":[{},{"id":"F1","floorname":"1#楼"}]}]}'
vi.stubGlobal('fetch', async () => Response.json({ result: '200', data }))

function open(): { win: AppWindow; filter: PlaceFilter } {
  const win = new AppWindow({ name: 'x', page: 'x', query: '', root: false, slides: false })
  let filter!: PlaceFilter
  mount(defineComponent({ setup: () => ((filter = usePlaceFilter('1')), () => null) }), {
    global: { provide: { [windowKey as symbol]: win } },
  })
  return { win, filter }
}

test('a filter leaves out empty places, and is given up in another project', async () => {
  setText('currentProId', 'P1')
  const { win, filter } = open()
  await filter.stages.refresh()
  expect(filter.entries.map(({ name }) => name)).toEqual(['一期'])
  filter.path = ['P1-01']
  filter.climate = { type: '10', projectitemid: 'P1-01' } as Climate

  win.showAgain()
  expect(filter.climate).toMatchObject({ projectitemid: 'P1-01' })
  setText('currentProId', 'P2')
  win.showAgain()
  expect([filter.climate, filter.path, filter.entries]).toEqual([undefined, [], []])
})
