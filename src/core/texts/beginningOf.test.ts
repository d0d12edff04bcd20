import { expect, test } from 'vitest'
import { beginningOf } from './beginningOf'

test('only a text of more than 100 characters is shortened, to 101', () => {
  expect(beginningOf('a'.repeat(100))).toBeUndefined()
  expect(beginningOf('a'.repeat(101))).toBe(`${'a'.repeat(101)}…`)
})
