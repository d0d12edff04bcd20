import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { milestoneList_URL } from '@/core/server/endpoints'
import { windowKey } from '@/platform/window/windowKey'
import MilestoneBoard from './MilestoneBoard.vue'

vi.stubGlobal(
  'ResizeObserver',
  class {
    observe() {}
    disconnect() {}
  },
)

test('no building ever shows the milestones of another, and what failed is asked for at the next tap', async () => {
  const asked: string[] = []
  let isDown = false
  const post_default = async (url: string, { floorRidgepoleId }: { floorRidgepoleId: string }) => {
    const isList = url === milestoneList_URL
    asked.push(`${isList ? 'list' : 'figures'} ${floorRidgepoleId}`)
    if (isDown) return { ok: false }
    const milestone = { id: '1', nodeName: `封顶 ${floorRidgepoleId}`, state: '4', checkType: '0' }
    return { ok: true, reply: { bean: isList ? [milestone] : [{ overplusDays: floorRidgepoleId === 'A' ? 867 : 0 }] } }
  }
  const board = mount(MilestoneBoard, {
    props: {
      stageId: 'S',
      places: ['A', 'B'].map(id => ({ id, name: `${id}楼` })),
      accept: async () => {},
      read: () => {},
    },
    global: { provide: { [windowKey as symbol]: { post_default, onShownAgain() {} } } },
  })
  const choose = async (position: number) => {
    asked.length = 0
    await board.findAll('[role=tab]')[position]!.trigger('click')
    await flushPromises()
  }
  await flushPromises()
  expect(board.text()).toContain('封顶 A')
  expect(board.text()).toContain('867天')

  isDown = true
  await choose(1)
  expect(board.text()).not.toMatch(/封顶|867/)
  isDown = false
  await choose(1)
  expect(asked).toEqual(['list B', 'figures B'])
  expect(board.text()).toContain('封顶 B')
  expect(board.text()).not.toContain('867')

  await choose(0)
  expect(asked).toEqual(['figures A'])
  expect(board.text()).toContain('封顶 A')
})
