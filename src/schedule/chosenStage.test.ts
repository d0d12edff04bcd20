import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import type { Stage } from '@/contract/places'
import { plannedStages } from '@/core/projects/plannedStages'
import { AppWindow } from '@/core/window/AppWindow'
import { later } from '@/platform/window/later'
import { getText, setRecord, setText } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import { askStages, chosenStage, chooseStage, forgetStage } from './chosenStage'
import projectProgress from './projectProgress.vue'

vi.mock('@/core/projects/plannedStages')

const win = { whileOpen: <T>(promise: Promise<T>) => promise } as AppWindow
const stage = (itemId: string) => ({ itemId, itemName: itemId, floorData: [] }) as unknown as Stage

/** What the server says of the stages with a plan, or nothing when it can't be reached. */
function answer(...ids: string[]) {
  vi.mocked(plannedStages).mockResolvedValueOnce({ ok: true, stages: ids.map(stage) })
}
const fail = () => vi.mocked(plannedStages).mockResolvedValueOnce({ ok: false, stages: [stage('P1-01')] })

setText('currentProId', 'P1')
setRecord('projectInfo_P1', ['P1-10', 'P1-02', 'P1-07'].map(stage))
beforeEach(forgetStage)

test('stages come by their number, and the first is shown until somebody chooses another', async () => {
  answer('P1-10', 'P1-02', 'P1-07')
  const { stages = [], stage: first } = (await askStages(win)) ?? {}
  expect([first, ...stages].map(stage => stage?.itemId)).toEqual(['P1-02', 'P1-02', 'P1-07', 'P1-10'])
  chooseStage(stages[2]!)
  // Also when its plan has been taken back since.
  answer('P1-02')
  expect((await askStages(win))?.stage?.itemId).toBe('P1-10')
  expect((await chosenStage(win))?.stage?.itemId).toBe('P1-10')
})

test('a window that opens before the stages are known asks for them, until the server answers', async () => {
  // Of another project, of which only this was left.
  setText('projectStagingItemId', 'P9-01')
  fail()
  expect(await chosenStage(win)).toBeUndefined()
  expect(getText('isPlanStaging')).toBe('')
  answer('P1-01')
  expect((await chosenStage(win))?.stage?.itemId).toBe('P1-01')
})

test('where no stage has a plan, none is shown, and nobody asks again', async () => {
  answer()
  expect((await chosenStage(win))?.stage).toBeUndefined()
  expect(getText('isPlanStaging')).toBe('N')
  vi.mocked(plannedStages).mockClear()
  expect((await chosenStage(win))?.stage).toBeUndefined()
  expect(plannedStages).not.toHaveBeenCalled()
})

test('the stage that was tapped is chosen, also when the server has told others since', async () => {
  const home = new AppWindow({ name: '', page: '', query: '', root: false, slides: true })
  home.open = vi.fn()
  answer('P1-02', 'P1-07')
  const page = mount(projectProgress, { global: { provide: { [windowKey as symbol]: home } } })
  await flushPromises()
  const tap = () => page.find('.list-row').trigger('click')
  const choose = async (position: string) => {
    home.publish('init', position)
    await new Promise<void>(resolve => later(resolve))
    return getText('projectStagingItemId')
  }
  await tap()
  let arrive = () => {}
  const late = new Promise<void>(resolve => (arrive = resolve))
  vi.mocked(plannedStages).mockReturnValueOnce(late.then(() => ({ ok: true, stages: ['P1-07', 'P1-10'].map(stage) })))
  expect(await choose('0')).toBe('P1-02')
  await tap()
  arrive()
  await flushPromises()
  answer()
  expect(await choose('1')).toBe('P1-07')
})
