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

  await gcs.reload()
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

test('a link into the running app is followed while a window closes, and back leads out of it', async ({ phone }) => {
  const gcs = await phone('gcs')
  await gcs.tap('我的')
  await gcs.tap('系统语言')
  await gcs.stands('systemLanguage')
  await gcs.front.getByLabel('返回').evaluate((back: HTMLElement) => {
    back.click()
    // The window closes after the running code, and its history entry goes a moment later.
    setTimeout(() => (location.hash = '#/aboutKestrin'))
  })
  await gcs.stands('aboutKestrin')
  await gcs.back()
  await gcs.stands('todoList')
})
