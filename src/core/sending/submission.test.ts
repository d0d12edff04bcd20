import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import type { OutboxRow } from '@/contract/queues'
import type { UserRecord } from '@/contract/records'
import type { BugDetail } from '@/contract/problems'
import { fillStore } from '@/platform/fullStore'
import { setRecord, setText } from '@/platform/store'
import { openDialogs } from '@/platform/window/dialogs'
import { hostNews } from '@/platform/window/toast'
import { application, startApplication } from '../window/application'
import * as database from '../storage/database'
import { addQuestion_URL, bugs_finish_URL, newBugs_detail_URL } from '../server/endpoints'
import { formatDate } from '../texts/dates'
import { ownRows } from './queue'
import { problemOutbox, outboxRow } from './queueOutbox'
import { queueRun } from './queueRun'
import { discardRow, keepAndSend, sendRow, type SubmitOptions } from './submission'

vi.mock('@/platform/files/files', () => ({
  readFile: async () => new Blob(['picture']),
  listFiles: async () => [],
  deleteFile: async () => {},
}))

startApplication(() => {})

/** What arrives at the servers, and what they answer. */
let arrived: { url: string; body: Record<string, unknown> }[]
let answer: (url: string) => Response | Promise<Response>
vi.stubGlobal('fetch', (url: string, { body, signal }: RequestInit) => {
  arrived.push({ url, body: typeof body === 'string' ? JSON.parse(body) : {} })
  return new Promise((resolve, reject) => {
    signal?.addEventListener('abort', () => reject(new DOMException('', 'AbortError')))
    void Promise.resolve(answer(url)).then(resolve)
  })
})

const locked = new Set<string>()
Object.defineProperty(navigator, 'locks', {
  value: {
    async request(name: string, _options: LockOptions, run: (lock: object | null) => unknown) {
      if (locked.has(name)) return run(null)
      locked.add(name)
      try {
        return await run({})
      } finally {
        locked.delete(name)
      }
    },
  },
})

const accept = (url: string) =>
  Response.json(url.includes('imgUpload') ? { success: '1', data: ['http://files/a.jpg'] } : { result: '200' })
const refuse = () => Response.json({ result: '500', desc: '项目已锁定' })

function logIn(account: string, project = 'P1') {
  setRecord('userInfo', { account, officeCode: `OC-${project}` } as UserRecord)
  setText('currentProId', project)
}

function action(id: string, fields: Partial<Parameters<typeof outboxRow>[0]> = {}): OutboxRow {
  const shown = { title: '墙面开裂', location: '1栋' }
  return outboxRow({
    id,
    url: bugs_finish_URL,
    params: { bugid: id },
    viewName: 'done',
    viewData: {},
    extendData: shown,
    ...fields,
  })
}

const waiting = async () => (await ownRows(problemOutbox)).map(({ id, viewName }) => `${id} ${viewName}`)
const answers = async () => (await ownRows(problemOutbox)).map(({ response }) => response)
const requests = () => arrived.map(({ body }) => body.bugid).filter(Boolean)

beforeEach(async () => {
  localStorage.clear()
  for (const table of ['outbox', 'sentProblemWords']) await database.SQLite_exeSql(`DROP TABLE IF EXISTS ${table}`)
  arrived = []
  answer = accept
  logIn('gcs')
  vi.spyOn(console, 'warn').mockReturnValue()
})
afterEach(() => vi.restoreAllMocks())

const submit = async (row: OutboxRow, options?: SubmitOptions) =>
  (await keepAndSend(application, problemOutbox, [row], options))[0]!

let works = 0
/** As a window that opens afresh names its work. */
const newWork = () => ({ work: { name: `W${++works}` } })

test('of several actions on a problem the latest waits, beside that of somebody else on the same phone', async () => {
  answer = refuse
  await submit(action('B1'))
  await submit(action('B1', { viewName: 'transfer' }))
  logIn('sgy')
  await submit(action('B1'))
  await submit(action('B1', { viewName: 'delay' }))
  const [theirs, ...others] = await ownRows(problemOutbox)
  expect([theirs?.viewName, others]).toEqual(['delay', []])

  logIn('gcs')
  expect(await waiting()).toEqual(['B1 transfer'])
  expect(await sendRow(application, problemOutbox, theirs!.id)).toEqual({ state: 'gone' })
})

test('another action on a problem whose first one is still on its way waits, and neither is taken for the other', async () => {
  let reply = (_: Response) => {}
  answer = () => new Promise(resolve => (reply = resolve))
  const first = submit(action('B1', { params: { bugid: 'B1', desc: '合格' } }), newWork())
  await expect.poll(requests).toEqual(['B1'])
  const second = action('B1', { viewName: 'transfer', params: { bugid: 'B1', desc: '仍然漏水' } })
  expect(await submit(second, newWork())).toEqual({ state: 'kept', reason: '正在提交中' })
  expect(await discardRow(problemOutbox, second)).toBe(false)
  reply(accept(''))
  expect((await first).state).toBe('accepted')
  expect(await waiting()).toEqual(['B1 transfer'])
  answer = accept
  await sendRow(application, problemOutbox, 'B1')
  expect(arrived.map(({ body }) => body.desc)).toEqual(['合格', '仍然漏水'])
})

test('a photo that waits bears the time at which it was recorded', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(2027, 0, 4, 9, 10) })
  answer = () => Response.error()
  await submit(action('B1', { photos: ['photo/1.jpg'] }))
  vi.setSystemTime(new Date(2027, 0, 5, 17, 45))
  answer = accept
  await sendRow(application, problemOutbox, 'B1')
  vi.useRealTimers()
  const [photo] = arrived.at(-1)!.body.imgs as string[]
  const texts = [...photo!.matchAll(/#text_([^#]+)/g)].map(([, text]) => Buffer.from(text!, 'base64url').toString())
  expect(texts.slice(-2)).toEqual(['2027-01-04 星期一', '09:10'])
})

test('whoever logs in while a photo goes up sends nothing in the name of the other, and nobody writes for nobody', async () => {
  let stored = (_: Response) => {}
  answer = () => new Promise(resolve => (stored = resolve))
  const sending = submit(action('B1', { photos: ['photo/1.jpg'] }))
  await expect.poll(() => arrived).toHaveLength(1)
  logIn('sgy')
  answer = accept
  stored(accept('imgUpload'))
  await sending
  expect(requests()).toEqual([])
  logIn('gcs')
  expect(await waiting()).toEqual(['B1 done'])

  localStorage.removeItem('userInfo')
  expect((await submit(action('B2'))).state).toBe('unsaved')
  expect(await ownRows(problemOutbox)).toEqual([])
})

test('what was accepted is never sent again, also when it could not be deleted', async () => {
  const write = database.SQLite_transaction
  const deletion = vi
    .spyOn(database, 'SQLite_transaction')
    .mockImplementation(steps =>
      steps.some(({ sql }) => sql.startsWith('DELETE'))
        ? Promise.reject(new database.DatabaseFailure('disk I/O error'))
        : write(steps),
    )
  expect((await submit(action('B1'))).state).toBe('accepted')
  expect(await waiting()).toEqual([])
  expect(await sendRow(application, problemOutbox, 'B1')).toEqual({ state: 'gone' })
  expect(requests()).toEqual(['B1'])

  // The next action on the problem is another piece of work.
  answer = refuse
  await submit(action('B1'))
  deletion.mockRestore()
  expect(await waiting()).toEqual(['B1 done'])
})

test('a form that is still open doesn’t send again what has gone out from its list', async () => {
  const opened = newWork()
  answer = refuse
  await submit(action('B1'), opened)
  answer = accept
  await sendRow(application, problemOutbox, 'B1')
  expect(await submit(action('B1'), opened)).toEqual({ state: 'accepted' })
  expect(requests()).toEqual(['B1', 'B1'])
  await submit(action('B1'), newWork())
  expect(requests()).toHaveLength(3)
})

test('an accepted row goes when the store is full, too', async () => {
  const empty = fillStore(() => true)
  expect((await submit(action('B1'))).state).toBe('accepted')
  empty()
  expect(await waiting()).toEqual([])
})

test('a refused upload shows the text of the file server, and no request follows', async () => {
  answer = () => Response.json({ success: '0', message: '签名错误' })
  const sent = await submit(action('B1', { photos: ['photo/1.jpg'] }))
  expect(sent).toEqual({ state: 'kept', reason: '签名错误' })
  expect(hostNews.value?.text).toBe('签名错误')
  expect(requests()).toEqual([])
  expect(await waiting()).toEqual(['B1 done'])
})

test('an upload that is never answered ends after a minute', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  answer = () => new Promise(() => {})
  const sending = submit(action('B1', { photos: ['photo/1.jpg'] }))
  await expect.poll(() => arrived).toHaveLength(1)
  vi.advanceTimersByTime(60_000)
  expect(await sending).toMatchObject({ state: 'kept' })
  vi.useRealTimers()
})

test('where nothing comes back, nobody waits for each row of a form, and nothing goes out again before it was looked for', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  answer = () => new Promise(() => {})
  const rows = ['B1', 'B2'].map(id => action(id))
  const sending = keepAndSend(application, problemOutbox, rows)
  await expect.poll(() => arrived).toHaveLength(1)
  vi.advanceTimersByTime(60_000)
  expect(await sending).toMatchObject([{ state: 'kept' }, { state: 'kept' }])
  expect(await waiting()).toHaveLength(2)

  const again = sendRow(application, problemOutbox, 'B1')
  for (const [attempt, patience] of [15_000, 45_000].entries()) {
    await expect.poll(() => arrived).toHaveLength(attempt + 2)
    vi.advanceTimersByTime(patience)
  }
  expect(await again).toMatchObject({ state: 'kept' })
  expect(arrived.filter(({ url }) => url === rows[0]!.url)).toHaveLength(1)
  vi.useRealTimers()
})

test('work goes out under the project it was recorded in, and never to another server', async () => {
  answer = refuse
  await submit(action('B1'))
  await submit(action('B2', { url: 'https://elsewhere.example/keldoInterface/bugs/fixfinish.do' }))
  expect(requests()).toEqual(['B1'])

  logIn('gcs', 'P2')
  answer = accept
  await sendRow(application, problemOutbox, 'B1')
  expect(arrived.at(-1)!.body).toMatchObject({ bugid: 'B1', R_projectid: 'P1', officeCode: 'OC-P1' })
  expect((await sendRow(application, problemOutbox, 'B2')).state).toBe('kept')
  expect(await waiting()).toEqual(['B2 done'])
})

test('a phone that can write nothing down still sends; what fails then is only in the form', async () => {
  vi.spyOn(database, 'SQLite_transaction').mockRejectedValue(new database.DatabaseFailure('database or disk is full'))
  expect((await submit(action('B1'))).state).toBe('accepted')
  answer = refuse
  expect(await submit(action('B2'))).toEqual({ state: 'unsaved' })
  expect(requests()).toEqual(['B1', 'B2'])

  // What waited from an earlier try is done with, too, however full the phone is.
  vi.restoreAllMocks()
  await submit(action('B3'))
  vi.spyOn(database, 'SQLite_transaction').mockRejectedValue(new database.DatabaseFailure('database or disk is full'))
  const empty = fillStore(() => true)
  answer = accept
  expect((await submit(action('B3'))).state).toBe('accepted')
  expect(await waiting()).toEqual([])
  empty()
})

test('without a note that it is on its way no request goes out: nobody would look for it after a lost answer', async () => {
  answer = refuse
  await submit(action('B1'))
  arrived = []
  answer = accept
  vi.spyOn(database, 'SQLite_exeSql').mockRejectedValue(new database.DatabaseFailure('taken over'))
  expect((await sendRow(application, problemOutbox, 'B1')).state).toBe('kept')
  expect(arrived).toEqual([])
})

test('a run tells how many failed, and starts again after it was cancelled', async () => {
  answer = refuse
  await keepAndSend(
    application,
    problemOutbox,
    ['B1', 'B2', 'B3'].map(id => action(id)),
  )
  expect(await answers()).toEqual(['', '', ''])
  arrived = []
  const run = queueRun(problemOutbox)
  answer = url => (requests().at(-1) === 'B2' ? refuse() : accept(url))
  const ids = ['B1', 'B2', 'B3']

  const first = run.start(application, ids)
  run.cancel()
  const second = run.start(application, ids)
  expect(await first).toBe(0)
  expect(await second).toBe(1)
  expect(run.state).toMatchObject({ running: false, done: 3, reasons: { B2: '项目已锁定' } })
  expect(hostNews.value?.text).toBe('1条未能提交\n项目已锁定')
  expect(requests()).toEqual(['B1', 'B2', 'B3'])
  expect(await waiting()).toEqual(['B2 done'])
  expect(await answers()).toEqual(['{"result":"500","desc":"项目已锁定"}'])
})

test('a run that stops at a failure goes on after what the phone itself can’t send, and takes up what joins it', async () => {
  answer = refuse
  await keepAndSend(
    application,
    problemOutbox,
    ['B1', 'B2', 'B3', 'B4'].map(id => action(id)),
  )
  await database.SQLite_exeSql(`UPDATE outbox SET params = '{' WHERE id = 'B1'`)
  arrived = []
  answer = url => (requests().at(-1) === 'B3' ? refuse() : accept(url))
  const run = queueRun(problemOutbox)
  const first = run.start(application, ['B1', 'B2'], { stopsAtFailure: true })
  void run.start(application, ['B2', 'B3', 'B4'])
  expect(await first).toBe(2)
  const reasons = { B1: expect.stringMatching(/^可能包含非法字符或表情符号：/), B3: '项目已锁定' }
  expect(run.state).toMatchObject({ done: 3, total: 4, reasons })
  expect(requests()).toEqual(['B2', 'B3'])
})

describe('work whose answer got lost', () => {
  /** The phone's clock is a day late. */
  const serverTime = (minutes: number) => Date.now() + 86_400_000 + minutes * 60_000
  const onTime = (record: object) => Response.json(record, { headers: { Date: new Date(serverTime(0)).toUTCString() } })
  const lose = () => Response.error()

  /** Sends work whose answer gets lost, and then again, as its form has it now or from the list. */
  async function sendTwice(row: OutboxRow, detail?: () => object, form?: OutboxRow, isOther = false) {
    answer = () => onTime({ result: '500' })
    await submit(action('B0'))
    answer = url => (url.includes('imgUpload') ? accept(url) : lose())
    const opened = newWork()
    expect((await submit(row, opened)).state).toBe('kept')
    arrived = []
    const { roomdesc, bugtypedesc } = JSON.parse(row.params)
    const listed = { bugid: 'B7', roomdesc, bugtypedesc, createtime: formatDate(serverTime(0), 'yyyy-MM-dd HH:mm:ss') }
    answer = url => {
      // Some servers repeat their last page for ever.
      if (url.includes('lists.do')) return onTime({ result: '200', buglists: Array(20).fill(listed) })
      if (url.includes('Detail')) return detail ? onTime({ result: '200', ...detail() }) : lose()
      return accept(url)
    }
    const sent = await (form
      ? submit(form, isOther ? newWork() : { ...opened, instead: row.id })
      : sendRow(application, problemOutbox, row.id))
    expect(sent.state).toBe('accepted')
    expect(await waiting()).toEqual(['B0 done'])
    return arrived.some(({ url }) => url === row.url) ? 'sent again' : 'delivered'
  }

  /** Its time is that of the look: a busy machine may take long to come to a test. */
  const step =
    (fields: object, minutes = 0) =>
    () => {
      const finishtime = formatDate(serverTime(minutes), 'yyyy-MM-dd HH:mm:ss')
      return { nodelists: [{ sstatus: 1, personid: 'gcs', infodesc: '已修补 &gt; 两处', finishtime, ...fields }] }
    }
  const afterExpiry = (detail: () => object) => {
    const replies = [() => ({ result: '403' })]
    return () => (replies.pop() ?? detail)()
  }
  const finished = action('B1', { params: { bugid: 'B1', desc: '已修补 > 两处' } })
  test.each([
    ['a step with its text', step({}), 'delivered'],
    ['an expired login, and then the step', afterExpiry(step({})), 'delivered'],
    ['the same step by somebody else', step({ personid: 'sgy' }), 'sent again'],
    ['the same step of an hour ago', step({}, -60), 'sent again'],
    ['the same step by a clock of another time zone', step({}, 420), 'sent again'],
    ['another step', step({ infodesc: '已修补' }), 'sent again'],
    ['no answer either', undefined, 'sent again'],
  ])('is an action: the look finds %s', async (_, detail, outcome) => {
    expect(await sendTwice(finished, detail)).toBe(outcome)
  })

  test('is an action that reads like the new one: it is the same in the same form only', async () => {
    expect(await sendTwice(finished, step({}), finished)).toBe('delivered')
    expect(await sendTwice(finished, step({}), finished, true)).toBe('sent again')
  })

  test('is not sent as it was changed since without a word', async () => {
    const changed = action('B1', { params: { bugid: 'B1', desc: '已修补三处' } })
    for (const form of [changed, { ...changed, id: 'B2' }]) {
      openDialogs.value = []
      expect(await sendTwice(finished, step({}), form)).toBe('delivered')
      expect(openDialogs.value[0]?.options).toMatchObject({ text: '此前提交的内容已经送达，之后所做的修改没有提交' })
      expect(await sendTwice(finished, undefined, form)).toBe('sent again')
    }
  })

  const place = { roomdesc: '1栋>103', bugtypedesc: '装饰>空鼓', bugdesc: '' }
  const problem = (fields: object, photos: string[] = []) =>
    action('1790', { url: addQuestion_URL, params: { ...place, locationpoint: [], ...fields }, photos })
  const withPhoto = problem({}, ['photo/1.jpg'])
  const withMark = problem({ locationpoint: [[12, 40, 390, 500, '1']] })
  const withWords = problem({ fixpersonid: 'sgy' })
  const inWords = { locationpoint: '[]', imagelist: [], bugdesc: '', fixpersonid: 'sgy' }
  const known =
    (fields: Partial<BugDetail> = {}) =>
    (): Partial<BugDetail> => ({
      createpersonid: 'gcs',
      createtime: formatDate(serverTime(0), 'yyyy-MM-dd HH:mm:ss'),
      locationpoint: '[[12,40,390,500,"1"]]',
      imagelist: [{ imagepath: 'https://pictures/a.jpg?x-oss-process@image' }],
      ...fields,
    })
  test.each([
    ['its photo', withPhoto, known(), undefined, 'delivered'],
    ['another photo', withPhoto, known({ imagelist: [{ imagepath: 'http://files/b.jpg' }] }), withPhoto, 'sent again'],
    [
      'its photo, but the form has changed',
      withPhoto,
      known(),
      problem({ bugdesc: '三处' }, ['photo/1.jpg']),
      'delivered',
    ],
    ['its mark', withMark, known({ imagelist: [] }), withMark, 'delivered'],
    ['another mark', withMark, known({ locationpoint: '[[80,40,390,500,"1"]]' }), withMark, 'sent again'],
    ['its words', withWords, known({ ...inWords }), withWords, 'delivered'],
    ['its words, but with a photo', withWords, known({ locationpoint: '' }), withWords, 'sent again'],
    ['its words for somebody else', withWords, known({ ...inWords, fixpersonid: 'sgy2' }), withWords, 'sent again'],
  ])('is a problem: the look finds %s', async (_, row, detail, form, outcome) => {
    expect(await sendTwice(row, detail, form)).toBe(outcome)
  })

  test('is a problem in words: one that reads the same and has arrived just now proves nothing', async () => {
    await submit({ ...withWords, id: '1789' })
    expect(await sendTwice(withWords, known({ ...inWords }))).toBe('sent again')
  })

  test('is known, too, when its form was sent once more while the list uploaded its photos', async () => {
    const row = { ...finished, fileList: '["photo/1.jpg"]' }
    answer = refuse
    await submit(row)
    let stored = (_: Response) => {}
    answer = () => new Promise(resolve => (stored = resolve))
    const listed = sendRow(application, problemOutbox, 'B1')
    await expect.poll(() => arrived).toHaveLength(2)
    expect(await submit(row)).toEqual({ state: 'kept', reason: '正在提交中' })
    answer = accept
    stored(accept('imgUpload'))
    expect((await listed).state).toBe('accepted')

    arrived = []
    answer = () => onTime({ result: '200', ...step({})() })
    expect((await sendRow(application, problemOutbox, 'B1')).state).toBe('accepted')
    expect(arrived.map(({ url }) => url)).toEqual([newBugs_detail_URL])
  })

  test('is not looked for once the server has refused it', async () => {
    answer = refuse
    await submit(action('B1'))
    arrived = []
    await sendRow(application, problemOutbox, 'B1')
    expect(requests()).toEqual(['B1'])
    expect(arrived).toHaveLength(1)
  })
})
