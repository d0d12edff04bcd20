// Phones end the page while the camera is in front. A form that keeps its fields has them again afterwards:
//
//   const form = useKeptForm({ desc: '', photos: [] as string[] }, bugid)
//   <PhotoField v-model="form.photos" />
//   const { submit, post } = useSending(form)
//
// What is kept belongs to the account, the window and the project, and ends when the user leaves the form or the server
// has accepted it.

import { reactive, watch, type Reactive } from 'vue'
import type { KeptFormKey } from '@/contract/queues'
import { getRecord, getText, removeKeys, setRecord } from '@/platform/store'
import { useWindow } from '../window/useWindow'
import { nameForm } from './formKeys'

/**
 * Keeps a form's fields at every change, and gives them back when the same form opens after the app was ended.
 * @param fields what a fresh form starts with
 * @param of what the form is about, where one window serves several things: the id of a problem or of a draft
 */
export function useKeptForm<T extends object>(fields: T, of = ''): Reactive<T> {
  const win = useWindow()
  const account = getRecord('userInfo')?.account
  const key: KeptFormKey = `keptForm_${[account, getText('currentProId'), win.name, of].join('/')}`
  const form = reactive({ ...fields, ...getRecord(key) })
  nameForm(form, key)
  watch(form, () => {
    if (!win.isClosed) keep(key, form)
  })
  win.onClosed(() => {
    // A session that ended under the user's hands closes the form too: nobody has decided to leave it.
    if (getRecord('userInfo')?.account === account) removeKeys(key)
  })
  return form
}

function keep(key: KeptFormKey, form: object): void {
  try {
    setRecord(key, form)
  } catch (error) {
    // A full store only costs the fields after the app was ended.
    console.warn('A form could not be kept', error)
  }
}
