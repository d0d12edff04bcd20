import { expect, test } from './phone'

test('a contractor logs in, moves between the main windows and comes back to them after a reload', async ({
  phone,
}) => {
  const sgy = await phone('sgy')
  await expect(sgy.window('todoList')).toBeVisible()
  await sgy.tap('项目圈')
  await expect(sgy.front).toHaveAttribute('data-window', 'moment')
  await sgy.page.reload()
  await expect(sgy.front).toHaveAttribute('data-window', 'moment')
})

test('a wrong password is told, in place of a window', async ({ phone }) => {
  const somebody = await phone()
  await somebody.page.locator('[name=account]').fill('gcs')
  await somebody.page.locator('[name=password]').fill('wrong')
  await somebody.page.locator('[type=submit]').tap()
  await somebody.sees('用户名或密码错误！')
  await expect(somebody.front).toHaveAttribute('data-window', 'login')
})
