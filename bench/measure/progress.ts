// How smoothly the floors of 25 buildings with 50 storeys come up, and then three steps in the 600 rooms of one of them.

import { longestFrame, type Line, type Site } from '../measure.ts'

export default async ({ phone }: Site): Promise<Line[]> => {
  const gcs = await phone('gcs', { stored: { currentProId: 'P005' } })
  const node = { planId: 'P005-01-P', nodeTypeId: 'N3', projectItemId: 'P005-01', nodeName: '装修' }
  await gcs.open('vividProgress_two', { ...node, figureOrPlan: 1, page: 'vividProgress' })

  await gcs.sees('室内')
  const idle = await longestFrame(gcs.page, () => gcs.page.waitForTimeout(3000))

  const shown = async (name: string, content: string) => {
    await gcs.tap(name)
    await gcs.front.locator(content).first().waitFor()
    // What is left to do after the first sight counts, too.
    await gcs.page.waitForTimeout(1500)
  }
  const stacks = await longestFrame(gcs.page, () => shown('室内', '.floor-stacks svg'))
  const grid = await longestFrame(gcs.page, () => shown('1#楼', '.room-grid .cell'))
  const scrolling = await longestFrame(gcs.page, () => gcs.front.locator('.room-grid').evaluate(scrollAbout))
  const frames = { 'floors of 25 buildings show': stacks, '600 rooms show': grid, '600 rooms scroll': scrolling }
  return Object.entries(frames).map(([what, value]) => ({
    what: `Longest frame as ${what}`,
    value,
    unit: 'ms',
    goal: 100,
    beside: ['an idle page', idle],
  }))
}

/** A screen at a time, as a quick finger does: up, and then along the steps. */
async function scrollAbout(grid: Element): Promise<void> {
  for (const [left, top] of [
    [0, -600],
    [300, 0],
  ])
    for (let step = 0; step < 6; step++) {
      grid.scrollBy({ left, top })
      await new Promise(resolve => setTimeout(resolve, 100))
    }
}
