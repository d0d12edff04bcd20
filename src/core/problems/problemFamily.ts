import type { ProblemFamily } from '@/contract/problems'
import { isSame } from '../values/values'
import { getText, removeKeys, setText } from '@/platform/store'
import { problemFamilies } from './problems'

/** For a screen of a problem family that is about to open: forgets what was chosen in another one. */
export function enterProblemFamily(family: ProblemFamily): void {
  noteProblemFamily(family)
  if (family === '2') clearPlaceFilter()
}

/** For a list that shows problems of any family. */
export function noteProblemFamily(family: ProblemFamily): void {
  if (!isSame(getText('dataTag'), family)) removeKeys('bugtypeid', 'bugtypedesc')
  setText('dataTag', family)
}

/** For the next problem of a family, whatever list is open. */
export function forgetOtherCatalogue(family: ProblemFamily): void {
  const noted = problemFamilies[getText('dataTag') as ProblemFamily]
  if (noted && noted.bugTypes !== problemFamilies[family].bugTypes) removeKeys('bugtypeid', 'bugtypedesc')
}

/** The older lists show all places again. */
export function clearPlaceFilter(): void {
  setText('climateRooms', '[]')
  for (const key of ['climateType', 'projectitemid', 'projectitemfloor', 'projectitemunit'] as const) setText(key, '')
}
