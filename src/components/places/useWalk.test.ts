import { expect, test } from 'vitest'
import { useWalk } from './useWalk'

const tree: Record<string, string[]> = { '': ['A', 'B'], A: ['A1', 'A2'], B: ['B1'], A1: ['A1a'], A2: [], B1: ['B1a'] }

/** Lists that are answered by hand, in any order. */
function openWalk() {
  const waiting = new Map<string, () => void>()
  const walk = useWalk<string>(path => {
    const nodes = tree[path.at(-1) ?? '']
    return nodes && new Promise(resolve => waiting.set(path.at(-1) ?? '', () => resolve(nodes)))
  })
  const answer = async (...parents: string[]) => {
    for (const parent of parents) {
      waiting.get(parent)?.()
      await new Promise(resolve => setTimeout(resolve))
    }
  }
  return { walk, answer, shown: () => walk.levels.map(({ nodes, chosen }) => `${nodes.join()}:${chosen}`) }
}

test('a choice keeps what is above it and replaces what is below', async () => {
  const { walk, answer, shown } = openWalk()
  const ended = walk.to([0, 0, 0])
  await answer('', 'A', 'A1')
  expect(await ended).toBe(true)
  expect(walk.path).toEqual(['A', 'A1', 'A1a'])

  void walk.to([0, 1])
  expect(shown()).toEqual(['A,B:0', 'A1,A2:1'])
  await answer('A2')
  expect(shown()).toEqual(['A,B:0', 'A1,A2:1', ':-1'])
})

test('positions that no longer exist end the way there', async () => {
  const { walk, answer, shown } = openWalk()
  const ended = walk.to([1, 7, 3])
  await answer('', 'B')
  expect(await ended).toBe(false)
  expect(shown()).toEqual(['A,B:1', 'B1:-1'])
})

test('a restart reads all lists anew', async () => {
  const { walk, answer, shown } = openWalk()
  void walk.to([1])
  await answer('')
  walk.restart()
  await answer('B')
  expect(shown()).toEqual([])
  void walk.to([0])
  await answer('', 'A')
  expect(shown()).toEqual(['A,B:0', 'A1,A2:-1'])
})

test('a list that comes late for an earlier choice is dropped', async () => {
  const { walk, answer, shown } = openWalk()
  void walk.to([])
  await answer('')
  const first = walk.to([0])
  void walk.to([1])
  await answer('B', 'A')
  expect(await first).toBe(false)
  expect(shown()).toEqual(['A,B:1', 'B1:-1'])
})
