// Texts in the language of the screen. A page that shows a keyed text reads it here while it renders, so it follows a
// switch of language at once.

import { ref } from 'vue'
import tables from '@/contract/language.json'
import { getText, setText } from '@/platform/store'

export type LanguageKey = keyof (typeof tables)['zh_cn']
export type LanguageCode = 'zh_cn' | 'en_us'

const language: Record<string, Record<LanguageKey, string>> = {
  zh_cn: tables.zh_cn,
  zh_tw: tables.zh_cn,
  zh_hk: tables.zh_cn,
  en_us: tables.en_us,
  en_gb: tables.en_us,
}

const current = ref(getText('LANGUAGE') || 'zh_cn')

/** The text of a key in the current language; a missing one gives the empty text. */
export function getString(key: LanguageKey): string {
  return language[current.value]?.[key] ?? ''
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

/** A text that isn't in the tables, one for each language. */
export type BothLanguages = readonly [chinese: string, english: string]

export function inLanguage([chinese, english]: BothLanguages): string {
  return language[current.value] === tables.en_us ? english : chinese
}
