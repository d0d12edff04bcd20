import { expect, test } from 'vitest'
import type { ProcessReport } from '@/contract/acceptance'
import { isOpen, mainSteps, resultsOf } from './reportProgress'

test.each([
  // State, acceptance, spot check, and whether a half-accepted step can be reported again.
  [0, 'done', 'pending', false],
  [1, 'current', 'pending', false],
  ['2', 'done', 'pending', true],
  [3, 'failed', 'pending', true],
  [4, 'done', 'done', false],
  [5, 'done', 'failed', true],
  ['6', 'done', 'done', false],
  ['7', 'failed', 'pending', true],
  [8, 'done', 'failed', true],
])('a report in state %s', (state, acceptance, spotCheck, canBeReported) => {
  const report = { newPlanTaskMany: { state }, mustCheck: '0' } as ProcessReport
  expect(mainSteps(report, false).map(({ state }) => state)).toEqual(['done', acceptance, spotCheck])
  expect(isOpen({ state, totalRate: '50' })).toBe(canBeReported)
  expect(isOpen({ state, totalRate: '' })).toBe(canBeReported)
  expect(isOpen({ state, totalRate: '100' })).toBe(false)
})

test('no step is done before the report is there', () => {
  expect(mainSteps(undefined, false).map(({ state }) => state)).toEqual(['pending', 'pending', 'pending'])
})

test('the owner must check some steps, and accepts the samples of logistics projects', () => {
  const lastStep = (mustCheck: string | undefined, isLogistics: boolean) => {
    const { name, optional } = mainSteps({ newPlanTaskMany: {}, mustCheck } as ProcessReport, isLogistics)[2]!
    return [name, optional]
  }
  expect(lastStep('0', false)).toEqual(['甲方抽检', true])
  expect(lastStep(undefined, false)).toEqual(['甲方抽检', true])
  expect(lastStep('1', false)).toEqual(['甲方必检', false])
  expect(lastStep('0', true)).toEqual(['甲方验收', false])
  expect(lastStep('1', true)).toEqual(['甲方必检', false])
})

test('a general item fails only by what was measured', () => {
  const item = { nodeItemId: 'I3', itemName: '', isMainControl: 0 }
  const commonItem = [
    { ...item, isQualified: '0', rangeValue: '' },
    { ...item, isQualified: '0', rangeValue: '12' },
    { ...item, isQualified: 0, rangeValue: '12' },
    { ...item, rangeValue: '12' },
  ]
  const { general } = resultsOf({ commonItem } as ProcessReport)
  expect(general.map(({ isQualified }) => isQualified)).toEqual([1, 0, 0, 1])
})
