// Phones end the page while the camera is in front. A form that keeps its fields has them again afterwards:
//
//   const form = useKeptForm({ desc: '', photos: [] as string[] }, bugid)
//   <PhotoField v-model="form.photos" />
//   const { submit, post } = useSending(form)
//
// What the user has entered belongs to the account, the window and the project, and comes back only to a form that was opened
// with the same. It ends when the user leaves the form, and when its work is safe elsewhere.

import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import { reactive, watch, type Reactive } from 'vue'
import type { KeptFormKey } from '@/contract/queues'
import { getRecord, getText, removeKeys } from '@/platform/store'
import { ownText } from '../texts/ownTexts'
import { uuid } from '../values/uuid'
import { useWindow } from '../window/useWindow'
import { forgetKept, isBeingWritten, keep, stateOf } from './keptWork'

/**
 * Keeps at every change what the user has entered, and gives it back when the same form opens after the app was ended.
 * @param fields what the form is opened with; what the server sends later doesn't belong into it
 * @param of what the form is about, where one window serves several things: the id of a problem or of a draft
 */
export function useKeptForm<T extends object>(fields: T, of = ''): Reactive<T> {
  const win = useWindow()
  const account = getRecord('userInfo')?.account
  const key: KeptFormKey = `keptForm_${[account, getText('currentProId'), win.name, of].join('/')}`
  const start = textsOf(fields)
  const before = getRecord(key)
  const opened = digest(fields)
  const isOnItsWay = isBeingWritten(before?.id)
  const isSame = !isOnItsWay && before?.opened === opened
  const form = reactive({ ...fields, ...(isSame && before.fields) })
  const state = Object.assign(stateOf(form), { kept: { key, id: uuid(16) }, opened })
  if (before && isSame && !before.isWritten) state.kept.id = before.id
  else if (!isOnItsWay) removeKeys(key)
  if (isSame && before.isWritten) win.toast(ownText('keptForLater'), { time: 4000 })

  let isTold = false
  watch(form, () => {
    if (win.isClosed) return
    const entered = Object.entries(form).filter(([name, value]) => JSON.stringify(value) !== start[name])
    if (entered.length === 0) return forgetKept(state.kept)
    if (keep(form, Object.fromEntries(entered)) || isTold) return
    isTold = true
    win.toast(ownText('notKept'), { time: 4000 })
  })
  win.onClosed(() => {
    // A session that ended under the user's hands closes the form, too: nobody has decided to leave it.
    if (getRecord('userInfo')?.account !== account) return
    if (getRecord(key)?.isWritten) removeKeys(key)
    // What is on its way may come back.
    else if (!win.isSending) forgetKept(state.kept)
    // It was to go out as soon as its photos were there, and now it won't.
    else if (win.lacksWhatItNeeds) win.toast(ownText('keptInForm'), { time: 4000 })
  })
  return form
}

function textsOf(fields: object): Record<string, string | undefined> {
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [name, JSON.stringify(value)]))
}

function digest(fields: object): string {
  return bytesToHex(md5(new TextEncoder().encode(JSON.stringify(fields))))
}
