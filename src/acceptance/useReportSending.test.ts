import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import type { PositionEntry, ReportForm } from '@/contract/acceptance'
import type { ProjectRecord, UserRecord } from '@/contract/records'
import { useKeptForm } from '@/core/sending/keptForm'
import { onTheirWay } from '@/core/sending/keptWork'
import { ownRows } from '@/core/sending/queue'
import * as database from '@/core/storage/database'
import { AppWindow } from '@/core/window/AppWindow'
import { startApplication } from '@/core/window/application'
import { setRecord, setText } from '@/platform/store'
import { hostToast } from '@/platform/window/toast'
import { windowKey } from '@/platform/window/windowKey'
import { newReport, reopened } from './reportForm'
import { reportQueue } from './reportQueue'
import { useReportSending } from './useReportSending'

vi.mock('@/platform/files/files', () => ({ listFiles: async () => [] }))
startApplication(() => {})
Object.defineProperty(navigator, 'locks', {
  value: { request: (_name: string, _options: object, run: (lock: object) => unknown) => run({}) },
})

/** The positions, or names of samples, that the server refuses. */
let refused: string[] = []
let arrived: Record<string, unknown>[] = []
/** Positions whose answer never comes. */
let unanswered: string[] = []
vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
  const request = JSON.parse(String(body))
  arrived.push(request)
  if (unanswered.includes(request.subjectIdList[0])) return new Promise(() => {})
  const isRefused = refused.includes(request.taskName || request.subjectIdList[0])
  return Response.json(isRefused ? { result: '500', desc: '项目已锁定' } : { result: '200' })
})

beforeEach(async () => {
  localStorage.clear()
  await database.SQLite_exeSql('DROP TABLE IF EXISTS newPlanTaskManySave_icache')
  ;[refused, arrived, unanswered] = [[], [], []]
  setRecord('userInfo', { account: 'sgy', roleCode: 'SGY' } as UserRecord)
  setText('currentProId', 'P1')
})

const storey = (id: string): PositionEntry => {
  return { subjectId: id, taskId: '', name: id, state: 0, rate: 0, subjectType: 'DX05', subjectTabList: [] }
}
const on = (...ids: string[]) => ({ subjectIdList: ids.map(storey) })

function openForm(fields: Partial<ReportForm>, savedId?: string) {
  const win = new AppWindow({ name: 'f', page: 'f', query: '', root: false, slides: false })
  const told: string[] = []
  Object.assign(win, { open() {}, close() {}, alert: async ({ text }: { text: string }) => void told.push(text) })
  let form!: ReportForm
  let ways!: ReturnType<typeof useReportSending>
  const setup = () => {
    form = useKeptForm({ ...newReport(), projectItemId: 'S1', nodeTypeId: 'N1' }, savedId)
    dispatchEvent(new Event('input'))
    Object.assign(form, fields)
    ways = useReportSending(form, savedId)
    return () => null
  }
  mount({ setup }, { global: { provide: { [windowKey as symbol]: win } } })
  return { win, form, told, ...ways }
}

async function reopen(position: string) {
  const row = (await ownRows(reportQueue)).find(({ id }) => id.includes(position))!
  return openForm(reopened({ ...JSON.parse(row.viewid_text), icacheId: row.id }), row.id)
}

const waiting = async () =>
  (await ownRows(reportQueue)).map(({ pamars }) => {
    const { nodeTypeId, subjectIdList, taskName } = JSON.parse(pamars)
    return `${nodeTypeId} ${taskName || subjectIdList}`
  })

test('a report that waits stays until it is sent, whatever else its form reports', async () => {
  refused = ['1层', '2层']
  const { form, told, submit } = openForm(on('1层', '2层', '3层'))
  expect(await submit()).toBe(false)
  expect(told[0]).toContain('项目已锁定(1层、2层)')
  expect(form.subjectIdList.map(({ name }) => name)).toEqual(['1层', '2层'])

  Object.assign(form, { nodeTypeId: 'N2' }, on('4层'))
  expect(await submit()).toBe(true)
  expect(await waiting()).toEqual(['N1 1层', 'N1 2层'])

  // Opened from the list, it stays there once its form has tried again, and goes on with another.
  const before = await reopen('1层')
  await before.submit()
  Object.assign(before.form, on('6层'))
  expect(await before.submit()).toBe(true)
  expect(await waiting()).toEqual(['N1 1层', 'N1 2层'])

  // But it goes with the first report that takes its place.
  const again = await reopen('1层')
  Object.assign(again.form, on('2层', '5层'))
  expect(await again.submit()).toBe(false)
  expect(await waiting()).toEqual(['N1 2层'])
  const places = ['1层', '2层', '3层', '4层', '1层', '6层', '2层', '5层']
  expect(arrived.map(({ subjectIdList }) => String(subjectIdList))).toEqual(places)
})

test('after the phone has ended the app, the user is told of reports that wait, also when another has arrived', async () => {
  unanswered = ['2层']
  void openForm(on('1层', '2层')).submit()
  await expect.poll(() => arrived.length).toBe(2)
  onTheirWay.clear()
  openForm({})
  expect(hostToast.value?.text).toBe('提交未成功，内容已保存在待提交列表中')
  expect(await waiting()).toEqual(['N1 2层'])
})

test('a sample that waits stays when its form goes on with the next; opened from the list, it gets another name', async () => {
  setRecord('projectList', [{ projectId: 'P1', projectType: 'LX007' } as ProjectRecord])
  refused = ['样板一', '样板二']
  const { form, submit } = openForm({ taskName: '样板一' })
  await submit()
  form.taskName = '样板二'
  await submit()
  expect(await waiting()).toEqual(['N1 样板一', 'N1 样板二'])

  const again = await reopen('样板二')
  again.form.taskName = '样板三'
  const transaction = vi.spyOn(database, 'SQLite_transaction').mockRejectedValue(new database.DatabaseFailure('13'))
  await expect(again.save()).rejects.toThrow()
  expect(await waiting()).toEqual(['N1 样板一', 'N1 样板二'])
  transaction.mockRestore()
  await again.save()
  expect(await waiting()).toEqual(['N1 样板一', 'N1 样板三'])
})

test('a corrected report goes out, and its former one is gone, also when the form closes at once', async () => {
  refused = ['1层']
  await openForm(on('1层')).submit()
  const { win, form, submit } = await reopen('1层')
  Object.assign(form, on('2层'))
  const sent = submit().catch(() => 'left')
  win.end()
  expect(await sent).toBe('left')
  await expect.poll(() => arrived).toHaveLength(2)
  await expect.poll(waiting).toEqual([])
})
