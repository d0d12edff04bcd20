import { expect, test } from 'vitest'
import type { Outcome } from '@/core/server/outcome'
import { usePagedList } from './usePagedList'

interface Row {
  id: number
  text: string
}

/** A list whose requests are answered by hand, in any order. */
async function openList() {
  const asked: { page: number; answer: (...ids: (number | Row)[]) => Promise<void>; fail: () => Promise<void> }[] = []
  const settle = async () => void (await new Promise(resolve => setTimeout(resolve)))
  const list = usePagedList(
    page =>
      new Promise<Outcome<{ rows: Row[] }>>(resolve => {
        asked.push({
          page,
          answer(...ids) {
            const rows = ids.map(id => (typeof id === 'number' ? { id, text: `row ${id}` } : id))
            resolve({ ok: true, reply: { result: '200', rows } })
            return settle()
          },
          fail() {
            resolve({ ok: false })
            return settle()
          },
        })
      }),
    reply => reply.rows,
    { key: 'id' },
  )
  await settle()
  return { list, asked, ids: () => list.rows.map(row => row.id) }
}

test('pages follow each other, and a row that comes twice is listed once', async () => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1, 2)
  void list.more()
  void list.more()
  await asked[1]!.answer({ id: 2, text: 'newer' }, 3)
  expect(asked.map(({ page }) => page)).toEqual([1, 2])
  expect(ids()).toEqual([1, 2, 3])
  expect(list.rows[1]!.text).toBe('newer')
})

test('a page that failed is asked for again, and so is one that was empty', async () => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1)
  void list.more()
  await asked[1]!.fail()
  expect([list.state, ids()]).toEqual(['failed', [1]])
  void list.more()
  await asked[2]!.answer()
  expect(list.state).toBe('end')
  void list.more()
  await asked[3]!.answer(2)
  expect(asked.map(({ page }) => page)).toEqual([1, 2, 2, 2])
  expect(ids()).toEqual([1, 2])
})

test('a reply that belongs to an earlier filter is dropped, whenever it comes', async () => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1)
  void list.more()
  void list.reload()
  void list.reload()
  const [, more, first, second] = asked
  await second!.answer(7)
  await first!.answer(5)
  await more!.answer(2)
  expect([list.state, ids()]).toEqual(['loaded', [7]])
  void list.more()
  expect(asked.at(-1)!.page).toBe(2)
})

test('rows stay when a refresh fails, but not when another filter does; coming to the end asks again', async () => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1)
  void list.refresh()
  await asked[1]!.fail()
  expect([list.state, ids()]).toEqual(['failed', [1]])
  void list.reload()
  await asked[2]!.fail()
  expect([list.state, ids()]).toEqual(['failed', []])
  void list.more()
  await asked[3]!.answer(9)
  expect([asked[3]!.page, ids()]).toEqual([1, [9]])
  // News comes while another filter is on its way.
  void list.reload()
  void list.refresh()
  await asked[5]!.fail()
  expect([list.state, ids()]).toEqual(['failed', []])
})

test('a refresh reads every page on screen again', async () => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1, 2)
  void list.more()
  await asked[1]!.answer(3, 4)
  void list.refresh()
  expect(asked.slice(2).map(({ page }) => page)).toEqual([1, 2])
  await asked[2]!.answer(2, 3)
  expect(ids()).toEqual([1, 2, 3, 4])
  await asked[3]!.answer(4)
  expect(ids()).toEqual([2, 3, 4])
})
