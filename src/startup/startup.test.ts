import { beforeEach, expect, test } from 'vitest'
import type { BootPage } from '@/contract/startup'
import { chooseBootPage } from './bootImage'
import { areDue } from './bootPopups'

beforeEach(() => localStorage.clear())

test('announcements come once a day for each account', () => {
  const [monday, tuesday] = [new Date(2026, 5, 1, 8), new Date(2026, 5, 2, 8)]
  expect(areDue('gcs', monday)).toBe(true)
  expect(areDue('gcs', monday)).toBe(false)
  expect(areDue('sgy', monday)).toBe(true)
  expect(areDue('gcs', monday)).toBe(false)
  expect(areDue('sgy', tuesday)).toBe(true)
  expect(areDue('gcs', tuesday)).toBe(true)
  expect(areDue('gcs', new Date(2026, 6, 2, 8))).toBe(true)
})

test.each([
  ['the narrowest that fills the screen', [640, 1080, 750], 720, 750],
  ['the narrowest of all when none does', [640, 480], 720, 480],
  ['widths as numbers', ['1080', '750'], 720, '750'],
  ['none', [], 720, undefined],
])('of the boot pictures it takes %s', (_name, widths, width, chosen) => {
  const current = { system: 'Android' as const, startTime: '2026-01-01 00:00:00', endTime: '2026-12-31 00:00:00' }
  const pages: BootPage[] = [
    { ...current, imgUrl: 'of another phone', imgWidth: 720, system: 'IOS' },
    { ...current, imgUrl: 'over', imgWidth: 720, endTime: '2026-05-01 00:00:00' },
    ...widths.map(imgWidth => ({ ...current, imgUrl: 'current', imgWidth })),
  ]
  const phone = { system: 'Android' as const, width, now: Number(new Date(2026, 5, 1)) }
  expect(chooseBootPage(pages, phone)?.imgWidth).toBe(chosen)
})
