import { expect, test } from 'vitest'
import { mainSteps, statusIcon } from './problemProgress'

test.each([
  [{}, 'done todo todo todo'],
  [{ bugstatus: 1, nodestatus: 0 }, 'done done todo todo'],
  [{ bugstatus: 1, nodestatus: 2 }, 'done doing todo todo'],
  [{ bugstatus: 2, nodestatus: 3 }, 'done doing doing todo'],
  [{ bugstatus: 3, nodestatus: null }, 'done done done done'],
  [{ bugstatus: 4, nodestatus: 0 }, 'done void done done'],
] as const)('%o stands at %s', (problem, icons) => {
  expect(mainSteps.map((_, step) => statusIcon(step, problem)).join(' ')).toBe(icons)
})
