import { test } from './phone'

test('the back key closes one thing at a time, also after a reload, and leaves the app from a main window', async ({
  phone,
}) => {
  const gcs = await phone('gcs')
  await gcs.tap('我的')
  await gcs.tap('系统语言')
  await gcs.tap('English')
  await gcs.sees('是否将系统语言切换至英文？')
  await gcs.page.goBack()
  await gcs.stands('systemLanguage')

  await gcs.page.reload()
  await gcs.stands('systemLanguage')
  await gcs.page.goBack()
  await gcs.stands('todoList')

  await gcs.tap('我的')
  await gcs.tap('关于栎工')
  await gcs.stands('aboutKestrin')
  await gcs.page.goBack()
  await gcs.stands('personalCenter')
  await gcs.page.goBack()
  await gcs.page.waitForURL('about:blank')
})
