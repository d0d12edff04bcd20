import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { shallowReactive } from 'vue'
import type { Paged } from '@/components/lists/usePagedList'
import type { Post } from '@/contract/projectCircle'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import PostList from './PostList.vue'
import { feedLook } from './posts'

vi.mock('@/components/lists/PagedList.vue', () => ({
  default: { props: ['list'], template: '<div><div v-for="row in list.rows"><slot :row /></div></div>' },
}))

test('a like stays with its post when others come in above it', async () => {
  const postOf = (id: string): Post => ({
    ...{ id, type: 3, title: id, sendUserName: 'Lin' },
    sendUserAccount: 'lin',
    sendTime: '',
  })
  const list = shallowReactive({ rows: [postOf('first')] }) as unknown as Paged<Post>
  const win = new AppWindow({ name: 'moment', page: 'moment', query: '', root: false, slides: true })
  const data = JSON.stringify({ data: [{ laudUserAccount: 'gu', laudUserName: 'Gu' }] })
  win.post_default = (async () => ({ ok: true, reply: { result: '200', data } })) as never
  const page = mount(PostList, {
    props: { list, look: feedLook },
    global: { provide: { [windowKey as symbol]: win } },
  })
  await page.get('.like').trigger('click')
  await flushPromises()
  list.rows = [postOf('second'), ...list.rows]
  await flushPromises()
  expect(page.findAll('.like').map(like => like.attributes('aria-pressed'))).toEqual(['false', 'true'])
  expect(page.findAll('.summary').map(summary => summary.text())).toEqual([expect.stringContaining('Gu')])
})
