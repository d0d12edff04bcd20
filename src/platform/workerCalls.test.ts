import { expect, test, vi } from 'vitest'
import { callWorker, type Call } from './workerCalls'

type Doubler = { double: (call: Call, number: number) => Promise<number> }

/** Each worker answers what the test lets it answer. */
class FakeWorker {
  static started: FakeWorker[] = []
  asked: { id: number }[] = []
  onmessage?: (event: object) => void
  onerror?: (event: object) => void
  terminate = vi.fn()

  constructor() {
    FakeWorker.started.push(this)
  }
  postMessage(question: { id: number }) {
    this.asked.push(question)
  }
}

test('a worker that breaks down leaves no call without an answer, and the next call starts another', async () => {
  const call = callWorker<Doubler>(() => new FakeWorker() as unknown as Worker)
  const owed = [call('double', [1]), call('double', [2])]
  const [first] = FakeWorker.started
  first!.onerror!({ message: 'Out of memory', preventDefault: () => undefined })
  expect((await Promise.allSettled(owed)).map(({ status }) => status)).toEqual(['rejected', 'rejected'])

  const next = call('double', [3])
  const [, second] = FakeWorker.started
  second!.onmessage!({ data: { id: second!.asked[0]!.id, value: 6 } })
  expect(await next).toBe(6)
  expect(FakeWorker.started).toHaveLength(2)
})
