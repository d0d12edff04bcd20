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
    void list.more()
    await asked[3]!.answer(3, 4)
    expect([list.state, ids()]).toEqual(['end', [1, 2, 3, 4]])
    void list.more()
    await asked[4]!.answer(5, 6)
    expect([list.state, ids()]).toEqual(['loaded', [1, 2, 3, 4, 5, 6]])
    expect(asked.map(({ page }) => page)).toEqual([1, 2, 3, 4, 3])
    void list.refresh()
    for (const { page, answer } of asked.slice(5)) await answer(page * 2 - 1, page * 2)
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

test('rows stay when a request fails, and are known as those of the former filter until the new ones come', async () => {
  const { list, asked, ids } = await openList()
  const shown = () => [list.state, list.isFormer, ids()]
  await asked[0]!.answer(1)
  void list.refresh()
  await asked[1]!.fail()
  expect(shown()).toEqual(['failed', false, [1]])
  void list.reload()
  await asked[2]!.fail()
  expect(shown()).toEqual(['failed', true, [1]])
  // Whoever comes back, or hears of news, still waits for the new filter.
  void list.refresh()
  void list.refresh()
  expect(shown()).toEqual(['reloading', true, [1]])
  await asked[4]!.fail()
  void list.more()
  await asked[3]!.answer(5)
  await asked[5]!.answer(9)
  expect(shown()).toEqual(['loaded', false, [9]])
  expect(asked.map(({ page }) => page)).toEqual([1, 1, 1, 1, 1, 1])
})

test.each([
  ['some', [{ id: 2, text: 'newer' }, 3]],
  ['a whole page', [1, { id: 2, text: 'newer' }, 3]],
])('when %s have come in at the top, known rows come again, and those after them', async (_, known) => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1, 2, 3)
  void list.more()
  await asked[1]!.answer(...known)
  expect([list.state, ids(), list.rows[1]!.text]).toEqual(['loaded', [1, 2, 3], 'newer'])
  void list.more()
  await asked[2]!.answer(4)
  expect([asked[2]!.page, ids()]).toEqual([3, [1, 2, 3, 4]])
})

test.each([
  ['a page that is shorter than the others', 2, 'end', 2],
  ['an empty page', 1, 'loaded', 3],
  ['no page', undefined, 'loaded', 4],
])('nothing more is asked for after %s, where a list says so', async (_, pageSize, afterShortPage, count) => {
  const { list, asked } = await openList({ pageSize })
  await asked[0]!.answer(1, 2)
  void list.more()
  await asked[1]!.answer(3)
  expect(list.state).toBe(afterShortPage)
  void list.more()
  await asked[2]?.answer()
  expect(list.state).toBe('end')
  void list.more()
  expect(asked).toHaveLength(count)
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

test('a refresh reads as far as the reader sees, and nothing that is gone stays above them', async () => {
  const { list, asked, ids } = await openList()
  await asked[0]!.answer(1, 2)
  for (const page of [1, 2, 3]) {
    void list.more()
    await asked[page]!.answer(2 * page + 1, 2 * page + 2)
  }
  list.sight = () => 5
  void list.refresh()
  // What stood on the third page changes while that is read, and comes to the top.
  await asked[6]!.answer(6, 7)
  await asked[4]!.answer({ id: 6, text: 'newer' }, 1)
  expect(ids()).toEqual([1, 2, 3, 4, 5, 6, 7, 8])
  await asked[5]!.answer(4, 5)
  expect([ids(), list.rows[0]!.text]).toEqual([[6, 1, 4, 5, 7], 'newer'])
  void list.more()
  void list.refresh(1)
  expect(asked.slice(4).map(({ page }) => page)).toEqual([1, 2, 3, 4, 1])
})

test('what the phone holds for a filter shows at once, and stays when the request fails', async () => {
  let held: Row[] | undefined = [{ id: 7, text: 'seen before' }]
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
  expect([list.state, list.isFormer, ids()]).toEqual(['failed', false, [2]])

  held = undefined
  void list.reload()
  await asked[3]!.fail()
  expect([list.state, list.isFormer, ids()]).toEqual(['failed', true, [2]])
})
