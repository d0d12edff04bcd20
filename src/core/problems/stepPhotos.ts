import type { LanguageKey } from '../texts/language'

/** What the photos of a step show, by its `sstatus`. */
export const stepPhotos: Record<number, LanguageKey> = {
  0: 'ID_PROBLEM_PICTURES',
  1: 'ID_INSPECTION_PICTURES',
  2: 'ID_ACCEPTANCE_PICTURES_SECOND',
  3: 'ID_PROBLEM_FINISH_PICTURES',
  4: 'ID_PROBLEM_RETURN_PICTURES',
  5: 'ID_PROBLEM_RETURN_PICTURES',
  6: 'ID_DEFERRED_APPLICATION_PICTURES',
  7: 'ID_DEFERRED_PASS_PICTURES',
  8: 'ID_DEFERRED_RETURN_PICTURES',
}
