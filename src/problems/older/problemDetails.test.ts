import { expect, test } from 'vitest'
import type { BugDetail, ProblemStep } from '@/contract/problems'
import { problemDetails, stagesOf, type Handler } from './problemDetails'

const person = (account: string): Handler => ({ account, isSenior: false })
const senior = (account: string): Handler => ({ account, isSenior: true })

const open = { bugstatus: 1, delayAble: true, nowpersonid: 'sgy', checkpersonid: 'jly', createpersonid: 'gcb' }
const appealed = { ...open, nodelists: [{ sstatus: 5, pstatus: '3' }] }
const rectifying = ['quesCorrectAbort', 'quesCorrectOthers', 'quesCorrectDelay', 'quesCorrectFinish']

test.each([
  ['nobody knows yet', person('sgy'), undefined, rectifying],
  ['whose turn it is', person('sgy'), open, rectifying],
  ['anybody else', person('jly'), open, []],
  ['the rectifier, who waits for a delay', person('sgy'), { ...open, delayAble: false }, ['延期申请中']],
  ['the checker, on an appeal', person('jly'), appealed, ['voids', 'quesCorrectBack']],
  [
    'the checker, though it is also their turn',
    person('jly'),
    { ...appealed, nowpersonid: 'jly' },
    ['voids', 'quesCorrectBack'],
  ],
  ['a manager who has recorded it', senior('gcb'), appealed, ['voids', 'quesCorrectBack']],
  ['a manager who only checks it', senior('jly'), appealed, []],
  [
    'the checker, on an appeal beside a delay',
    person('jly'),
    { ...appealed, nowpersonid: 'jly', delayAble: false },
    [],
  ],
])('a rectification offers its actions to %s', (_, user, problem, expected) => {
  const actions = problemDetails.quesCorrectDetail!.actionsFor(user, problem as BugDetail | undefined)
  expect(actions.map(({ page, voids, label }) => (voids ? 'voids' : (page ?? label)))).toEqual(expected)
})

test.each([
  [[0], 'done current pending pending'],
  [[0, 1, 7], 'done current pending pending'],
  [[0, 1, 2], 'done done current pending'],
  [[0, 1, 2, 3], 'done done done done'],
  [[0, 5], 'done pending pending pending'],
  [[], 'done pending pending pending'],
])('after the steps %j the stages are %s', (steps, expected) => {
  const problem = { bugstatus: 0, nodelists: steps.map(sstatus => ({ sstatus })) } as BugDetail
  expect(
    stagesOf(problem)
      .map(({ state }) => state)
      .join(' '),
  ).toBe(expected)
  expect(stagesOf(problem, true)[0]!.state).toBe('current')
})

test('the first generation only marks where the problem is', () => {
  const states = (page: string, sstatus: number) =>
    problemDetails[page]!.stages({ nodelists: [{ sstatus } as ProblemStep] }).map(({ state }) => state)
  expect(states('quesCloseDetail_content', 1)).toEqual(['done', 'current', 'done', 'pending'])
  expect(states('quesCloseDetail_content', 3)).toEqual(['done', 'done', 'done', 'pending'])
  expect(states('quesVerifyDetail_content', 2)).toEqual(['pending', 'pending', 'current', 'pending'])
})
