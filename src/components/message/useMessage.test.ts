import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent } from 'vue'
import type { Post } from '@/contract/projectCircle'
import type { UserRecord } from '@/contract/records'
import { formatDate } from '@/core/texts/dates'
import { AppWindow } from '@/core/window/AppWindow'
import { startApplication } from '@/core/window/application'
import { setRecord } from '@/platform/store'
import { windowKey } from '@/platform/windowKey'
import { useMessage, type Message } from './useMessage'

vi.mock('@/platform/files', () => ({ readFile: async () => new Blob(['picture']) }))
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

function open() {
  const place = { name: 'release', page: 'release', query: '', root: false, slides: false, restored: false }
  let opened!: ReturnType<typeof useMessage>
  const page = defineComponent({ setup: () => ((opened = useMessage('0', async () => [])), () => null) })
  mount(page, { global: { provide: { [windowKey as symbol]: new AppWindow(place) } } })
  return opened
}

test.each<[string, Partial<Message>, classType: string, times: number]>([
  ['the same is not sent again', {}, '0', 1],
  ['another type is', {}, '2', 2],
  ['another photo is', { photos: ['photo/2.jpg'] }, '0', 2],
])('of a message whose answer got lost %s', async (_, changes, class_type, times) => {
  localStorage.clear()
  posts = []
  setRecord('userInfo', { account: 'xmb', userName: '徐' } as UserRecord)
  const { form, publish } = open()
  Object.assign(form, { title: '停工', content: '明日', photos: ['photo/1.jpg'] })
  expect(await publish({ class_type: '0' })).toBe(false)
  Object.assign(form, changes)
  expect(await publish({ class_type })).toBe(true)
  expect(posts).toHaveLength(times)
})
