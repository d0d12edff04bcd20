import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, nextTick } from 'vue'
import type { Post } from '@/contract/projectCircle'
import type { UserRecord } from '@/contract/records'
import { formatDate } from '@/core/texts/dates'
import { AppWindow } from '@/core/window/AppWindow'
import { startApplication } from '@/core/window/application'
import { setRecord } from '@/platform/store'
import { hostNews, hostToast } from '@/platform/window/toast'
import { windowKey } from '@/platform/window/windowKey'
import { useMessage, type Message } from './useMessage'

vi.mock('@/platform/files/files', () => ({ readFile: async () => new Blob(['picture']) }))
startApplication(() => {})

/** What the server has; the answer to the first message gets lost. */
let posts: Partial<Post>[] = []
vi.stubGlobal('fetch', async (url: string, { body }: RequestInit) => {
  if (body instanceof FormData) return Response.json({ success: '1', data: ['http://files/1.jpg'] })
  const headers = { Date: new Date().toUTCString() }
  if (!url.includes('NoticeMessage/add')) return Response.json({ result: '200', data: posts }, { headers })
  const { title, content, imgs } = JSON.parse(String(body))
  posts.push({ title, content, imgs, rangeValue: '', sendTime: formatDate(Date.now(), 'yyyy-MM-dd HH:mm:ss') })
  return posts.length === 1 ? Response.error() : Response.json({ result: '200' }, { headers })
})

const place = { name: 'release', page: 'release', query: '', root: false, slides: false }

function open(win = new AppWindow(place)) {
  let opened!: ReturnType<typeof useMessage>
  const page = defineComponent({ setup: () => ((opened = useMessage('0', async () => [])), () => null) })
  const mounted = mount(page, { global: { provide: { [windowKey as symbol]: win } } })
  win.onClosed(() => mounted.unmount())
  dispatchEvent(new Event('input'))
  return opened
}

beforeEach(() => {
  localStorage.clear()
  posts = []
  setRecord('userInfo', { account: 'xmb', userName: '徐' } as UserRecord)
})

test.each<[string, Partial<Message>, classType: string, times: number]>([
  ['the same is not sent again', {}, '0', 1],
  ['another type is, once the user knows', {}, '2', 2],
  ['another photo is, too', { photos: ['photo/2.jpg'] }, '0', 2],
])('of a message whose answer got lost %s', async (_, changes, class_type, times) => {
  const { form, publish } = open()
  Object.assign(form, { title: '停工', content: '明日', photos: ['photo/1.jpg'] })
  expect(await publish({ class_type: '0' })).toBe(false)
  Object.assign(form, changes)
  if (times > 1) {
    expect(await publish({ class_type })).toBe(false)
    expect(hostToast.value?.text).toBe('此前提交的内容已经送达，之后所做的修改没有提交')
    expect(posts).toHaveLength(1)
  }
  expect(await publish({ class_type })).toBe(true)
  expect(posts).toHaveLength(times)
})

test('nor when its writer had left it while the photos went up', async () => {
  const win = new AppWindow(place)
  const { form, publish } = open(win)
  Object.assign(form, { title: '停工', content: '明日', photos: ['photo/1.jpg'] })
  await nextTick()
  publish({ class_type: '0' }).catch(() => {})
  win.end()
  await vi.waitFor(() => expect(hostNews.value?.text ?? hostToast.value?.text).toContain('重新打开原表单'))

  const again = open()
  expect(again.form.content).toBe('明日')
  expect(await again.publish({ class_type: '0' })).toBe(true)
  expect(posts).toHaveLength(1)
})
