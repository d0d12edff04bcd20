// The fields of a form, described as data, and what must hold before it is sent:
//
//   const form = useKeptForm({ opinion: '', photos: [] as string[] }, orderId)
//   const fields = useFields(form, () => ({
//     fields: [
//       { kind: 'text', of: 'opinion', name: '审批意见', required: true },
//       { kind: 'photos', of: 'photos', name: t('ID_LIVE_PHOTO'), max: 3 },
//     ],
//     checks: [['opinion', isDefine(form.opinion), '请输入审批意见！']],
//   }))
//
//   <ActionForm title="审批" :fields :buttons="[{ text: t('ID_SUBMIT'), run: send }]" />
//
// `ActionForm` is a whole window. Within the page of a record stand `<FormFields :fields />` and
// `<FormButtons :checks="fields" :buttons />`.

import { computed, type ComputedRef } from 'vue'
import type { Field, FormPlan } from './fields'
import { useChecks, type Checks } from './useChecks'

/** Whatever a form holds, by the names of its properties. */
export type AnyForm = Record<string, unknown>

export interface Fields extends Checks {
  form: AnyForm
  shown: ComputedRef<Field<AnyForm>[]>
}

/** @param plan follows what it reads: it is called anew when the form or the language changes */
export function useFields<Form extends object>(form: Form, plan: () => FormPlan<NoInfer<Form>>): Fields {
  const described = computed(plan)
  return {
    ...useChecks(() => described.value),
    form: form as AnyForm,
    shown: computed(() => described.value.fields.filter(field => field !== false) as Field<AnyForm>[]),
  }
}
