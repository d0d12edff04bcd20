import { expect, test } from 'vitest'
import { stepsOf } from './problemProgress'

test.each([
  [{}, 'done pending pending pending'],
  [{ bugstatus: 1, nodestatus: 0 }, 'done current pending pending'],
  [{ bugstatus: 2, nodestatus: null }, 'done done current pending'],
  [{ bugstatus: 2, nodestatus: 3 }, 'done current current pending'],
  [{ bugstatus: 3, nodestatus: 0 }, 'done done done done'],
  [{ bugstatus: 4, nodestatus: 0 }, 'done failed done done'],
] as const)('%o stands at %s', (problem, states) => {
  expect(
    stepsOf(problem)
      .map(({ state }) => state)
      .join(' '),
  ).toBe(states)
})
