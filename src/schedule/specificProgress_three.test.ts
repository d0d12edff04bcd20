import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { PlanReport } from '@/contract/schedule'
import { findNewTaskMany_URL } from '@/core/server/endpoints'
import { AppWindow } from '@/core/window/AppWindow'
import { setText } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import page from './specificProgress_three.vue'

/** The steps at a place that was chosen from a list, and the answers to come when one of them is asked for its reports. */
async function openSteps(...answers: { ok: boolean; reply: { desc?: string; data?: Partial<PlanReport>[] } }[]) {
  setText('projectStagingItemId', 'S1')
  const [query, name] = ['planId=P&nodeTypeId=N&subjectId=F1&flag=1&nodeName=1%23%E6%A5%BC', 'specificProgress_three']
  const win = new AppWindow({ name, page: name, query, root: false, slides: true })
  const steps = ['DX05', 'DX02'].map(acceptanceObject => ({
    id: acceptanceObject,
    planId: 'P',
    nodeName: acceptanceObject,
    acceptanceObject,
  }))
  const asked: string[] = []
  win.post_default = vi.fn(async (url: string, { subjectId }: { subjectId: string }) => {
    if (url !== findNewTaskMany_URL) return { ok: true, reply: { data: steps } }
    asked.push(subjectId)
    return answers.shift()
  }) as never
  win.toast = vi.fn()
  const window = mount(page, { global: { provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  const tap = async (step: number) => {
    await window.findAll('.plan-step')[step]!.trigger('click')
    await flushPromises()
    return window.find('main').text()
  }
  return { win, asked, tap }
}

const reports = { ok: true, reply: { data: [{ submit_time: '2026-05-04', total_rate: 60, is_eligibility: '1' }] } }

test('a step is asked for its reports once, at the place or, where it is accepted there, at the stage', async () => {
  const { asked, tap } = await openSteps(reports, reports)
  expect(await tap(0)).toMatch(/2026-05-04.*60%.*不合格/)
  expect(await tap(0)).not.toContain('2026-05-04')
  expect(await tap(0)).toContain('2026-05-04')
  await tap(1)
  expect(asked).toEqual(['F1', 'S1'])
})

test('what failed or had no reports yet is asked for again', async () => {
  const { win, asked, tap } = await openSteps(
    { ok: false, reply: { desc: '服务器繁忙' } },
    { ok: true, reply: { data: [] } },
    reports,
  )
  expect(await tap(0)).toContain('服务器繁忙')
  expect(await tap(0)).not.toContain('服务器繁忙')
  expect(win.toast).toHaveBeenLastCalledWith('暂无数据！', { time: 1500 })
  expect(await tap(0)).toContain('2026-05-04')
  expect(asked).toHaveLength(3)
})
