import { expect, test } from 'vitest'
import type { Pages } from './platform/window/pages'

test('no two areas have a page of the same name: the app would show only one of them', () => {
  const areas = import.meta.glob<{ default?: Pages }>('./*/**/pages.ts', { eager: true })
  const names = Object.values(areas).flatMap(({ default: pages = {} }) => Object.keys(pages))
  expect(names.length).toBeGreaterThan(40)
  expect(names.filter((name, index) => names.indexOf(name) !== index)).toEqual([])
})
