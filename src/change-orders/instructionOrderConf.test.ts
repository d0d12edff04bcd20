import { flushPromises, shallowMount, type VueWrapper } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import type { FormButton } from '@/components/form/FormButtons.vue'
import { rechange_surecheck_URL } from '@/core/server/endpoints'
import { post_multipart } from '@/core/server/upload'
import { AppWindow } from '@/core/window/AppWindow'
import { windowKey } from '@/platform/window/windowKey'
import instructionOrderConf from './instructionOrderConf.vue'

// What it draws comes with style sheets.
vi.mock('./OrderPage.vue', () => ({ default: { props: ['buttons', 'onlyShows'], render: () => null } }))
vi.mock('@/core/server/upload', () => ({ post_multipart: vi.fn(async () => ({ ok: true, reply: {} })) }))

const keys = { sureId: 'W1', finishCommandId: 'Z1', messageid: 'M1' }

async function open(OperatorType: string, page = 'instructionOrderConf') {
  const answer = async (_url: string, _fields: object) => ({ ok: true, reply: {} })
  const win = Object.assign(new AppWindow({ name: page, page, query: '', root: false, slides: false }), {
    handOffText: (key: string) => ({ ...keys, OperatorType })[key],
    post_default: vi.fn(answer),
    close: vi.fn(),
  })
  const shown = shallowMount(instructionOrderConf, { global: { provide: { [windowKey as symbol]: win } } })
  await flushPromises()
  const { buttons, onlyShows } = (shown.getComponent('order-page-stub') as VueWrapper).props() as {
    buttons: FormButton[]
    onlyShows: boolean
  }
  return { win, buttons, onlyShows, asked: win.post_default.mock.lastCall![1] }
}

test.each([
  ['JLY', 0],
  ['GCS', 1],
  ['CBGCS', 2],
])('%s decides about finished work as %i', async (side, roleFlag) => {
  const { buttons, asked } = await open(side)
  vi.mocked(post_multipart).mockClear()
  expect(asked).toEqual({ commandId: 'Z1', sureId: 'W1', messageId: 'M1' })
  for (const { run } of buttons) await run?.()
  expect(vi.mocked(post_multipart).mock.calls.map(([, url, fields]) => [url, fields])).toEqual([
    [rechange_surecheck_URL, { sureId: 'W1', status: 0, roleFlag, desc: '' }],
    [rechange_surecheck_URL, { sureId: 'W1', status: 1, roleFlag, desc: '' }],
  ])
})

test('contractors and notifications have nothing to decide', async () => {
  expect(await open('SGF')).toMatchObject({ asked: { sureId: 'W1' }, buttons: [] })
  const notice = await open('SGF', 'instructionOrderConf2')
  expect(notice).toMatchObject({ asked: { sureId: 'W1', messageId: 'M1' }, onlyShows: true })
})
