import { expect, test, vi } from 'vitest'
import type { Stage } from '@/contract/places'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { setRecord } from '@/platform/store'
import { post_default } from '../server/request'
import { plannedStages } from './plannedStages'

vi.mock('../server/request')

test('a stage without a plan any more is no longer offered, but where people report', async () => {
  const stages = ['1', '2', '3'].map(itemId => ({ itemId, isCreatePlan: itemId === '3' ? 0 : 1 }) as Stage)
  vi.mocked(post_default).mockResolvedValue({
    ok: true,
    reply: { result: '200', data: [{ itemId: 1, isCreatePlan: '1' }] } as never,
  })
  const found = async (keepsKnown: boolean) => {
    setRecord('projectInfo_P1', stages)
    const { stages: planned } = await plannedStages({} as PlatformWindow, 'P1', { keepsKnown })
    return planned.map(({ itemId }) => itemId)
  }
  expect(await found(false)).toEqual(['1'])
  expect(await found(true)).toEqual(['1', '2'])
})
