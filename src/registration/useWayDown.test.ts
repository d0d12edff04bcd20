import { expect, test, vi } from 'vitest'
import { useWayDown } from './useWayDown'
import type { Choice, Way } from './ways'

const choice = (id: string): Choice => ({ id, name: id })

test('another choice above takes what hung on it away, also when the next list fails; a look back alone does not', async () => {
  const read = vi.fn(async (above: readonly Choice[]): Promise<Choice[] | undefined> => [
    choice(`below ${above.at(-1)?.id}`),
  ])
  const way: Way = path => (path.length < 3 ? { name: `level ${path.length}`, read: () => read(path) } : undefined)
  const down = useWayDown(() => way)
  for (const id of ['north', 'tower']) {
    await down.look(down.path.length)
    down.choose(choice(id))
  }
  await down.look(0)
  expect(down.choose(choice('north'))).toBe(false)
  expect(down.tabs).toEqual(['north', 'tower', 'level 2'])

  expect(down.choose(choice('south'))).toBe(true)
  read.mockResolvedValueOnce(undefined)
  await down.look(1)
  expect([down.tabs, down.list.value, down.list.state]).toEqual([['south', 'level 1'], undefined, 'failed'])

  // Whoever opens it again asks again.
  await down.look()
  expect(down.list.value).toEqual([choice('below south')])
})
