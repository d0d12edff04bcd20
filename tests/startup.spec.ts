import { picturesOf } from '../server/operations/files'
import { expect, test, type Phone } from './phone'

test('the first launch clears what an older installation left, welcomes, and leads to a login that works', async ({
  phone,
}) => {
  const left = { isFristTime: '2', userInfo: '{"account":"gcs"}', LANGUAGE: 'en_us', projectList: '[]' }
  const somebody = await phone(undefined, { fresh: true, stored: left })
  await somebody.stands('startPage')
  expect(await somebody.stored('userInfo')).toBeNull()
  await somebody.tap('立即体验')
  await somebody.stands('login')
  await somebody.logIn('one')
  await somebody.stands('todoList')
  await somebody.reload()
  await somebody.stands('todoList')
})

test('after a log-out nothing of the user is left, and somebody else finds none of their projects', async ({
  phone,
}) => {
  const shared = await phone('gcs')
  expect(await shared.stored('projectInfo_P001')).not.toBeNull()
  await shared.open('personalCenter')
  await shared.tap('联系客服')
  await shared.stands('outerLink')
  await logOut(shared)
  await expect(shared.page.locator('[data-window]')).toHaveCount(1)
  await shared.stands('login')

  await shared.fillIn('jt', 'Site2022')
  await expect(shared.window('workbench')).toBeAttached()
  expect(await shared.stored('projectInfo_P001')).toBeNull()
  expect(await shared.stored('outerLink')).toBeNull()

  // The key only says who has logged out last: the next start leaves jt's own data alone.
  await shared.store({ projectInfo_P001: '[]', lastUserName: 'gcs' })
  await shared.reload()
  await expect(shared.window('workbench')).toBeAttached()
  expect(await shared.stored('projectInfo_P001')).toBe('[]')
})

test('English comes after its privacy agreement, and not without it', async ({ phone }) => {
  const somebody = await phone()
  const password = somebody.page.locator('[name=password]')
  const switchLanguage = async (answer: string) => {
    await somebody.tap('English Edition')
    await somebody.tap('确定')
    await somebody.tap(answer)
  }
  await switchLanguage('Decline')
  await somebody.tap('I know')
  await expect(password).toHaveAttribute('placeholder', '请输入登录密码')
  await switchLanguage('Accept')
  await expect(password).toHaveAttribute('placeholder', 'Password')

  await somebody.tap('中文版')
  await somebody.tap('Confirm')
  await somebody.tap('English Edition')
  await somebody.tap('确定')
  await expect(password).toHaveAttribute('placeholder', 'Password')
})

test('a new picture of oneself shows at once, and comes back with the next login, also when one before it was slow', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs')
  const changes = () => server.arrived.filter(({ path }) => path === 'sysUser/changePhoto')
  await gcs.open('personalCenter')
  await gcs.tap('顾以宁')
  server.faults.order({ address: 'changePhoto', delay: 4000, times: 1 })
  for (const count of [1, 2]) {
    await gcs.tap('头像')
    await gcs.givePhotos(gcs.page.getByText('相册'))
    await gcs.stands('cropPhoto')
    await gcs.tap('完成')
    await expect.poll(() => changes().length, { timeout: 10_000 }).toBe(count)
  }
  await gcs.sees('请求成功!')
  await gcs.back()
  await gcs.stands('personalCenter')
  await expect(gcs.front.locator('.person-avatar img')).toHaveAttribute('src', /^blob:/)

  await logOut(gcs)
  await gcs.fillIn('gcs', 'Site2022')
  await gcs.stands('todoList')
  await gcs.open('personalCenter')
  await expect(gcs.front.locator('.person-avatar img')).toHaveAttribute('src', /^http/)
  expect(JSON.parse((await gcs.stored('userInfo'))!).photo).toContain(changes()[1]!.body.imgs[0])
})

test('announcements come once a day, and only a page of the settings can share through the app', async ({ phone }) => {
  const xmb = await phone('xmb')
  await xmb.stands('bombBox')
  await xmb.page.getByLabel('关闭').tap()
  await xmb.sees('栎工使用手册更新')
  await xmb.tap('点击查看')
  await xmb.stands('outsideUrl')
  const share = { call: 'share', argument: { image: 'https://example.com/a.png', scene: 2 } }
  const shown = xmb.front.locator('iframe').contentFrame().locator('body')
  await shown.evaluate((_, message) => parent.postMessage(message, '*'), share)
  await xmb.back()

  await xmb.sees('年度回顾')
  await xmb.tap('点击查看')
  await xmb.stands('outerLink')
  await shown.evaluate((_, message) => parent.postMessage(message, '*'), share)
  await xmb.stands('release')
  await expect(xmb.window('release')).toHaveCount(1)

  await xmb.open('todoList')
  await xmb.reload()
  await xmb.page.waitForLoadState('networkidle')
  await xmb.stands('todoList')

  // The next day the app starts elsewhere: they wait for a main window.
  await xmb.page.evaluate(() => localStorage.removeItem('isFirst'))
  await xmb.open('systemLanguage')
  await xmb.page.waitForLoadState('networkidle')
  await xmb.stands('systemLanguage')
  await xmb.back()
  await xmb.stands('bombBox')
})

test('what others have written or uploaded runs no scripts', async ({ phone, server }) => {
  const somebody = await phone()
  picturesOf(server.world).set('plan.html', Buffer.from('<script>document.title = "ran"</script>'))
  await somebody.page.evaluate(() => {
    document.body.insertAdjacentHTML('beforeend', '<img src="x:" onerror="document.title = \'ran\'">')
    return new Promise(resolve => addEventListener('securitypolicyviolation', resolve, { once: true }))
  })
  await expect(somebody.page).not.toHaveTitle('ran')
  await somebody.page.goto(`${server.url}/fileInterface/pictures/plan.html`)
  await expect(somebody.page).not.toHaveTitle('ran')
  somebody.failures = []
})

test('the version page says "newest" only when the update service does', async ({ phone, server }) => {
  const gcs = await phone('gcs')
  await gcs.open('aboutVersion')
  await gcs.sees('当前已是最新版本')

  server.faults.order({ address: '/update', html: 'Bad Gateway', times: 1 })
  await gcs.open('aboutKestrin')
  await gcs.tap('关于版本')
  await gcs.sees('检查更新')

  const newer = { newAppUrl: 'https://example.com/kestrin' }
  await gcs.page.route('**/update/*', route => route.fulfill({ json: newer }))
  await gcs.tap('检查更新')
  await gcs.sees('发现新版本，是否更新？')
  await gcs.tap('取消')
  await gcs.sees('检查更新')

  await gcs.page.route('**/update/*', route => route.fulfill({ json: { newAppUrl: 'null' } }))
  await gcs.tap('检查更新')
  await gcs.sees('当前已是最新版本')
})

async function logOut(phone: Phone): Promise<void> {
  await phone.open('setUp')
  await phone.tap('退出登录')
  await phone.tap('确定')
  await phone.stands('login')
}
