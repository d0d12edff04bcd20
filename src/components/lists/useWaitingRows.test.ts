import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import type { QueuedAction, QueuedProblem } from '@/contract/queues'
import type { UserRecord } from '@/contract/records'
import { keepRows } from '@/core/sending/queue'
import { queuedActions, queuedProblems } from '@/core/sending/queueOlder'
import { bugs_finish_URL } from '@/core/server/endpoints'
import { dropAllSqliteTable } from '@/core/storage/clearing'
import { startApplication } from '@/core/window/application'
import { AppWindow } from '@/core/window/AppWindow'
import { setRecord, setText } from '@/platform/store'
import { windowKey } from '@/platform/window/windowKey'
import { useWaitingRows, waitingTable, type WaitingRows } from './useWaitingRows'

startApplication(() => {})
Object.defineProperty(navigator, 'locks', {
  value: {
    request: (_name: string, _options: LockOptions, run: (lock: object) => unknown) => run({}),
    query: async () => ({}),
  },
})

const arrived: unknown[] = []
vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
  const { bugdesc, desc = bugdesc } = JSON.parse(String(body))
  arrived.push(desc)
  await new Promise(resolve => setTimeout(resolve, 20))
  return Response.json(desc.endsWith('2') ? { result: '500', desc: '项目已锁定' } : { result: '200' })
})

/** The list of a window with these tables. */
function open(use: () => WaitingRows<string>): WaitingRows<string> {
  const place = { name: 'waiting', page: 'waitList', query: '', root: false, slides: false }
  let list!: WaitingRows<string>
  const page = defineComponent({ setup: () => ((list = use()), () => null) })
  mount(page, { global: { provide: { [windowKey as symbol]: new AppWindow(place) } } })
  return list
}

const numbers = [1, 2, 3]
const problem = (number: number) => ({ id: `${number}`, bugdesc: `problem ${number}`, page_w: '', form_flag: '1' })
const action = (number: number) => ({
  ...{
    id: `${number}`,
    upload_url: bugs_finish_URL,
    viewid_text: '',
    go_html_name: 'quesCorrectFinish_content',
  },
  pamars: JSON.stringify({ desc: `action ${number}`, image_path: '' }),
})

beforeEach(async () => {
  arrived.length = 0
  await dropAllSqliteTable()
  setRecord('userInfo', { account: 'gcs' } as UserRecord)
  setText('currentProId', 'P1')
  await keepRows(queuedProblems, numbers.map(problem) as QueuedProblem[])
  await keepRows(queuedActions, numbers.map(action) satisfies QueuedAction[])
})

test('one list sends several tables, of which one stops at what fails and the other goes on', async () => {
  const opened = vi.fn()
  const list = open(() =>
    useWaitingRows(
      waitingTable(queuedProblems, {
        show: ({ bugdesc }) => bugdesc,
        open: opened,
        stopsAtFailure: true,
        showsReasons: true,
      }),
      waitingTable(queuedActions, { show: ({ pamars }) => JSON.parse(pamars).desc, open: opened, showsReasons: true }),
    ),
  )
  const shown = () => list.rows?.map(row => [row.shown, list.reasonOf(row)])
  await expect.poll(() => shown()).toHaveLength(6)

  list.send()
  await expect.poll(() => arrived).not.toEqual([])
  await list.open(list.rows![0]!)
  expect(opened).not.toHaveBeenCalled()
  await expect.poll(() => list.isRunning).toBe(false)
  await expect
    .poll(() => shown())
    .toEqual([
      ['problem 2', '项目已锁定'],
      ['problem 3', undefined],
      ['action 2', '项目已锁定'],
    ])
  expect(arrived).not.toContain('problem 3')
  await list.open(list.rows![2]!)
  expect(opened).toHaveBeenCalledWith(expect.objectContaining({ go_html_name: 'quesCorrectFinish_content' }))

  // What is corrected waits again under the same id.
  const table = waitingTable(queuedActions, { show: ({ id }) => id, open: opened, showsReasons: true })
  const later = open(() => useWaitingRows(table))
  await expect.poll(() => later.rows?.map(later.reasonOf)).toEqual([undefined])
})

test('a run in turn ends at the first row that fails, whatever its table', async () => {
  const list = open(() =>
    useWaitingRows(
      waitingTable(queuedActions, { show: ({ pamars }) => JSON.parse(pamars).desc, open: vi.fn() }),
      waitingTable(queuedProblems, { show: ({ bugdesc }) => bugdesc, open: vi.fn() }),
    ),
  )
  await expect.poll(() => list.rows).toHaveLength(6)
  await list.sendInTurn()
  expect(arrived).toEqual(['action 1', 'action 2'])
  await expect
    .poll(() => list.rows?.map(({ shown }) => shown))
    .toEqual(['action 2', 'action 3', 'problem 1', 'problem 2', 'problem 3'])
})
