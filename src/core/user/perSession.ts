// What the app holds for the person who is logged in, beside what the phone stores. Whoever logs in next begins anew, be it
// the same person:
//
//   const opened = perSession(() => new Set<string>())
//   opened().add(tool.id)

import { subscribe } from '@/platform/window/channels'
import { getRecord } from '@/platform/store'

let ended = 0
subscribe('openNewWinOnRootPage', message => {
  if (message === 'login') ended += 1
})

export function perSession<T>(begin: () => T): () => T {
  let held: { account?: string; ended: number; value: T } | undefined
  return () => {
    const account = getRecord('userInfo')?.account
    if (!held || held.account !== account || held.ended !== ended) held = { account, ended, value: begin() }
    return held.value
  }
}
