import { expect, test } from 'vitest'
import { stepsOf } from './instructionProgress'

test.each([
  ['60', [60, 70, 80], ['', '施工方处理中', '']],
  // The first entry may have a number of its own.
  [60, [50, 70, 80], ['', '施工方处理中', '']],
  [70, [60, 70, 80], ['', '', '李工处理中']],
  [130, [60, 70, 80], ['', '', '']],
])('at %s of %j it says who is at work', (recommandStatus, steps, notes) => {
  const logList = steps.map(step => ({ step, logTitle: String(step), status: 0 }))
  const order = { recommandStatus, logList, ownCheckName: '李工' } as Parameters<typeof stepsOf>[0]
  expect(stepsOf(order).map(({ note }) => note ?? '')).toEqual(notes)
})
