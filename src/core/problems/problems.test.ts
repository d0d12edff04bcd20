import { expect, test } from 'vitest'
import type { BugDetail } from '@/contract/problems'
import { readProblem } from './problems'

test('a reply without a problem takes no place, and one that only lacks the id is whole', () => {
  expect(readProblem({ result: '200' } as unknown as BugDetail, 'B1')).toBeUndefined()
  expect(readProblem({ bugstatus: 0 } as BugDetail, 'B1')).toEqual({ bugstatus: 0, bugid: 'B1' })
})
