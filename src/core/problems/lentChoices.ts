// Other screens hand on people in the keys with which the next new problem begins. Whoever writes them there lends them:
//
//   lendChoices({ selectPersonId: account, selectUserName: userName })

import { handOver, type HandedValues } from '@/platform/window/handOff'
import { rememberKeys } from '@/platform/store'

type Key = keyof HandedValues

/** By the first key of each group. */
const lent = new Map<string, () => void>()

/** @param choices a whole group of keys, so that no name stands there without its id */
export function lendChoices(choices: HandedValues): void {
  lendKeys(...(Object.keys(choices) as Key[]))
  handOver(choices)
}

/** For a picker that writes them by itself. */
export function lendKeys(...keys: Key[]): void {
  lent.get(keys[0]!)?.()
  lent.set(keys[0]!, rememberKeys(...keys))
}

/** Before a new problem begins with what was chosen last. */
export function takeChoicesBack(): void {
  for (const giveBack of lent.values()) giveBack()
  lent.clear()
}
