// Work that a worker does for the page, called like functions:
//
//   const worker = { async double(call, number: number) { return number * 2 } }   in the worker
//   answerCalls(worker)
//   export type Doubler = typeof worker
//
//   const call = callWorker<Doubler>(() => new Worker(new URL('./doubler.ts', import.meta.url), { type: 'module' }))
//   await call('double', [21])

export interface CallOptions {
  onProgress?: (done: number, total: number) => void
  signal?: AbortSignal
  /** Buffers that go to the worker for good, instead of being copied. */
  transfer?: Transferable[]
}

/** What each function of a worker gets first: a way to tell how far it is, and whether it is still wanted. */
export interface Call {
  progress: (done: number, total: number) => void
  signal: AbortSignal
  /** Takes the buffers that go to the page with the answer for good, instead of being copied. */
  transfer: Transferable[]
}

type Work = Record<string, (call: Call, ...args: never[]) => Promise<unknown>>
type Arguments<F> = F extends (call: Call, ...args: infer A) => unknown ? A : never

type Question = { id: number; name: string; args: unknown[] } | { id: number; ended: true }
type Answer =
  | { id: number; progress: [number, number] }
  | { id: number; value: unknown }
  | { id: number; failure: { name: string; message: string } }

interface Waiting extends CallOptions {
  resolve: (value: unknown) => void
  reject: (reason: Error) => void
}

/** The worker starts at the first call. When it breaks down, what it owed is rejected and the next call starts another. */
export function callWorker<W extends Work>(start: () => Worker) {
  const waiting = new Map<number, Waiting>()
  let worker: Worker | undefined
  let count = 0

  function running(): Worker {
    if (worker) return worker
    worker = start()
    worker.onmessage = (event: MessageEvent<Answer>) => receive(event.data)
    worker.onerror = event => {
      event.preventDefault()
      worker?.terminate()
      worker = undefined
      for (const call of waiting.values()) call.reject(new Error(event.message || 'The worker could not be loaded'))
      waiting.clear()
    }
    return worker
  }

  function receive(answer: Answer) {
    const call = waiting.get(answer.id)
    if (!call) return
    if ('progress' in answer) return call.onProgress?.(...answer.progress)
    waiting.delete(answer.id)
    if ('value' in answer) call.resolve(answer.value)
    else call.reject(Object.assign(new Error(answer.failure.message), { name: answer.failure.name }))
  }

  return <N extends keyof W & string>(
    name: N,
    args: Arguments<W[N]>,
    { onProgress, signal, transfer = [] }: CallOptions = {},
  ): Promise<Awaited<ReturnType<W[N]>>> => {
    const id = ++count
    const ask = (question: Question, buffers: Transferable[] = []) => running().postMessage(question, buffers)
    const end = () => ask({ id, ended: true })
    return new Promise<unknown>((resolve, reject) => {
      waiting.set(id, { resolve, reject, onProgress })
      ask({ id, name, args }, transfer)
      if (signal?.aborted) end()
      signal?.addEventListener('abort', end, { once: true })
    }).finally(() => signal?.removeEventListener('abort', end)) as Promise<Awaited<ReturnType<W[N]>>>
  }
}

/** In the worker: answers the page's calls with these functions. */
export function answerCalls(work: Work): void {
  const ends = new Map<number, AbortController>()
  const answer = (message: Answer, transfer: Transferable[] = []) => postMessage(message, { transfer })

  onmessage = async ({ data: question }: MessageEvent<Question>) => {
    const { id } = question
    if ('ended' in question) return ends.get(id)?.abort()
    const end = new AbortController()
    ends.set(id, end)
    const progress: Call['progress'] = (done, total) => answer({ id, progress: [done, total] })
    const call: Call = { signal: end.signal, progress, transfer: [] }
    try {
      const value = await work[question.name]!(call, ...(question.args as never[]))
      answer({ id, value }, call.transfer)
    } catch (error) {
      const { name = 'Error', message = String(error) } = error as Partial<Error>
      answer({ id, failure: { name, message } })
    } finally {
      ends.delete(id)
    }
  }
}
