// Phones end the browser while the camera is in front. A form that keeps its fields opens again by itself, and has them:
//
//   const form = useKeptForm({ desc: '', photos: [] as string[] }, bugid)
//   <PhotoField v-model="form.photos" />
//   const { submit, post } = useSending()
//
// What the user has entered belongs to the account, the window and the project, and comes back only to a form that was opened
// with the same. It ends when its work is safe elsewhere, and when the user leaves a form that was never to be sent.

import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { reactive, watch, type Reactive } from 'vue'
import { noteForm } from '@/platform/endedWindow'
import { getRecord, getText } from '@/platform/store'
import { ownText } from '../texts/ownTexts'
import { useWindow } from '../window/useWindow'
import { beginWork, findKept, forgetKept, isKept, keep, noteWork, onTheirWay, workOf } from './keptWork'

/**
 * Keeps at every change what the user has entered, and gives it back when the same form opens after the app was ended.
 * @param fields what the form is opened with; what the server sends later doesn't belong into it
 * @param of what the form is about, where one window serves several things: the id of a problem or of a draft
 * @param projectId the empty text for what belongs to no project
 */
export function useKeptForm<T extends object>(
  fields: T,
  of = '',
  projectId: string = getText('currentProId'),
): Reactive<T> {
  const win = useWindow()
  noteForm(win, true)
  const account = getRecord('userInfo')?.account
  const place = `keptForm_${[account, projectId, win.name, of].join('/')}/`
  const start = textsOf(fields)
  const opened = digest(fields)
  const before = findKept(place, opened)
  const form = reactive({ ...fields, ...before?.fields })
  if (before?.work.state === 'written') win.toast(ownText('keptForLater'), { time: 4000 })
  else if (before) beginWork(win, before.work)

  let isTold = false
  watch(form, () => {
    const work = workOf(win)
    // Nobody enters anything meanwhile.
    if (win.isClosed || onTheirWay.has(work.name)) return
    if (work.state === 'written') work.state = undefined
    noteForm(win, true)
    const entered = Object.entries(form).filter(([name, value]) => JSON.stringify(value) !== start[name])
    if (keep(place, { work, opened, fields: Object.fromEntries(entered) }) || isTold) return
    isTold = true
    win.toast(ownText('notKept'), { time: 4000 })
  })
  win.onClosed(() => {
    const work = workOf(win)
    // A session that ended under the user's hands closes the form, too: nobody has decided to leave it.
    if (getRecord('userInfo')?.account !== account || onTheirWay.has(work.name)) return
    // It was to go out as soon as its photos were there, and now it won't.
    if (win.isSending) noteWork(work, { state: 'tried' })
    if (work.state !== 'tried') forgetKept(work.name)
    else if (isKept(work)) win.toast(ownText('keptInForm'), { time: 4000 })
  })
  return form
}

function textsOf(fields: object): Record<string, string | undefined> {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, JSON.stringify(value)]))
}

function digest(fields: object): string {
  return bytesToHex(md5(new TextEncoder().encode(JSON.stringify(fields))))
}
