import { expect, test } from './phone'

test('the app is carried on in another tab and back in the first one', async ({ phone, server }) => {
  const gcs = await phone('gcs')
  const other = await gcs.context.newPage()
  await other.goto(server.url)
  await other.getByText('栎工已在另一个页面中打开').waitFor()
  await other.getByRole('button', { name: '在此继续使用' }).tap()
  await expect(other.getByRole('alertdialog')).toHaveCount(0)
  await expect(other.locator('[data-window=todoList]')).toBeVisible()

  await gcs.sees('已转到另一个页面继续使用')
  await gcs.page.getByRole('button', { name: '在此继续使用' }).tap()
  await expect(gcs.page.getByRole('alertdialog')).toHaveCount(0)
  await expect(gcs.window('todoList')).toBeVisible()
  await other.getByText('已转到另一个页面继续使用').waitFor()
})

test('a tab whose session has ended in another one shows the login, and the form has its text again afterwards', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs')
  await gcs.open('iNeedFeedback')
  await gcs.front.locator('textarea').fill('图纸打开很慢')
  const user = await gcs.stored('userInfo')
  const other = await gcs.context.newPage()
  await other.goto(`${server.url}/manifest.webmanifest`)
  await other.evaluate(() => localStorage.removeItem('userInfo'))
  await gcs.stands('login')

  await other.evaluate(user => localStorage.setItem('userInfo', user!), user)
  await gcs.stands('todoList')
  await gcs.open('iNeedFeedback')
  await expect(gcs.front.locator('textarea')).toHaveValue('图纸打开很慢')
})
