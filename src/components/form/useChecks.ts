// What must hold before a form is sent. Forms that are described as data have it from `useFields`; others mark what is
// missing themselves, with the class `missing`:
//
//   const checks = useChecks(() => ({
//     checks: [['signs', form.signs.length > 0, '关键工序必须上传举牌照片']],
//   }))
//
//   <FieldCard :class="{ missing: checks.isMissing('signs') }" ...>
//   <FormButtons :checks :buttons="[{ text: t('ID_SUBMIT'), run: submit }]" />

import { computed, nextTick, ref, watch, type ComputedRef } from 'vue'
import { t } from '@/core/texts/language'
import { useWindow } from '@/core/window/useWindow'
import { failedChecks, type FormPlan, type Telling } from './fields'

export interface Checks {
  /** Nothing is missing: the button can go. */
  isComplete: ComputedRef<boolean>
  /** Whether a field is marked: it has been missing since the form was refused. */
  isMissing: (of: string) => boolean
  /** Whether the form may be sent. Otherwise the user is told what is missing, and sees the first field that is. */
  check: () => Promise<boolean>
}

/** @param plan follows what it reads: it is called anew when the form or the language changes */
export function useChecks<Form>(plan: () => Pick<FormPlan<Form>, 'checks' | 'telling'>): Checks {
  const win = useWindow()
  const failed = computed(() => failedChecks(plan().checks))
  const wasRefused = ref(false)
  /** What a toast has said is missing. It goes when that is there. */
  const complaint = ref('')
  watch(
    () => complaint.value && !failed.value.some(([, , text]) => text === complaint.value),
    isMended => isMended && win.takeBack(complaint.value),
  )

  async function check() {
    const [first] = failed.value
    if (first?.[2]) await tell(first[2], { ...plan().telling, ...first[3] })
    wasRefused.value = Boolean(first)
    await nextTick()
    const field = document.querySelector(`[data-window='${win.name}'] .missing`)
    field?.scrollIntoView({ block: 'center' })
    return !first
  }

  async function tell(text: string, { toast, title = t('ID_NOTIFICATION'), button = t('ID_CONFIRM') }: Telling) {
    complaint.value = toast ? text : ''
    if (toast) win.toast(text, { time: toast })
    else await win.alert({ title, text, buttons: [button] })
  }

  return {
    isComplete: computed(() => failed.value.length === 0),
    isMissing: of => wasRefused.value && failed.value.some(([field]) => field === of),
    check,
  }
}
