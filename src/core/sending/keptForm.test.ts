import { mount } from '@vue/test-utils'
import { beforeEach, expect, test } from 'vitest'
import { defineComponent, nextTick } from 'vue'
import type { UserRecord } from '@/contract/records'
import { setRecord, setText } from '@/platform/store'
import { windowKey } from '@/platform/windowKey'
import { AppWindow } from '../window/AppWindow'
import { useKeptForm } from './keptForm'

const fresh = () => ({ desc: '', photos: [] as string[] })

/** Opens the form's window, as a tap or a restart of the app does. */
function open(of = 'B1') {
  const place = { name: 'issueCheck', page: 'issueCheck', query: '', root: false, slides: false, restored: false }
  const win = new AppWindow(place)
  let form = fresh()
  mount(defineComponent({ setup: () => ((form = useKeptForm(fresh(), of)), () => null) }), {
    global: { provide: { [windowKey as symbol]: win } },
  })
  return { win, form }
}

beforeEach(() => {
  localStorage.clear()
  setRecord('userInfo', { account: 'gcs' } as UserRecord)
  setText('currentProId', 'P1')
})

test('a form has its fields again after the phone has ended the app, and a fresh start after the user has left it', async () => {
  const { form } = open()
  form.desc = '已修补'
  form.photos.push('photo/1.jpg')
  await nextTick()

  const again = open()
  expect(again.form).toEqual({ desc: '已修补', photos: ['photo/1.jpg'] })
  again.form.desc = '已修补并清理'
  again.win.end()
  await nextTick()
  expect(open().form).toEqual(fresh())
})

test('a kept form shows for its own problem, project and account only', async () => {
  open().form.desc = '已修补'
  await nextTick()
  expect(open('B2').form).toEqual(fresh())
  setText('currentProId', 'P2')
  expect(open().form).toEqual(fresh())
  setText('currentProId', 'P1')
  setRecord('userInfo', { account: 'sgy' } as UserRecord)
  expect(open().form).toEqual(fresh())
  setRecord('userInfo', { account: 'gcs' } as UserRecord)
  expect(open().form.desc).toBe('已修补')
})
