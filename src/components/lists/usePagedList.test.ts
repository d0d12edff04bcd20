import { expect, test } from 'vitest'
import type { Outcome } from '@/core/server/outcome'
import { usePagedList } from './usePagedList'

interface Row {
  id: number
  text: string
}

/** A list whose requests are answered by hand, in any order. */
async function openList(options: Parameters<typeof usePagedList<{ rows: Row[] }, Row>>[2] = {}) {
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
    { key: 'id', ...options },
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

test('rows without an id are listed each', async () => {
  const { list, asked } = await openList()
  const [one, other] = [{ text: 'one' }, { text: 'other' }] as Row[]
  await asked[0]!.answer(1, one!, other!)
  expect(list.rows.map(({ text }) => text)).toEqual(['row 1', 'one', 'other'])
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

test.each<[string, Parameters<typeof openList>[0]]>([
  ['with ids', {}],
  ['with ids and full pages', { pageSize: 2 }],
  ['without ids', { key: undefined }],
])(
  'a server that repeats its last page ends the list, and what comes later is still listed: %s',
  async (_, options) => {
    const { list, asked, ids } = await openList(options)
    await asked[0]!.answer(1, 2)
    void list.more()
    await asked[1]!.answer(3, 4)
    void list.more()
    await asked[2]!.answer(3, 4)
    expect([list.state, ids()]).toEqual(['end', [1, 2, 3, 4]])
    void list.more()
    await asked[3]!.answer(5, 6)
    expect([list.state, ids()]).toEqual(['loaded', [1, 2, 3, 4, 5, 6]])
    expect(asked.map(({ page }) => page)).toEqual([1, 2, 3, 3])
    void list.refresh()
    for (const { page, answer } of asked.slice(4)) await answer(page * 2 - 1, page * 2)
    expect([list.state, ids()]).toEqual(['loaded', [1, 2, 3, 4, 5, 6]])
  },
)

test('rows without an id may be alike, and are listed each', async () => {
  const { list, asked } = await openList({ key: undefined })
  await asked[0]!.answer(1, 2)
  void list.more()
  await asked[1]!.answer(2)
  expect([list.state, list.rows.length]).toEqual(['loaded', 3])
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

test('without knowing what is in sight, a refresh reads every page again', async () => {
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

/** Twelve pages of ten rows have been read, and the reader stands on the seventh. */
async function openDeepList() {
  const opened = await openList()
  const { list, asked } = opened
  const page = (number: number, moved = 0) => Array.from({ length: 10 }, (_, row) => number * 10 - 9 + row - moved)
  await asked[0]!.answer(...page(1))
  for (let number = 2; number <= 12; number++) {
    void list.more()
    await asked.at(-1)!.answer(...page(number))
  }
  list.sight = () => [62, 68]
  void list.refresh()
  return { ...opened, page, pages: asked.slice(12) }
}

test('a refresh deep in a list asks for the first page and what is in sight, and no row is missing between them', async () => {
  const { list, asked, ids, page, pages } = await openDeepList()
  expect(pages.map(({ page }) => page)).toEqual([1, 7])
  // One row is new, another one came up from far below.
  await pages[0]!.answer(1001, 95, ...page(1).slice(0, 8))
  await pages[1]!.answer(...page(7, 2))
  expect(ids()).toEqual([1001, 95, ...Array.from({ length: 68 }, (_, index) => index + 1)])
  void list.more()
  expect(asked.at(-1)!.page).toBe(8)
})

test('what was dealt with goes from the rows in sight', async () => {
  const { ids, page, pages } = await openDeepList()
  await pages[0]!.answer(...page(1))
  await pages[1]!.answer(...page(7, -1).filter(id => id !== 65), 71, 72)
  expect(ids().slice(58)).toEqual([59, 60, 61, 62, 63, 64, 66, 67, 68, 69, 70, 71, 72])
})

test('a first page full of news has the pages below it read again', async () => {
  const { ids, pages, asked } = await openDeepList()
  await pages[0]!.answer(1001, 1002)
  await pages[1]!.answer(50, 51)
  expect(asked.slice(14).map(({ page }) => page)).toEqual([1, 2, 3, 4, 5, 6, 7])
  for (const [index, { answer }] of asked.slice(14).entries()) await answer(index)
  expect(ids()).toEqual([0, 1, 2, 3, 4, 5, 6])
})

test('what the phone holds for a filter shows at once, and stays when the request fails', async () => {
  let held = [{ id: 7, text: 'seen before' }]
  const { list, asked, ids } = await openList({ copy: () => held })
  expect(ids()).toEqual([7])
  await asked[0]!.fail()
  expect([list.state, ids()]).toEqual(['failed', [7]])
  void list.more()
  await asked[1]!.answer(1, 2)
  expect(ids()).toEqual([1, 2])

  held = [{ id: 2, text: 'of the new filter' }]
  void list.reload()
  expect(ids()).toEqual([2])
  await asked[2]!.fail()
  expect([list.state, ids()]).toEqual(['failed', [2]])
})
