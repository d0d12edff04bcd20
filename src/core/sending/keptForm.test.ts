import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, nextTick } from 'vue'
import type { UserRecord } from '@/contract/records'
import { setRecord, setText } from '@/platform/store'
import { hostNews, hostToast } from '@/platform/window/toast'
import { windowKey } from '@/platform/window/windowKey'
import { AppWindow } from '../window/AppWindow'
import { startApplication } from '../window/application'
import { useKeptForm } from './keptForm'
import { forgetKept, noteWork, onTheirWay } from './keptWork'

startApplication(() => {})

const fresh = () => ({ desc: '', photos: [] as string[], rate: '40' })

/** Opens the form's window, as a tap or a restart of the app does. */
function open(of = 'B1', opened = fresh(), isTouched = true) {
  const place = { name: 'issueCheck', page: 'issueCheck', query: '', root: false, slides: false }
  const win = new AppWindow(place)
  let form = fresh()
  mount(defineComponent({ setup: () => ((form = useKeptForm(opened, of)), () => null) }), {
    global: { provide: { [windowKey as symbol]: win } },
  })
  if (isTouched) dispatchEvent(new Event('input'))
  return { win, form }
}

beforeEach(() => {
  localStorage.clear()
  setRecord('userInfo', { account: 'gcs' } as UserRecord)
  setText('currentProId', 'P1')
})
afterEach(() => vi.useRealTimers())

test('a form has its fields again after the phone has ended the app, and a fresh start after the user has left it', async () => {
  const { form } = open()
  form.desc = '已修补'
  form.photos.push('photo/1.jpg')
  await nextTick()

  const again = open()
  expect(again.form).toEqual({ ...fresh(), desc: '已修补', photos: ['photo/1.jpg'] })
  again.form.desc = '已修补并清理'
  again.win.end()
  await nextTick()
  expect(open().form).toEqual(fresh())
})

test('a form opens again for ever once it holds something, also the work of an earlier window, and else for an hour', async () => {
  const { win, form } = open()
  expect(win.opensUntil).toBeLessThanOrEqual(Date.now() + 3_600_000)
  form.desc = '已修补'
  await nextTick()
  expect(win.opensUntil).toBe(Infinity)
  expect(open().win.opensUntil).toBe(Infinity)
})

test('what fills itself in is kept only with what somebody enters', async () => {
  const { form } = open('B1', fresh(), false)
  form.rate = '60'
  await nextTick()
  expect(open().form).toEqual(fresh())
  form.desc = '已修补'
  await nextTick()
  expect(open().form).toEqual({ ...fresh(), rate: '60', desc: '已修补' })
})

test('whoever leaves a form that waits for its photos to go out is told, and finds it as it was', async () => {
  const { win, form } = open()
  form.desc = '已修补'
  await nextTick()
  win.needs(new Promise(() => {}))
  const sending = win.hasWhatItNeeds()
  win.end()
  await expect(sending).rejects.toThrow()
  expect(hostNews.value?.text).toBe('提交未成功，重新打开原表单即可继续，未读取完的照片需重新添加')
  expect(open().form.desc).toBe('已修补')
})

test('a kept form comes back for its own problem, project and account only, and to what it was opened with', async () => {
  const begin = async () => {
    open().form.desc = '已修补'
    await nextTick()
  }
  await begin()
  expect(open('B2').form).toEqual(fresh())
  setText('currentProId', 'P2')
  expect(open().form).toEqual(fresh())
  setText('currentProId', 'P1')
  setRecord('userInfo', { account: 'sgy' } as UserRecord)
  expect(open().form).toEqual(fresh())
  setRecord('userInfo', { account: 'gcs' } as UserRecord)
  expect(open().form.desc).toBe('已修补')
  // Somebody has gone on with the work meanwhile.
  expect(open('B1', { ...fresh(), rate: '70' }).form).toEqual({ ...fresh(), rate: '70' })
  expect(open().form).toEqual(fresh())
})

test('what waits in a row doesn’t come back, and its end takes nothing from the next form that has begun', async () => {
  const first = open()
  first.form.desc = '第一处'
  await nextTick()
  const { work } = first.win
  noteWork(work, {}, {})
  expect(open().form).toEqual(fresh())
  expect(hostToast.value?.text).toBe('提交未成功，内容已保存在待提交列表中')

  const next = open()
  next.form.desc = '第二处'
  await nextTick()
  forgetKept(work.name)
  expect(open().form.desc).toBe('第二处')
})

test('what was entered comes back also when former work of the same form waits in a row by then', async () => {
  const first = open()
  first.form.desc = '第一处'
  await nextTick()
  const { work } = first.win
  onTheirWay.add(work.name)
  open().form.desc = '第二处'
  await nextTick()
  noteWork(work, {}, {})
  onTheirWay.delete(work.name)
  expect(open().form.desc).toBe('第二处')
})

test('what nobody has come back to for a month is gone', async () => {
  open().form.desc = '已修补'
  await nextTick()
  vi.useFakeTimers({ toFake: ['Date'], now: Date.now() + 31 * 86_400_000 })
  expect(open().form).toEqual(fresh())
})
