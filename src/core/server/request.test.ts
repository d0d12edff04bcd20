import { beforeEach, expect, test, vi } from 'vitest'
import type { UserRecord } from '@/contract/records'
import { later } from '@/platform/window/later'
import { setRecord, setText } from '@/platform/store'
import { hostNews } from '@/platform/window/toast'
import { application, startApplication } from '../window/application'
import { sealEnvelope } from './requestFields'

startApplication(() => {})

let answer: () => Response | Promise<Response>
let sent: Record<string, unknown>
vi.stubGlobal('fetch', async (_url: string, { body }: { body: string }) => {
  sent = JSON.parse(body)
  return answer()
})

const ask = (fields = {}, options = {}) => application.post_default('/keldoInterface/any.do', fields, options)
const told = async () => {
  await new Promise<void>(resolve => later(() => later(resolve)))
  return hostNews.value?.text
}

beforeEach(() => {
  hostNews.value = undefined
  localStorage.clear()
  vi.spyOn(console, 'warn').mockReturnValue()
})

test.each<[string, () => Response | Promise<Response>, boolean, string | undefined]>([
  ['success as a number', () => Response.json({ result: 200 }), true, undefined],
  ['success whatever its text says', () => Response.json({ result: '200', desc: 'token失效' }), true, undefined],
  ['a refusal', () => Response.json({ result: '500', desc: '项目已锁定' }), false, '项目已锁定'],
  ['a refusal that is not shown', () => Response.json({ result: '-100000', desc: '内部' }), false, undefined],
  ['a reply without a result', () => Response.json({ data: [] }), false, '当前网络不佳，请稍后重试！~'],
  [
    'an error page',
    () => new Response('<html><h1>502 Bad Gateway</h1></html>', { status: 502 }),
    false,
    '服务器繁忙，请稍后重试！(502 Bad Gateway)',
  ],
  [
    'a failure without a page',
    () => Response.json({ error: 'Internal Server Error' }, { status: 500 }),
    false,
    '服务器繁忙，请稍后重试！(500)',
  ],
  ['no answer', () => Promise.reject(new TypeError('failed')), false, '当前网络不佳，请稍后重试！~'],
])('%s', async (_name, reply, ok, text) => {
  answer = reply
  expect((await ask()).ok).toBe(ok)
  expect(await told()).toBe(text)
})

test('a login that has expired while nobody is logged in is told like any refusal', async () => {
  answer = () => Response.json({ result: '403', desc: '请先登录' })
  expect((await ask()).ok).toBe(false)
  expect(await told()).toBe('请先登录')
})

test('what needs no login goes out again without the token of somebody who has logged out', async () => {
  setText('token', 'of the last user')
  answer = () => Response.json(sent.token ? { result: '403', desc: '' } : { result: '500', desc: '验证码错误' })
  expect((await ask()).ok).toBe(false)
  expect(await told()).toBe('验证码错误')
})

test('the envelope is added to a copy; a sealed one keeps its project, and never goes out for somebody else', async () => {
  answer = () => Response.json({ result: '200' })
  setRecord('userInfo', { account: 'gcs', officeCode: 'OC', projectOfficeCode: 'POC' } as UserRecord)
  setText('token', 'T')
  setText('currentProId', 'P1')
  const fields = { bugid: '7' }
  await ask(fields)
  expect(sent).toEqual({ bugid: '7', officeCode: 'OC', projectOfficeCode: 'POC', R_projectid: 'P1', token: 'T' })
  expect(fields).toEqual({ bugid: '7' })

  const from = { ...sealEnvelope(), projectId: 'P2', officeCode: 'OC2', projectOfficeCode: 'POC2' }
  await ask(fields, { from })
  expect(sent).toMatchObject({ officeCode: 'OC2', projectOfficeCode: 'POC2', R_projectid: 'P2' })

  sent = {}
  setRecord('userInfo', { account: 'sgy' } as UserRecord)
  expect(await ask(fields, { from })).toEqual({ ok: false })
  expect(sent).toEqual({})
})
