import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import type { PageName } from '@/contract/pages'
import type { ClosingChannel } from '@/contract/schedule'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import { useClosing } from './closing'

/** Opens windows over the progress home and taps the last one's control; tells which are still open. */
function closeAbove(pages: PageName[], ...below: ClosingChannel[]): () => PageName[] {
  const open = new Set(pages)
  let tap = () => {}
  for (const page of pages) {
    const win = new AppWindow({ name: page, page, query: '', root: false, slides: true })
    win.close = () => {
      expect(open.delete(page)).toBe(true)
      win.end()
    }
    mount(
      { setup: () => ((tap = useClosing(...below)), () => null) },
      { global: { provide: { [windowKey as symbol]: win } } },
    )
  }
  tap()
  return () => [...open]
}

const [one, two] = ['specificProgress_one', 'specificProgress_two'] as const

test.each<[PageName[], ClosingChannel[]]>([
  [[one, two], ['closeProGress']],
  [[one, two, 'specificProgress_twojumpThree', 'specificProgress_position'], ['closeProGressThree']],
  // The third level says it on both channels: a stage's opens from the second level, a place's from the chooser.
  [
    [one, two, 'specificProgress_three'],
    ['closeProGressThree', 'closeProGressTwo'],
  ],
  [
    [one, two, 'specificProgress_acceptanceObject', 'specificProgress_three'],
    ['closeProGressThree', 'closeProGressTwo'],
  ],
  [[one, two, 'vividProgress_two', 'vividProgress_position', 'procedureSpeed'], ['closeProGress2four']],
  [[one, two, 'vividProgress_two', 'procedureSpeed'], ['closeProGress2Three']],
  [['vividProgress_one', 'vividProgress_two', 'vividProgress_position', 'procedureSpeed'], ['closeOthreProThree']],
  [['vividProgress_one', 'vividProgress_two', 'procedureSpeed'], ['closeOthreProTwo']],
  [['vividProgress_one', 'vividProgress_two', 'vividProgress_position'], ['closeOthreProTwo']],
  [['imageProgress', 'progressTwo'], ['closeLastPro']],
  [['milestoneDetails', 'milestoneDetailSubmit'], ['closeAllPage']],
])('%j all close when the last one tells %j', async (pages, below) => {
  await expect.poll(closeAbove(pages, ...below)).toEqual([])
})

test('milestones that were opened from plan progress close back to it', async () => {
  await expect.poll(closeAbove([one, 'landmark', 'landmarkAdd'], 'closeAllPage')).toEqual([one])
})
