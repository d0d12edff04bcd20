import { expect, test } from 'vitest'
import { wishedDate } from './wishedDate'

test.each([
  ['材料未到,期望延期至【2027-01-13】', '2027-01-13'],
  ['详见【2026-12-01】会议纪要【三】,期望延期至【2027-01-13】', '2027-01-13'],
  ['Late delivery,Expected to postpone to【2027-01-13】', '2027-01-13'],
  ['详见【会议纪要】', undefined],
  [undefined, undefined],
])('%s asks for %s', (application, date) => expect(wishedDate(application)).toBe(date))
