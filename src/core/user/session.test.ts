import { beforeEach, expect, test, vi } from 'vitest'
import type { ProjectRecord, ProjectRole, UserRecord } from '@/contract/records'
import { fillStore } from '@/platform/fullStore'
import { later } from '@/platform/window/later'
import { addPages } from '@/platform/window/pages'
import { within } from '@/platform/window/projectView'
import { findWindow, stack } from '@/platform/window/stack'
import { changeRecord, getRecord, getText, setRecord, setText } from '@/platform/store'
import { hostNews } from '@/platform/window/toast'
import { application, startApplication } from '../window/application'
import { endSession, firstWindow, loginAuto } from './session'

const page = async () => ({ default: {} })
addPages({ login: { load: page, root: true }, todoList: { load: page, root: true, keep: true }, setUp: page })
startApplication(() => {})
application.subscribe('openNewWinOnRootPage', () => application.open('login'))

const person = { userName: '顾以宁', roleCode: 'JFGCS', roleName: '甲方工程师', officeCode: 'OC1', isKeldo: '1' }

/** What arrived, in order: "login gcs", or the path with the token that came with it. */
let arrived: string[]
/** How logins are answered; every other request needs the token of the latest login. */
let answerLogin: (account: string) => object | Promise<object>
let goodToken: string

vi.stubGlobal('fetch', async (url: string, { body, signal }: { body: string; signal: AbortSignal }) => {
  const path = /keldoInterface\/(.+)\.do/.exec(url)![1]!
  const fields = JSON.parse(body)
  if (path !== 'login/check') {
    arrived.push(`${path} ${fields.token}`)
    return Response.json(fields.token === goodToken ? { result: '200', path } : { result: '403' })
  }
  arrived.push(`login ${fields.account}`)
  const stopped = new Promise<never>((_, reject) =>
    signal.addEventListener('abort', () => reject(new Error('stopped'))),
  )
  return Response.json(await Promise.race([answerLogin(fields.account), stopped]))
})

function letIn(account: string) {
  goodToken = `new-${account}`
  return { result: '200', token: goodToken, personData: { ...person, account } }
}

const ask = (path: string) => application.post_default(`/keldoInterface/${path}.do`, {}, { noToast: true })
/** Opens a window of a project in which the user has another role. */
const openElsewhere = () => {
  const project = { texts: { currentRoleCode: 'JLY' }, role: { roleCode: 'JLY', officeCode: 'OC7' } }
  within({ project }, () => application.open('setUp'))
}
const settled = () => new Promise<void>(resolve => later(() => later(resolve)))

beforeEach(async () => {
  for (const window of stack.value) window.close()
  await settled()
  localStorage.clear()
  arrived = []
  answerLogin = letIn
  await loginAuto(application, 'gcs', 'cipher')
  application.open('todoList')
  setText('token', 'old')
  arrived = []
})

test('requests that meet an expired login wait for one re-login and go out again in their order', async () => {
  const outcomes = await Promise.all(['one', 'two', 'three'].map(ask))
  expect(outcomes.map(({ ok }) => ok)).toEqual([true, true, true])
  expect(arrived).toEqual([
    'one old',
    'two old',
    'three old',
    'login gcs',
    'one new-gcs',
    'two new-gcs',
    'three new-gcs',
  ])
})

test('a refused re-login ends the session: the requests fail, and nothing of the user stays on screen', async () => {
  answerLogin = () => ({ result: '401', desc: '密码已过期' })
  setText('currentRoleCode', 'JFGCS')
  openElsewhere()
  const outcomes = await Promise.all(['one', 'two'].map(ask))
  expect(outcomes.map(({ ok }) => ok)).toEqual([false, false])
  await settled()
  expect(stack.value.map(({ name }) => name)).toEqual(['login'])
  expect(hostNews.value?.text).toBe('密码已过期')
  expect(getRecord('userInfo')).toBeUndefined()
  expect([getText('lastUserName'), getText('currentRoleCode')]).toEqual(['gcs', ''])
})

test('a re-login without an answer is a failure of the network and leaves the user logged in', async () => {
  answerLogin = () => Promise.reject(new Error('no network'))
  expect(await ask('one')).toEqual({ ok: false, failure: {} })
  await settled()
  expect(getRecord('userInfo')?.account).toBe('gcs')
  expect(findWindow('login')).toBeUndefined()

  answerLogin = letIn
  expect((await ask('two')).ok).toBe(true)
})

test('a login by hand overtakes the silent one, and nobody sends what another person asked for', async () => {
  let answerSilent = (_: object) => {}
  answerLogin = account => (account === 'gcs' ? new Promise(resolve => (answerSilent = resolve)) : letIn(account))
  const waiting = ask('one')
  await expect.poll(() => arrived).toContain('login gcs')

  await loginAuto(application, 'sgy', 'cipher')
  answerSilent({ result: '200', token: 'of gcs', personData: { ...person, account: 'gcs' } })

  expect((await waiting).ok).toBe(false)
  expect(getRecord('userInfo')?.account).toBe('sgy')
  expect(getText('token')).toBe('new-sgy')
  expect(arrived).toEqual(['one old', 'login gcs', 'login sgy'])
})

test('a silent re-login that comes after somebody else has logged in, in another tab, changes nothing', async () => {
  answerLogin = account => {
    setRecord('userInfo', { ...person, account: 'sgy' } as UserRecord)
    return letIn(account)
  }
  expect((await ask('one')).ok).toBe(false)
  expect([getRecord('userInfo')?.account, getText('token')]).toEqual(['sgy', 'old'])
})

test('a silent re-login leaves the user the project and the password that they have changed to', async () => {
  const changed = { roleCode: 'XMBJL', officeCode: 'OC2', password: 'new cipher' }
  const roles = [{ projectCode: 'P2', projectName: '临港物流园' } as ProjectRole]
  setRecord('projectRoleList', roles)
  answerLogin = account => {
    changeRecord('userInfo', changed)
    return letIn(account)
  }
  openElsewhere()
  await ask('one')
  expect(JSON.parse(localStorage.getItem('userInfo')!)).toMatchObject({ ...changed, token: 'new-gcs' })
  expect(getRecord('userInfo')).toMatchObject({ roleCode: 'JLY', officeCode: 'OC7', token: 'new-gcs' })
  // Messages of other projects find theirs by it.
  expect(getRecord('projectRoleList')).toEqual(roles)
})

test('a request is sent again once: an answer that stays "expired" is a failure', async () => {
  answerLogin = account => ({ ...letIn(account), token: 'not taken either' })
  expect((await ask('one')).ok).toBe(false)
  expect(arrived).toEqual(['one old', 'login gcs', 'one not taken either'])
})

test('operations that refuse every login keep no page asking that begins anew after each login', async () => {
  answerLogin = account => ({ ...letIn(account), token: `not taken either ${arrived.length}` })
  const stop = application.subscribe('refashNums', () => void ['counts', 'notices'].map(ask))
  await ask('counts')
  await vi.waitFor(async () => {
    const { length } = arrived
    await new Promise(resolve => setTimeout(resolve, 50))
    expect(arrived).toHaveLength(length)
  })
  stop()
  expect(arrived.filter(path => path.startsWith('login')).length).toBeLessThan(4)
})

test('whoever comes back after a mistyped password goes on with the role and the codes of their project', async () => {
  const inProject = { roleCode: 'JLY', roleName: '监理员', officeCode: 'OC7', projectOfficeCode: 'POC7' }
  setRecord('projectList', [{ projectId: 'P7', ...inProject } as ProjectRecord])
  setText('currentProId', 'P7')
  answerLogin = () => ({ result: '500', desc: '密码错误' })
  await loginAuto(application, 'gcs', 'mistyped')
  answerLogin = letIn
  expect((await loginAuto(application, 'gcs', 'cipher')).user).toMatchObject(inProject)
  expect(getText('currentRoleCode')).toBe('JLY')
})

test('whoever comes back goes on in the role of the last project; somebody else starts with their own', async () => {
  const role = async (account: string) => {
    setText('lastUserName', 'gcs')
    setText('currentRoleCode', 'ZJ')
    setText('currentRoleName', '总监')
    const { user } = await loginAuto(application, account, 'cipher')
    return [user?.roleCode, getText('currentRoleCode')]
  }
  expect(await role('gcs')).toEqual(['ZJ', 'ZJ'])
  expect(await role('sgy')).toEqual(['JFGCS', ''])
})

test.each([
  ['1', 'JT', 'workbench'],
  [1, 'ZJL', 'workbench'],
  ['1', 'FZJL', 'todoList'],
  ['0', 'JT', 'todoList'],
])('isKeldo %s and role %s lead to %s', (isKeldo, roleCode, name) => {
  expect(firstWindow({ isKeldo: isKeldo as string, roleCode })).toBe(name)
})

test('who logs in over the windows of somebody else finds none of them', async () => {
  application.open('setUp')
  application.open('login')
  const login = findWindow('login')!
  await loginAuto(login, 'gcs', 'cipher')
  await settled()
  expect(findWindow('setUp')).toBeDefined()
  await loginAuto(login, 'sgy', 'cipher')
  await settled()
  expect(stack.value).toEqual([login])
})

test('also a phone whose store is full can be left, and remembers by whom', async () => {
  const empty = fillStore(() => localStorage.getItem('userInfo') !== null)
  endSession()
  empty()
  expect([getRecord('userInfo'), getText('lastUserName')]).toEqual([undefined, 'gcs'])
})
