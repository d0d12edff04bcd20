import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, nextTick } from 'vue'
import type { UserRecord } from '@/contract/records'
import { WindowClosed } from '@/platform/window/PlatformWindow'
import { removeKeys, setRecord, setText } from '@/platform/store'
import { hostNews, hostToast } from '@/platform/window/toast'
import { windowKey } from '@/platform/window/windowKey'
import { AppWindow } from '../window/AppWindow'
import { startApplication } from '../window/application'
import { bugs_finish_URL } from '../server/endpoints'
import * as database from '../storage/database'
import { useKeptForm } from './keptForm'
import { onTheirWay } from './keptWork'
import { ownRows } from './queue'
import { outboxRow, problemOutbox } from './queueOutbox'
import { useSending } from './useSending'

Object.defineProperty(navigator, 'locks', {
  value: { request: (_name: string, _options: LockOptions, run: (lock: object) => unknown) => run({}) },
})
vi.mock('@/platform/files/files', () => ({ readFile: async () => new Blob(['picture']) }))

const uploads: FormData[] = []
const requests: Record<string, unknown>[] = []
vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
  if (body instanceof FormData) {
    uploads.push(body)
    return Response.json({ success: '1', data: ['http://files/1.jpg'] })
  }
  requests.push(JSON.parse(String(body)))
  return answer()
})
let answer: () => Response | Promise<Response>
const refuse = () => Response.json({ result: '500', desc: '系统繁忙' })
const accept = () => Response.json({ result: '200' })
startApplication(() => {})

/** Opens the form's window, as a tap or a restart of the app does. */
function open() {
  const place = { name: 'approval', page: 'approval', query: '', root: false, slides: false }
  const setup = () => {
    const form = useKeptForm({ opinion: '', photos: [] as string[] })
    return { form, ...useSending() }
  }
  const win = new AppWindow(place)
  let opened!: ReturnType<typeof setup>
  const page = defineComponent({ setup: () => ((opened = setup()), () => null) })
  mount(page, { global: { provide: { [windowKey as symbol]: win } } })
  dispatchEvent(new Event('input'))
  return { win, ...opened }
}

beforeEach(() => {
  localStorage.clear()
  uploads.length = requests.length = 0
  setRecord('userInfo', { account: 'jly' } as UserRecord)
  setText('currentProId', 'P1')
})

test('a decision that was refused is still in its form, and goes with the photos that are at the server already', async () => {
  const { form, post } = open()
  Object.assign(form, { opinion: '同意', photos: ['photo/1.jpg'] })
  await nextTick()
  const decide = () => post('/rechange/zcheck.do', { desc: form.opinion }, form.photos)

  answer = refuse
  expect((await decide()).ok).toBe(false)
  expect(open().form).toEqual({ opinion: '同意', photos: ['photo/1.jpg'] })

  answer = accept
  expect((await decide()).ok).toBe(true)
  expect(uploads).toHaveLength(1)
  expect(requests).toMatchObject([{ desc: '同意' }, { desc: '同意', imgs: [expect.stringContaining('1.jpg')] }])
  // After a restart nobody finds a form that is done with.
  expect(open().form.opinion).toBe('')
})

test('a decision goes out once, for the project of its form, and whoever has left hears what became of it', async () => {
  const { win, form, post } = open()
  form.opinion = '同意'
  await nextTick()
  setText('currentProId', 'P2')
  let reply = (_: Response) => {}
  answer = () => new Promise(resolve => (reply = resolve))
  const taps = [1, 2].map(() => post('/rechange/zcheck.do', { desc: form.opinion }).catch(() => 'left'))
  await expect.poll(() => requests).toMatchObject([{ R_projectid: 'P1' }])
  win.end()
  reply(refuse())
  expect(await Promise.all(taps)).toEqual(['left', 'left'])
  await expect.poll(() => hostNews.value?.text).toBe('系统繁忙\n提交未成功，重新打开原表单即可继续')
  expect(requests).toHaveLength(1)
  setText('currentProId', 'P1')
  expect(open().form.opinion).toBe('同意')
})

test('a decision that was on its way when the phone ended the app comes back with a word about that', async () => {
  const { form, post } = open()
  form.opinion = '同意'
  await nextTick()
  answer = () => new Promise(() => {})
  void post('/rechange/zcheck.do', { desc: form.opinion })
  await expect.poll(() => requests).toHaveLength(1)
  onTheirWay.clear()
  expect(open().form.opinion).toBe('同意')
  expect(hostToast.value?.text).toBe('上次提交没有收到答复，可能已经送达，请先核实再提交')
})

test('whoever leaves a decision that got no answer hears that it may have arrived, and again when it comes back', async () => {
  const { win, form, post } = open()
  form.opinion = '同意'
  await nextTick()
  answer = () => Response.error()
  expect((await post('/rechange/zcheck.do', { desc: '同意' })).ok).toBe(false)
  win.end()
  expect(hostNews.value?.text).toBe('上次提交没有收到答复，可能已经送达，请先核实再提交')
  expect(open().form.opinion).toBe('同意')
  expect(hostToast.value).toMatchObject({ text: '上次提交没有收到答复，可能已经送达，请先核实再提交' })
})

test('the next person on the phone hears nothing of a decision that failed', async () => {
  const { win, post } = open()
  let reply = (_: Response) => {}
  answer = () => new Promise(resolve => (reply = resolve))
  const decision = post('/rechange/zcheck.do', {}).catch(() => 'left')
  await expect.poll(() => requests).toHaveLength(1)
  win.end()
  hostNews.value = undefined
  setRecord('userInfo', { account: 'sgy' } as UserRecord)
  reply(refuse())
  expect(await decision).toBe('left')
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(hostNews.value).toBeUndefined()
})

test('work whose session ends while it goes out is never told as sent, and its author hears later that it waits', async () => {
  const { form, submit } = open()
  form.opinion = '同意'
  await nextTick()
  answer = () => {
    removeKeys('userInfo')
    return refuse()
  }
  const row = outboxRow({
    ...{ id: 'B1', url: bugs_finish_URL, params: { bugid: 'B1' } },
    ...{ viewName: 'issueRectification', viewData: {}, extendData: { title: '', location: '' } },
  })
  await expect(submit(problemOutbox, row)).rejects.toThrow(WindowClosed)
  setRecord('userInfo', { account: 'jly' } as UserRecord)
  expect(await ownRows(problemOutbox)).toHaveLength(1)
  open()
  expect(hostToast.value?.text).toBe('提交未成功，内容已保存在待提交列表中')
})

test('the steps of a decision all go out, also when its form closes in between, and it stays until the last one has arrived', async () => {
  const { win, form, postAll } = open()
  form.opinion = '同意'
  await nextTick()
  let reply = (_: Response) => {}
  answer = () => new Promise(resolve => (reply = resolve))
  const decision = postAll(async post => {
    const group = await post('/bugs/createimage.do', {})
    return group.ok ? post('/rechange/surecheck.do', { desc: '同意' }) : group
  }).catch(() => 'left')
  await expect.poll(() => requests).toHaveLength(1)
  win.end()
  answer = refuse
  hostNews.value = undefined
  reply(accept())
  expect(await decision).toBe('left')
  await expect.poll(() => hostNews.value?.text).toBe('系统繁忙\n提交未成功，重新打开原表单即可继续')
  expect(requests).toMatchObject([{}, { desc: '同意' }])
  expect(open().form.opinion).toBe('同意')
})

test('a form that opens while another decision of its kind is under way begins empty, and neither takes anything from the other', async () => {
  const replies: ((_: Response) => void)[] = []
  answer = () => new Promise(resolve => replies.push(resolve))
  const decide = ({ form, post }: ReturnType<typeof open>) => post('/rechange/zcheck.do', { desc: form.opinion })
  const write = async (form: { opinion: string }, opinion: string) => {
    form.opinion = opinion
    await nextTick()
  }
  const first = open()
  await write(first.form, '第一处')
  decide(first).catch(() => {})
  first.win.end()
  const second = open()
  expect(second.form.opinion).toBe('')
  await write(second.form, '第二处')
  const other = decide(second)
  await expect.poll(() => replies).toHaveLength(2)
  replies[0]!(refuse())
  replies[1]!(accept())
  expect((await other).ok).toBe(true)
  second.win.end()
  expect(requests.map(({ desc }) => desc)).toEqual(['第一处', '第二处'])
  await expect.poll(() => open().form.opinion).toBe('第一处')
})

test('what failed stays when its form is left, and what was given up is gone, and stays here while its photos go up', async () => {
  answer = refuse
  const { win, form, post } = open()
  form.opinion = '同意'
  await nextTick()
  await post('/rechange/zcheck.do', { desc: form.opinion })
  win.end()
  const again = open()
  expect(again.form.opinion).toBe('同意')
  again.form.photos.push('photo/9.jpg')
  await nextTick()
  const sent = again.post('/rechange/zcheck.do', {}, again.form.photos).catch(() => 'left')
  again.giveUp()
  again.win.end()
  expect(await sent).toBe('left')
  await new Promise(resolve => setTimeout(resolve, 50))
  expect(requests).toHaveLength(1)
  expect(open().form.opinion).toBe('')
})

test('whoever leaves before a slow phone has written the work down finds an empty form, which keeps what it has', async () => {
  const write = database.SQLite_transaction
  let goOn = () => {}
  const isFree = new Promise<void>(resolve => (goOn = resolve))
  vi.spyOn(database, 'SQLite_transaction').mockImplementationOnce(steps => isFree.then(() => write(steps)))
  const { win, form, submit } = open()
  form.opinion = '第一处'
  await nextTick()
  const shown = { viewName: '', viewData: {}, extendData: { title: '', location: '' } }
  submit(problemOutbox, outboxRow({ id: 'B1', url: bugs_finish_URL, params: {}, ...shown })).catch(() => {})
  win.end()
  const next = open()
  expect(next.form.opinion).toBe('')
  next.form.opinion = '第二处'
  await nextTick()
  goOn()
  await expect.poll(() => ownRows(problemOutbox)).toHaveLength(1)
  expect(open().form.opinion).toBe('第二处')
})
