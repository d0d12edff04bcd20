/*
 * Exchanges an account and its enciphered password for a token and the person's data, from which
 * the password is removed first.
 */
import { createDecipheriv } from 'node:crypto'
import { open, Refusal, type Operations } from '../operation'
import { registrationsOf } from '../registrations'

export default {
  'login/check': open(({ world, body }) => {
    const person = world.findPerson(body.account)
    if (!person || decipher(body.password, world.settings.passwordKey) !== person.password)
      throw new Refusal(registrationsOf(world).answerLogin(body.account) ?? '用户名或密码错误！', '401')
    const { password, ...personData } = person
    return { token: world.giveToken(person), personData }
  }),
} satisfies Operations

function decipher(hex: unknown, key: string): string | undefined {
  try {
    const cipher = createDecipheriv('aes-256-ecb', Buffer.from(key), null)
    return cipher.update(String(hex), 'hex', 'utf8') + cipher.final('utf8')
  } catch {
    // Input of the wrong length or padding makes `final` throw; undefined turns that into an
    // ordinary failed login.
    return undefined
  }
}
