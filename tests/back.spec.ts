import { expect, test } from './phone'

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

test('back closes what came by itself also before the first tap, where nothing lies below in the history', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs')
  await gcs.end()
  await gcs.page.goto(`${server.url}/#/systemLanguage`)
  await gcs.stands('systemLanguage')
  // On a desk the browser takes this key for Android's back.
  await gcs.page.keyboard.press('Escape')
  await gcs.stands('todoList')
})

for (const browser of ['this one', 'one that tells no entries of frames from its own'])
  test(`links of an outside page don’t count for the back key, in ${browser}`, async ({ phone }) => {
    const gcs = await phone('gcs')
    if (browser !== 'this one') await gcs.context.addInitScript('Object.defineProperty(window, "navigation", {})')
    const links = '<a href="?next">Next</a> <a href="#end">End</a>'
    await gcs.context.route('**/assistant.html*', route => route.fulfill({ contentType: 'text/html', body: links }))
    await gcs.open('personalCenter')
    const place = () => gcs.page.evaluate(() => history.state.depth)
    const before = await place()
    await gcs.tap('联系客服')
    const shown = gcs.front.locator('iframe').contentFrame()
    for (const link of ['Next', 'End', 'Next']) await shown.getByText(link).tap()
    await gcs.front.getByLabel('返回').tap()
    await expect.poll(place).toBe(before)

    await gcs.tap('关于栎工')
    await gcs.tap('关于版本')
    await gcs.stands('aboutVersion')
    for (const below of ['aboutKestrin', 'personalCenter']) {
      await gcs.page.goBack()
      await gcs.stands(below)
    }
  })
