// Texts in the language of the screen. A page that shows a keyed text reads it here while it renders, so it follows a
// switch of language at once.

import { ref } from 'vue'
import table from '@/contract/language.json'
import { getText, setText } from '@/platform/store'

export type LanguageKey = keyof typeof table
export type LanguageCode = 'zh_cn' | 'en_us'

/** Which text of a pair a language takes. */
const places: Record<string, 0 | 1> = { zh_cn: 0, zh_tw: 0, zh_hk: 0, en_us: 1, en_gb: 1 }

const current = ref(getText('LANGUAGE') || 'zh_cn')

/** The text of a key in the current language; a missing one gives the empty text. */
export function getString(key: LanguageKey): string {
  return table[key]?.[places[current.value]!] ?? ''
}

export { getString as t }

export function currentLanguage(): string {
  return current.value
}

export function setLan(code: LanguageCode): void {
  setText('LANGUAGE', code)
  current.value = code
}

/** Reads the stored choice and stores it again: a fresh store, or one that was emptied, gets the default. */
export function initLan(): void {
  current.value = getText('LANGUAGE') || 'zh_cn'
  setText('LANGUAGE', current.value)
}

/** A text that isn't in the table, one for each language. */
export type BothLanguages = readonly [chinese: string, english: string]

export function inLanguage(texts: BothLanguages): string {
  return texts[places[current.value] ?? 0]
}
