// Who is logged in: login by hand, the silent re-login, and the end of a session.

import { everyPostType } from '@/contract/projectCircle'
import type { Reply, UserRecord } from '@/contract/records'
import { publish } from '@/platform/window/channels'
import { postJson } from '@/platform/http'
import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { inOwnProject } from '@/platform/window/projectView'
import { applicationWindow, stack } from '@/platform/window/stack'
import { getRecord, getText, removeKeys, setRecord, setText } from '@/platform/store'
import { currentProject, roleOf } from '../projects/projects'
import { userLoginBtn_URL } from '../server/endpoints'
import { failureRecord, failureText, type Outcome } from '../server/outcome'
import { withProjectFields, requestHeaders } from '../server/requestFields'
import { setTodoCount } from '../messages/todoCount'
import { isDefine } from '../values/values'

interface LoginReply {
  token: string
  personData: UserRecord
}

type LoginOutcome = Outcome<LoginReply> & { user?: UserRecord }

/** The silent re-login that is under way; the whole app has one at a time. */
let running: { done: Promise<Renewal>; giveUp: () => void } | undefined

/** Without an answer the user stays logged in, and whoever waits for it has met a failure of the network. */
export type Renewal = 'renewed' | 'ended' | 'unanswered'

/**
 * Login by hand. A silent re-login that still runs counts for nothing from now on.
 * @param password the enciphered one
 */
export async function loginAuto(window: PlatformWindow, account: string, password: string): Promise<LoginOutcome> {
  stopRenewal()
  const outcome = await sendLogin(account, password)
  window.closeToast()
  if (!outcome.ok) {
    if (outcome.reply) forgetUser()
    if (!window.isClosed) tellFailure(window, outcome)
    return outcome
  }
  const user = storeLogin(outcome.reply, password)
  // The login may stand over what somebody else had open.
  const former = getText('lastUserName')
  if (former && former !== user.account) closeAllBut(window.name)
  return { ...outcome, user }
}

/** Whose request the server answered with an expired login, and the token that it no longer took. */
export interface ExpiredLogin {
  account?: string
  token: string
}

/**
 * Logs in again with the stored account, for a request whose login has expired. The request can be sent again once the
 * login is renewed; all requests that wait for one re-login go on in the order in which they came.
 */
export function renewLogin({ account, token }: ExpiredLogin): Promise<Renewal> {
  const user = getRecord('userInfo')
  // Whoever sent it has left the phone, and nobody else sends it in their name.
  if (account && user?.account !== account) return Promise.resolve('ended')
  // Another request's re-login has already brought a new token.
  if (!running && user && getText('token') !== token) return Promise.resolve('renewed')
  if (!running) {
    const abort = new AbortController()
    const stopped = new Promise<Renewal>(resolve => abort.signal.addEventListener('abort', () => resolve('ended')))
    const done = Promise.race([renew(abort.signal), stopped])
    const mine = { done, giveUp: () => abort.abort() }
    running = mine
    void done.finally(() => running === mine && (running = undefined))
  }
  return running.done
}

async function renew(signal: AbortSignal): Promise<Renewal> {
  const user = getRecord('userInfo')
  if (!user?.password) {
    publish('openNewWinOnRootPage', 'login')
    return 'ended'
  }
  const outcome = await sendLogin(user.account, user.password, signal)
  const now = inOwnProject(() => getRecord('userInfo'))
  // Somebody else may have logged in meanwhile, in another tab too.
  if (signal.aborted || now?.account !== user.account) return 'ended'
  if (outcome.ok) {
    // The user may have gone on to another project, or changed the password.
    storeLogin(outcome.reply, now.password ?? user.password, now)
    return 'renewed'
  }
  tellFailure(applicationWindow(), outcome)
  if (!outcome.reply) return 'unanswered'
  endSession()
  inOwnProject(forgetUser)
  return 'ended'
}

function stopRenewal(): void {
  running?.giveUp()
  running = undefined
}

/**
 * The one end of a session, asked for or forced: all that was the user's goes from the screen, and the login shows.
 * The account is kept, so that the next login knows whether somebody else takes over the phone.
 */
export function endSession(): void {
  stopRenewal()
  removeUser()
  setTodoCount(0)
  publish('openNewWinOnRootPage', 'login')
  closeAllBut('login')
}

/** Another tab may end the session, or begin that of somebody else: nothing in this one is theirs. */
export function followOtherTabs(): void {
  const accountIn = (user: string | null) => (JSON.parse(user ?? 'null') as UserRecord | null)?.account
  addEventListener('storage', ({ key, oldValue, newValue }) => {
    if (key !== 'userInfo' || accountIn(oldValue) === accountIn(newValue)) return
    location.reload()
  })
}

/** For the end of a session, and for a login over one that still runs. */
export function closeAllBut(name: string): void {
  for (const window of stack.value) if (window.name !== name) window.close()
}

function noteLastUser(user = getRecord('userInfo')): void {
  if (user?.account) setText('lastUserName', user.account)
}

/** The account is noted afterwards: where the store is full, there is room for it only then. */
function removeUser(): void {
  const user = getRecord('userInfo')
  removeKeys('userInfo', 'companyId1', 'companyName1', 'userStatus')
  noteLastUser(user)
}

function forgetUser(): void {
  removeUser()
  removeKeys('currentRoleCode', 'currentRoleName')
}

async function sendLogin(account: string, password: string, signal?: AbortSignal): Promise<Outcome<LoginReply>> {
  const answer = await postJson(userLoginBtn_URL, {
    headers: requestHeaders(),
    body: withProjectFields({ account, password }),
    limit: 60_000,
    signal,
  })
  if ('failure' in answer) return { ok: false, failure: failureRecord(answer.failure) }
  if (!signal?.aborted) removeKeys('areaName', 'areaId')
  const reply = answer.data as Reply<LoginReply>
  return String(reply?.result) === '200' ? { ok: true, reply } : { ok: false, reply }
}

function tellFailure(
  window: PlatformWindow | undefined,
  { reply, failure = {} }: { reply?: Reply; failure?: object },
): void {
  const refused = String(reply?.result ?? '')
  if (refused === '-100000') return
  window?.toast(refused ? (reply?.desc ?? '') : failureText(failure), { time: 4000 })
}

/**
 * @param former the user record before a silent re-login: it goes on working in the same project, so the role and the
 * office codes that belong to it stay
 */
function storeLogin({ personData, token }: LoginReply, password: string, former?: UserRecord): UserRecord {
  if (!former) noteLastUser()
  const user: UserRecord = { ...personData, password, token, ...(former ? roleOf(former) : lastRole(personData)) }
  // Messages find their project by it, and after a silent re-login nobody asks for it again.
  if (!former) removeKeys('projectRoleList')
  setText('token', token)
  setRecord('userInfo', user)
  setRecord('momentSelect_tj', [...everyPostType])
  setRecord('myRelease_tj', [...everyPostType])
  publish('reLogin', '')
  publish('refashNums', '')
  publish('Notice_message', '1')
  return user
}

/** Whoever comes back goes on in their last project, with their role there; anybody else starts with their own. */
function lastRole({ account }: UserRecord): Partial<UserRecord> {
  if (getText('lastUserName') !== account) {
    removeKeys('currentRoleCode', 'currentRoleName')
    return {}
  }
  const project = currentProject()
  // A password that was mistyped has taken the role away.
  if (!isDefine(getText('currentRoleCode')) && isDefine(project?.roleCode) && isDefine(project.roleName)) {
    setText('currentRoleCode', project.roleCode)
    setText('currentRoleName', project.roleName)
  }
  const [roleCode, roleName] = [getText('currentRoleCode'), getText('currentRoleName')]
  return {
    ...(isDefine(roleCode) && isDefine(roleName) && { roleCode, roleName }),
    ...(isDefine(project?.officeCode) && {
      officeCode: project.officeCode,
      projectOfficeCode: project.projectOfficeCode,
    }),
  }
}

/** Managers of Keldo start with their work bench, everybody else with what waits for them. */
export function firstWindow({ isKeldo, roleCode }: Pick<UserRecord, 'isKeldo' | 'roleCode'>): 'workbench' | 'todoList' {
  return String(isKeldo) === '1' && ['JT', 'QY', 'ZJL'].includes(roleCode) ? 'workbench' : 'todoList'
}
