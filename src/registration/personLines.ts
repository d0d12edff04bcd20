// The lines in which people enter who they are: `personLine('mobile', 'mobileNum')` is a field of a form.

import type { InputHTMLAttributes } from 'vue'
import { t, type LanguageKey } from '@/core/texts/language'

const lines = {
  name: ['ID_NAME', 'ID_PLEASE_ENTER_YOUR_NAME', { autocomplete: 'name' }],
  mobile: [
    'ID_PHONE_NUMBER_SECOND',
    'ID_PLEASE_ENTER_YOUR_PHONE_NUMBER',
    { type: 'tel', autocomplete: 'tel-national' },
  ],
  code: ['ID_VERIFICATION_CODE', undefined, { inputmode: 'numeric', autocomplete: 'one-time-code' }],
  identity: ['ID_ID_NUMBER', 'ID_PLEASE_ENTER_YOUR_ID_NUMBER', {}],
  password: ['ID_NEW_PASSWORD', 'ID_PLEASE_ENTER_A_NEW_PASSWORD', { type: 'password', autocomplete: 'new-password' }],
  passwordAgain: [
    'ID_CONFIRM_PASSWORD',
    'ID_PLEASE_ENTER_THE_PASSWORD_AGAIN',
    { type: 'password', autocomplete: 'new-password' },
  ],
} satisfies Record<string, [name: LanguageKey, hint: LanguageKey | undefined, input: InputHTMLAttributes]>

/** @param of the property of the form that it changes */
export function personLine<Of extends string>(line: keyof typeof lines, of: Of) {
  const [name, hint, input] = lines[line]
  return { kind: 'line' as const, of, name: t(name), hint: hint && t(hint), required: true, input }
}

/** In the words of the older forms. */
export const passwordRule = '密码格式错误，（必须包含大小写字母和数字的组合，不能使用特殊字符，长度在8-16之间）.'
