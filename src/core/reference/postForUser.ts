import { getRecord } from '@/platform/store'
import type { Outcome } from '../server/outcome'
import { post_default } from '../server/request'

/** Asks for what the phone is to keep. An answer that comes after somebody else has logged in isn't theirs: it counts as none. */
export async function postForUser<T>(...request: Parameters<typeof post_default>): Promise<Outcome<T>> {
  const account = getRecord('userInfo')?.account
  const outcome = await post_default<T>(...request)
  return getRecord('userInfo')?.account === account ? outcome : { ok: false }
}
