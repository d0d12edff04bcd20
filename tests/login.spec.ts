import { expect, test } from './phone'

test('a contractor logs in, moves between the main windows and comes back to them after a reload', async ({
  phone,
}) => {
  const sgy = await phone('sgy')
  await sgy.stands('todoList')
  // The control library, which comes after the login, has a font of its own.
  await expect(sgy.page.locator('body')).toHaveCSS('font-family', /Roboto.*PingFang/)
  await sgy.tap('项目圈')
  await sgy.stands('moment')
  await sgy.reload()
  await sgy.stands('moment')
})

test('a wrong password is told, in place of a window', async ({ phone }) => {
  const somebody = await phone()
  await somebody.fillIn('gcs', 'wrong')
  await somebody.sees('用户名或密码错误！')
  await somebody.stands('login')
})

test('who has no account yet is back at the registration after a reload, and nowhere else', async ({ phone }) => {
  const newcomer = await phone()
  await newcomer.tap('注册')
  await newcomer.stands('register')
  await newcomer.reload()
  await newcomer.stands('register')
  await newcomer.back()
  await newcomer.stands('login')

  await newcomer.page.goto(`${new URL(newcomer.page.url()).origin}/?#/setUp`)
  await newcomer.stands('login')
})
