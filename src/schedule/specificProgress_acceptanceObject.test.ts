import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import Chooser from './specificProgress_acceptanceObject.vue'

const places: Record<string, string[]> = {
  'building S1': ['1#楼', '2#楼'],
  'unit 1#楼': ['一单元', '公共区域'],
  'room 一单元': ['101', '201'],
  'storey 1#楼': ['1层', '2层'],
  'pile S1': ['Z1'],
}
let isBroken = false
vi.mock('@/core/projects/places', () => ({
  readPlaces: async ({ level, parent }: Record<'level' | 'parent', string>) => {
    if (isBroken) throw new Error('The database has failed')
    return (places[`${level} ${parent}`] ?? []).map(name => ({ level, id: name, name }))
  },
}))

async function open(acceptanceObject: string) {
  const query = `acceptanceObject=${acceptanceObject}&currentitemId=S1&planId=P1&nodeTypeId=N1&nodeName=${encodeURIComponent('地下室底板防水工程')}`
  const win = new AppWindow({ name: '', page: '', query, root: false, slides: true })
  const opened = vi.spyOn(win, 'open').mockReturnValue()
  const toast = vi.spyOn(win, 'toast').mockReturnValue()
  // The app tells the user of a failure.
  const config = { errorHandler: () => {} }
  const page = mount(Chooser, { global: { config, provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  const cells = () => page.findAll('.cell-grid button').map(cell => cell.text())
  return { page, opened, toast, cells }
}

test.each([
  ['DX03', ['1#楼', '2#楼']],
  ['DX04', ['一单元', '公共区域']],
  ['DX05', ['1层', '2层']],
  ['DX08', ['Z1']],
  ['DX11', ['1#楼', '2#楼']],
  ['DX01', []],
])('a node that is accepted at %s lists %j', async (kind, names) => {
  const { page, opened, cells } = await open(kind)
  expect(page.find('h1').text()).toBe('地下室底板防水工...')
  expect(cells()).toEqual(names)
  if (names.length === 0) return
  await page.find('.cell-grid button').trigger('click')
  expect(opened).toHaveBeenCalledExactlyOnceWith('specificProgress_three', {
    query: { planId: 'P1', nodeTypeId: 'N1', subjectId: names[0], flag: '1', nodeName: names[0] },
  })
})

test('another building shows its own places or none, a unit without rooms leaves the units, and what failed is asked again', async () => {
  const { page, opened, toast, cells } = await open('DX06')
  const tap = async (name: string) => {
    await page
      .findAll('button')
      .find(button => button.text() === name)!
      .trigger('click')
    await flushPromises()
  }
  await tap('公共区域')
  expect(toast).toHaveBeenCalledExactlyOnceWith('暂无数据！', { time: 1500 })
  expect(cells()).toEqual(['一单元', '公共区域'])
  await tap('一单元')
  expect(cells()).toEqual(['101', '201'])
  await tap('2#楼')
  expect(cells()).toEqual([])

  isBroken = true
  await tap('1#楼')
  expect(cells()).toEqual([])
  isBroken = false
  await tap('1#楼')
  await tap('一单元')
  await tap('201')
  expect(opened.mock.calls[0]![1]).toMatchObject({ query: { subjectId: '201' } })
})
