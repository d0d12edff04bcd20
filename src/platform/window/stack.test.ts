import { beforeEach, expect, test, vi } from 'vitest'
import type { Channel } from '@/contract/channels'
import { fillStore } from '../fullStore'
import { later } from './later'
import { addPages } from './pages'
import { PlatformWindow, WindowClosed } from './PlatformWindow'
import { findWindow, openWindow, pageOfAddress, stack, startWindows } from './stack'
import { getRecord, getText, setRecord, setText } from '../store'
import { hostToast } from './toast'

const page = async () => ({ default: {} })
addPages({ main: { load: page, root: true, keep: true }, form: page, annotatePhoto: page })
startWindows({ createWindow: place => new PlatformWindow(place), whenEmpty: () => {} })

const names = () => stack.value.map(window => window.name)
/** Everything that was asked for until now has happened. */
const settled = () => new Promise<void>(resolve => later(() => later(resolve)))

beforeEach(async () => {
  for (const window of stack.value) window.close()
  await settled()
  openWindow('main')
})

test('a window starts afresh when it is opened again; one marked keep comes forward as it is', () => {
  const [main, form] = [findWindow('main'), openWindow('form')]
  openWindow('main')
  expect(names()).toEqual(['form', 'main'])
  expect(findWindow('main')).toBe(main)
  expect(openWindow('form')).not.toBe(form)
})

test.each([
  ['a main window', 8, 1],
  ['a main window', 0, 0],
  ['a form', 8, 0],
])('%s that comes back into sight after %i hours is shown again %i times', (kind, hours, times) => {
  const front = kind === 'a form' ? openWindow('form') : findWindow('main')!
  const shownAgain = vi.fn()
  front.onShownAgain(shownAgain)
  vi.useFakeTimers({ toFake: ['Date'] })
  for (const state of ['hidden', 'visible'] as const) {
    vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state)
    document.dispatchEvent(new Event('visibilitychange'))
    vi.setSystemTime(Date.now() + hours * 3_600_000)
  }
  vi.useRealTimers()
  vi.restoreAllMocks()
  expect(shownAgain).toHaveBeenCalledTimes(times)
})

test('a window opens and is handed its values also when the store is full', () => {
  const empty = fillStore(() => true)
  const form = openWindow('form', { handOff: { allQuestionItem: { bugid: 'B1' }, dataTag: '3' } })
  expect([form.handOff('allQuestionItem'), form.handOffText('dataTag')]).toEqual([{ bugid: 'B1' }, '3'])
  empty()
})

test('a reply that comes after its window has closed does nothing', async () => {
  const form = openWindow('form')
  const ended = vi.fn()
  let reply = (_: string) => {}
  const work = (async () => {
    try {
      setText('currentProName', await form.whileOpen(new Promise<string>(resolve => (reply = resolve))))
    } finally {
      ended()
    }
  })()
  const failure = expect(work).rejects.toThrow(WindowClosed)
  form.after(0, () => setText('currentProName', 'timer'))

  form.close()
  await settled()
  reply('late')
  await failure
  await new Promise(resolve => setTimeout(resolve, 5))
  expect(getText('currentProName')).toBe('')
  expect(ended).toHaveBeenCalledOnce()
})

test('closing waits for the running code, awaits on settled promises included', async () => {
  const form = openWindow('form')
  form.close()
  await expect(form.whileOpen(Promise.resolve('said'))).resolves.toBe('said')
  expect(names()).toEqual(['main', 'form'])
})

test('a picker answers the window that asked, after its keys and messages; closed without an answer it gives nothing', async () => {
  const form = openWindow('form')
  const news: string[] = []
  form.subscribe('refashProjectName' as Channel, message => news.push(message))
  const answer = form.ask('annotatePhoto').then(given => news.push(`answer ${given}`))
  findWindow('annotatePhoto')!.publish('refashProjectName', 'message')
  findWindow('annotatePhoto')!.answer('photo/2.jpg')
  await answer
  expect(news).toEqual(['message', 'answer photo/2.jpg'])

  const nothing = form.ask('annotatePhoto')
  findWindow('annotatePhoto')!.back()
  await expect(nothing).resolves.toBeUndefined()
})

test('the back key closes layers first, then the window, and never a main window', async () => {
  const form = openWindow('form')
  const answer = form.alert({ text: 'Leave?', buttons: ['No', 'Yes'] })
  form.back()
  await expect(answer).resolves.toBeUndefined()
  form.back()
  findWindow('main')!.back()
  await settled()
  expect(names()).toEqual(['main'])
})

test('a window is told that it is in front again', async () => {
  const again = vi.fn()
  findWindow('main')!.onShownAgain(again)
  openWindow('form').close()
  await settled()
  expect(again).toHaveBeenCalledOnce()
})

test('a message stays for its time, whatever loads or closes meanwhile, and never comes back after a newer one', async () => {
  vi.useFakeTimers()
  const main = findWindow('main')!
  const form = openWindow('form')
  form.toast('Too late', { time: 4000 })
  form.toast('Loading', { time: 0, busy: true })
  form.closeToast()
  form.end()
  expect(hostToast.value?.text).toBe('Too late')
  main.toast('Saved')
  expect(hostToast.value?.text).toBe('Saved')
  vi.advanceTimersByTime(2000)
  expect(hostToast.value).toBeUndefined()

  // What is told after a tap takes the place of what was told before it.
  main.toast('Saved')
  main.toast('Loading', { time: 0, busy: true })
  expect(hostToast.value?.text).toBe('Saved')
  document.body.click()
  main.toast('40%', { time: 0, busy: true })
  expect(hostToast.value).toBeUndefined()
  vi.useRealTimers()
})

test('what a window was handed over stays with it, whatever others write later', () => {
  setText('currentProId', 'P1')
  const first = openWindow('form')
  expect(first.handOffText('currentProId')).toBe('P1')
  setText('currentProId', 'P2')
  expect(first.handOffText('currentProId')).toBe('P1')
  expect(openWindow('form', {}, first.handed).handOffText('currentProId')).toBe('P1')
  expect(openWindow('form').handOffText('currentProId')).toBe('P2')
})

test('a page has what its opener hands over, also when another window writes the keys before its code has come', () => {
  setText('messageid', 'of an earlier order')
  setText('serialId', 'S1')
  const handOff = { allQuestionItem: { bugid: 'B1' }, messageid: '', serialId: undefined }
  const detail = openWindow('form', { handOff })
  expect([getRecord('allQuestionItem'), getText('messageid'), getText('serialId')]).toEqual([{ bugid: 'B1' }, '', ''])

  setRecord('allQuestionItem', { bugid: 'B2' })
  expect(detail.handOff('allQuestionItem')).toEqual({ bugid: 'B1' })
})

/** Never called: the type check finds fault with each line. */
export function misspelled(win: PlatformWindow) {
  // @ts-expect-error -- no such page
  win.open('issueDetails')
  // @ts-expect-error -- the key is missing
  win.open('issueDetail')
  // @ts-expect-error -- no such key
  win.open('allQuestion', { handOff: { family: '1' } })
  // @ts-expect-error -- the value has another type
  win.open('issueDetail', { handOff: { allQuestionItem: 'B1' } })
  // @ts-expect-error -- a key of another page
  win.ask('issueType', { handOff: { dataTag: '1', messageid: '' } })
}

test.each([
  ['#/problemList?type=1&window=patrol', { page: 'problemList', options: { window: 'patrol', query: 'type=1' } }],
  ['#/setUp?window=%E5%B7%A1', { page: 'setUp', options: { window: '巡', query: '' } }],
  ['#/setUp?window=%', { page: 'setUp', options: { window: '%', query: '' } }],
  ['#/', undefined],
])('the address names page, query and window, also when somebody has spoiled it: %s', (address, named) => {
  expect(pageOfAddress(address)).toEqual(named)
})
