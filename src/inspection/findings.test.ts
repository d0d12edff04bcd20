import { expect, test } from 'vitest'
import type { InspectionItem } from '@/contract/inspection'
import { findingsOf, resultsIn, resultsOf, termsOf, type Findings } from './findings'

const item = (id: string, more: Partial<InspectionItem> = {}) => ({ id, termname: id, ...more }) as InspectionItem
const limited = { comparetype: '<=', high: '8' }
const items = { main: [item('a'), item('b'), item('c')], general: [item('d', limited), item('e', limited), item('f')] }

test('what was found comes back from its record; items without a decision or a field are ignored', () => {
  const findings: Findings = { verdicts: ['1', '0', ''], values: [['3', '', '9'], [''], []] }
  const terms = termsOf(findings, items, 'N1')
  expect(terms.map(({ termid, ifn, mvalue, lvalue, lpersent }) => [termid, ifn, mvalue ?? lvalue, lpersent])).toEqual([
    ['a', 0, 1, undefined],
    ['b', 0, 0, undefined],
    ['c', 1, 1, undefined],
    ['d', 0, '3,9', '50%'],
    ['e', 0, '', '100%'],
    ['f', 1, undefined, undefined],
  ])
  expect(findingsOf(terms, items)).toEqual({ verdicts: ['1', '0', ''], values: [['3', '9'], [''], []] })
  expect(findingsOf(terms.slice(0, 1), items)).toEqual({ verdicts: ['1', '', ''], values: [[], [], []] })
})

test.each([
  [
    { verdicts: [], values: [] },
    { main: true, general: true },
  ],
  [
    { verdicts: ['', '0'], values: [['8']] },
    { main: false, general: true },
  ],
  [
    { verdicts: ['1'], values: [[], ['', '9']] },
    { main: true, general: false },
  ],
])('%j gives %j', (findings, results) => {
  expect(resultsOf(findings, items)).toEqual(results)
  expect(resultsIn(termsOf(findings, items, 'N1'))).toEqual(results)
})
