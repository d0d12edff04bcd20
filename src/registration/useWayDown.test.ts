import { expect, test, vi } from 'vitest'
import { useWayDown } from './useWayDown'
import type { Choice, Way } from './ways'

const choice = (id: string): Choice => ({ id, name: id })
const win = { toast: vi.fn() }

test('another choice above takes what hung on it away, also when the next list fails; a look back alone does not', async () => {
  const read = vi.fn(async (above: readonly Choice[]): Promise<Choice[] | undefined> => [
    choice(`below ${above.at(-1)?.id}`),
  ])
  const way: Way = path => (path.length < 3 ? { name: `level ${path.length}`, read: () => read(path) } : undefined)
  const down = useWayDown(win, () => way)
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

test('a toast tells of an empty list where the level wants one, and never of a list that could not be read', async () => {
  const lists = [[], undefined, []]
  const toasts = [1500, 1500, undefined]
  const way: Way = path => {
    const [list, toast] = [lists[path.length], toasts[path.length]]
    return { name: '', read: async () => list, empty: 'nothing here', toast }
  }
  const down = useWayDown(win, () => way)
  for (const id of ['north', 'tower', 'roof']) {
    await down.look(down.path.length)
    down.choose(choice(id))
  }
  expect(win.toast.mock.calls).toEqual([['nothing here', { time: 1500 }]])
})

test('a list that others may fill meanwhile is read whenever it is opened, any other one once', async () => {
  for (const anew of [true, false]) {
    const read = vi.fn(async () => [])
    const level = { name: 'approver', read, anew }
    const down = useWayDown(win, () => () => level)
    await down.look()
    await down.look()
    expect(read).toHaveBeenCalledTimes(anew ? 2 : 1)
  }
})
