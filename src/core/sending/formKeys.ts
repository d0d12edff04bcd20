// Under which key a form keeps its fields.

import type { KeptFormKey } from '@/contract/queues'

const keys = new WeakMap<object, KeptFormKey>()

export function nameForm(form: object, key: KeptFormKey): void {
  keys.set(form, key)
}

export function keptFormKey(form: object): KeptFormKey | undefined {
  return keys.get(form)
}
