// Phones end the browser while the camera is in front. A form that keeps its fields opens again by itself, and has them:
//
//   const form = useKeptForm({ desc: '', photos: [] as string[] }, bugid)
//   <PhotoField v-model="form.photos" />
//   const { submit, post } = useSending()
//
// What the user has entered belongs to the account, the window and the project, and comes back only to a form that was opened
// with the same. It ends when its work is safe elsewhere, when the user leaves a form that was never to be sent, or after a
// month.

import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { reactive, watch, type Reactive } from 'vue'
import type { KeptForm, KeptFormKey } from '@/contract/queues'
import { noteForm } from '@/platform/window/endedWindow'
import { getRecord, getText } from '@/platform/store'
import { ownText } from '../texts/ownTexts'
import type { AppWindow } from '../window/AppWindow'
import { application } from '../window/application'
import { useWindow } from '../window/useWindow'
import { findKept, forgetKept, howItIsKept, isKept, keep, noteWork, onTheirWay } from './keptWork'

const hour = 3_600_000

/**
 * Keeps at every change what the user has entered, and gives it back when the same form opens after the app was ended.
 * @param fields what the form is opened with; what the server sends later doesn't belong into it
 * @param of what the form is about, where one window serves several things: the id of a problem or of a draft
 * @param scope in what it belongs: the project, unless it is for something else
 */
export function useKeptForm<T extends object>(
  fields: T,
  of = '',
  scope: string = getText('currentProId'),
): Reactive<T> {
  const win = useWindow()
  const account = getRecord('userInfo')?.account
  const place: KeptFormKey = `keptForm_${[account, scope, win.name, of].join('/')}`
  const start = textsOf(fields)
  const opened = digest(fields)
  const before = findKept(place, opened)
  const form = reactive({ ...fields, ...before?.fields })
  if (before) goOn(win, before)
  // Whoever has entered nothing comes back from the camera within the hour, and later to something else.
  if (!win.opensUntil) noteForm(win, Date.now() + hour)

  // Forms also fill in by themselves what was chosen last: that is kept only with what somebody enters.
  let isTouched = false
  const touch = () => (isTouched = true)
  for (const type of ['pointerdown', 'click', 'input']) addEventListener(type, touch, { capture: true, once: true })

  let isTold = false
  watch(form, () => {
    // Nobody enters anything on the way.
    if (!isTouched || win.isClosed || onTheirWay.has(win.work.name)) return
    if (win.opensUntil !== Infinity) noteForm(win, Infinity)
    const entered = Object.entries(form).filter(([name, value]) => JSON.stringify(value) !== start[name])
    if (keep(place, { work: win.work, opened, fields: Object.fromEntries(entered) }) || isTold) return
    isTold = true
    win.toast(ownText('notKept'), { time: 4000 })
  })
  win.onClosed(() => {
    const { work } = win
    // A session that ended under the user's hands closes the form, too: nobody has decided to leave it.
    if (getRecord('userInfo')?.account !== account || onTheirWay.has(work.name)) return
    // It was to go out as soon as its photos were there, and now it won't.
    if (win.isSending) noteWork(work, { isTried: true })
    if (!work.isTried) forgetKept(work.name)
    else if (isKept(work))
      // The list below asks for its rows again, and without a network it would say that at once, in place of this.
      application.toast(ownText(win.lacksWhatItNeeds ? 'keptWithoutPhotos' : howItIsKept(work)), { time: 6000 })
  })
  return form
}

function goOn(win: AppWindow, { work, fields }: KeptForm): void {
  if (Object.keys(fields).length === 0) return win.toast(ownText('keptForLater'), { time: 4000 })
  win.work = work
  noteForm(win, Infinity)
  // The phone has ended the app before the answer came. What can be looked for will be, before it goes out again.
  if (work.unanswered && !work.unanswered.sent) win.toast(ownText('mayHaveArrived'), { time: 6000 })
}

function textsOf(fields: object): Record<string, string | undefined> {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, JSON.stringify(value)]))
}

function digest(fields: object): string {
  return bytesToHex(md5(new TextEncoder().encode(JSON.stringify(fields))))
}
