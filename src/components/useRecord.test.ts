import { expect, test } from 'vitest'
import { createApp } from 'vue'
import type { Outcome } from '@/core/server/outcome'
import { PlatformWindow } from '@/platform/window/PlatformWindow'
import { windowKey } from '@/platform/window/windowKey'
import { usePagedList } from './lists/usePagedList'
import { useRecord } from './useRecord'

/** A record whose requests are answered by hand, in any order. */
async function openRecord(held?: string) {
  const answers: ((value?: string) => Promise<void>)[] = []
  const settle = () => new Promise<void>(resolve => setTimeout(resolve))
  const record = useRecord(
    () =>
      new Promise<string | undefined>(resolve => {
        answers.push(value => (resolve(value), settle()))
      }),
    { copy: async () => held },
  )
  await settle()
  return { record, answers, shown: () => [record.value, record.state] }
}

test('what the phone holds shows until the answer comes, and stays when none does', async () => {
  const { record, answers, shown } = await openRecord('held')
  expect(shown()).toEqual(['held', 'loading'])
  await answers[0]!()
  expect(shown()).toEqual(['held', 'failed'])
  void record.refresh()
  await answers[1]!('fresh')
  expect(shown()).toEqual(['fresh', 'loaded'])
})

test('another record never stands under the name of the one before, nor the other way round', async () => {
  const { record, answers, shown } = await openRecord()
  await answers[0]!('first')
  void record.reload()
  expect(shown()).toEqual([undefined, 'loading'])
  void record.reload()
  await answers[2]!('third')
  await answers[1]!('second')
  expect(shown()).toEqual(['third', 'loaded'])
  void record.reload()
  await answers[3]!()
  expect(shown()).toEqual([undefined, 'failed'])
})

test('what is replaced stays until there is an answer, and goes when there is none', async () => {
  const { record, answers, shown } = await openRecord()
  await answers[0]!('one')
  void record.replace()
  expect(shown()).toEqual(['one', 'loading'])
  // News of it may come meanwhile.
  void record.refresh()
  await answers[2]!()
  expect(shown()).toEqual([undefined, 'failed'])
})

test('whoever comes back before the first answer gets a newer one, and keeps it', async () => {
  const win = new PlatformWindow({ name: 'list', page: 'list' } as never)
  const app = createApp({}).provide(windowKey, win)
  const answers: ((text: string) => void)[] = []
  const read = () => new Promise<string>(resolve => answers.push(resolve))
  const ask = async () => ({ ok: true, reply: { result: '200', text: await read() } }) as const
  const record = app.runWithContext(() => useRecord(read, { refreshes: true }))
  const list = app.runWithContext(() => usePagedList(ask, ({ text }) => [{ text }], { refreshes: true }))
  await Promise.resolve()
  win.showAgain()
  const [first, alsoFirst, ...newer] = answers
  for (const answer of newer) answer('done')
  for (const answer of [first!, alsoFirst!]) answer('open')
  await new Promise(resolve => setTimeout(resolve))
  expect([record.value, list.rows]).toEqual(['done', [{ text: 'done' }]])
})

test.each<[string, Outcome<object>[], string, boolean]>([
  [
    'what is gone',
    [{ ok: false, reply: { result: '500', desc: '该变更单不存在或已删除' } }],
    '该变更单不存在或已删除',
    true,
  ],
  ['a passing trouble', [{ ok: false, reply: { result: '500', desc: '系统繁忙' } }], '系统繁忙', false],
  ['a reply without the record', [{ ok: true, reply: { result: '200' } }], '', true],
  [
    'no answer to one of two requests',
    [
      { ok: false, failure: {} },
      { ok: true, reply: { result: '200' } },
    ],
    '',
    false,
  ],
  ['a login that has ended', [{ ok: false, reply: { result: '403', desc: 'token失效' } }], '', false],
  ['nothing that the phone could read', [], '', false],
])('%s is told in its words, and asked for again only where that can help', async (_, outcomes, reason, isFinal) => {
  const record = useRecord(async ({ heard }) => void outcomes.forEach(outcome => heard!(outcome)))
  await record.reload()
  expect(record.lack).toEqual({ reason, isFinal })
})
