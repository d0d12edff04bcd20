// Replaces the password of whoever is logged in. It goes on to its end when the window closes, since the silent re-login
// needs the new one:
//
//   const { ok } = await win.whileOpen(changePassword(win, { password, oldPassword }))

import type { PlatformWindow } from '@/platform/window/PlatformWindow'
import { changeRecord, getRecord } from '@/platform/store'
import { update_password_URL } from '../server/endpoints'
import { post_default } from '../server/request'
import { aes256_key } from '../server/settings'
import { aes256 } from './cipher'

/** @param passwords as typed */
export async function changePassword(window: PlatformWindow, passwords: { password: string; oldPassword: string }) {
  const loginName = getRecord('userInfo')?.account
  const outcome = await post_default(window, update_password_URL, { loginName, ...passwords })
  // Somebody else may have logged in meanwhile.
  if (outcome.ok && getRecord('userInfo')?.account === loginName)
    changeRecord('userInfo', { password: aes256.aesEncrypt(passwords.password, aes256_key) })
  return outcome
}
