import type { LanguageKey } from '@/core/texts/language'

/** What a project notice is about, in the order of its `class_type`. */
export const noticeClasses: LanguageKey[] = [
  'ID_DAILY_ANNOUNCEMENT',
  'ID_SLUICE_ANNOUNCEMENT',
  'ID_STOP_ANNOUNCEMENT',
  'ID_REWORK_ANNOUNCEMENT',
]
