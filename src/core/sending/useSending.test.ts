import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { defineComponent, nextTick } from 'vue'
import type { UserRecord } from '@/contract/records'
import { setRecord, setText } from '@/platform/store'
import { windowKey } from '@/platform/windowKey'
import { AppWindow } from '../window/AppWindow'
import { useKeptForm } from './keptForm'
import { useSending } from './useSending'

vi.mock('@/platform/files', () => ({ readFile: async () => new Blob(['picture']) }))

const uploads: FormData[] = []
const requests: Record<string, unknown>[] = []
vi.stubGlobal('fetch', async (_: string, { body }: RequestInit) => {
  if (body instanceof FormData) {
    uploads.push(body)
    return Response.json({ success: '1', data: ['http://files/1.jpg'] })
  }
  requests.push(JSON.parse(String(body)))
  return Response.json(requests.length === 1 ? { result: '500', desc: '系统繁忙' } : { result: '200' })
})

/** Opens the form's window, as a tap or a restart of the app does. */
function open() {
  const place = { name: 'approval', page: 'approval', query: '', root: false, slides: false, restored: false }
  const setup = () => {
    const form = useKeptForm({ opinion: '', photos: [] as string[] })
    return { form, ...useSending(form) }
  }
  let opened!: ReturnType<typeof setup>
  const page = defineComponent({ setup: () => ((opened = setup()), () => null) })
  mount(page, { global: { provide: { [windowKey as symbol]: new AppWindow(place) } } })
  return opened
}

test('a decision that was refused is still in its form, and goes with the photos that are at the server already', async () => {
  setRecord('userInfo', { account: 'jly' } as UserRecord)
  setText('currentProId', 'P1')
  const { form, post } = open()
  Object.assign(form, { opinion: '同意', photos: ['photo/1.jpg'] })
  await nextTick()
  const decide = () => post('/rechange/zcheck.do', { desc: form.opinion }, form.photos)

  expect((await decide()).ok).toBe(false)
  expect(open().form).toEqual({ opinion: '同意', photos: ['photo/1.jpg'] })

  expect((await decide()).ok).toBe(true)
  expect(uploads).toHaveLength(1)
  expect(requests).toMatchObject([{ desc: '同意' }, { desc: '同意', imgs: [expect.stringContaining('1.jpg')] }])
  // After a restart nobody finds a form that is done with.
  expect(open().form.opinion).toBe('')
})
