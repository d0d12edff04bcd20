import { samplePassword } from '../server/people'
import { lastProblem } from './lastProblem'
import { expect, test, type Phone } from './phone'

test('the older windows serve a whole day, and leave the others and what waits there as they are', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', { stored: { ...lastProblem, guideShowFlag: 'true' } })
  await gcs.open('createIssueIndex')
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.front.locator('textarea').fill('留给明天')
  await gcs.tap('保存草稿')
  await gcs.tap('不了')
  await gcs.stands('todoList')

  await gcs.page.goto(`${server.url}/?older#/olderIndex`)
  await gcs.stands('index')
  const tab = (name: string) => gcs.front.locator('.footer-bar').getByText(name)
  const page = gcs.front.locator('.van-swipe-item:not([inert])')
  await expect(page).toContainText('云栖花园')
  for (const [name, text] of [
    ['资料', '评估标准'],
    ['通讯录', '最近联系'],
  ] as const) {
    await swipe(gcs)
    await expect(page).toContainText(text)
    await expect(tab(name)).toHaveAttribute('aria-current', 'page')
  }
  await tab('工作').tap()

  await gcs.tap('全部')
  await gcs.tap('管理')
  const tool = (name: string) => gcs.front.locator('.module-tile', { hasText: name })
  await tool('报表中心').first().tap()
  await tool('完工确认').tap()
  await gcs.tap('完成')
  await gcs.stands('index')
  await expect(tool('完工确认')).toBeVisible()
  await expect(tool('报表中心')).toHaveCount(0)

  await gcs.open('backlogList')
  await gcs.tap('全部')
  await gcs.tap('变更签证')
  const orders = gcs.front.locator('.rows:not([inert]) .message-row')
  for (const index of [0, 1]) {
    const number = (await orders.nth(index).textContent())!.match(/[A-Z]{2}-?\d+/)![0]
    await orders.nth(index).tap()
    await gcs.sees(number)
    await gcs.back()
    await gcs.stands('backlogList')
  }

  await gcs.open('userCenter_content')
  await gcs.tap('退出登录')
  await gcs.stands('login')
  await gcs.open('olderLogin')
  await gcs.fillIn('gcs', samplePassword)
  await gcs.stands('index')

  await gcs.page.goto(`${server.url}/?restarted`)
  await gcs.stands('todoList')
  await gcs.open('waitList', { window: 'waitingQuestion' })
  await gcs.sees('留给明天')
})

test('notices of the older work page are read once by scrolling past them, and stay unfolded', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs')
  await gcs.page.goto(`${server.url}/?older#/olderIndex`)
  await gcs.stands('index')
  await gcs.tap('展开')
  const unread = gcs.front.locator('.recent-notices .count-badge')
  await expect(unread).not.toHaveCount(0)
  const toTheEnd = () =>
    gcs.front.locator('.recent-notices').evaluate(notices => {
      notices.parentElement!.scrollTo(0, 0)
      notices.parentElement!.scrollTo(0, 1e6)
    })
  await toTheEnd()
  await expect(unread).toHaveCount(0)
  await gcs.sees('0条')
  await gcs.sees('收起')
  await toTheEnd()
  await gcs.tap('全部')
  await gcs.stands('moduleList')
  expect(server.arrived.filter(({ path }) => path === 'NoticeMessage/toRead')).toHaveLength(1)
})

test('whoever takes over a phone by the older login finds nothing of the person before', async ({ phone }) => {
  const somebody = await phone('gcs')
  await somebody.open('olderLogin')
  await somebody.fillIn('sgy', 'wrong')
  await somebody.sees('用户名或密码错误！')
  await somebody.fillIn('sgy', samplePassword)
  await somebody.stands('databasesync')
  await expect(somebody.window('todoList')).toHaveCount(0)
  expect(await somebody.stored('projectInfo_P001')).toBeNull()
  await somebody.tap('跳过')
  await somebody.stands('index')
})

test('the older login opens by its address alone, and shows managers the reports of their level first', async ({
  phone,
}) => {
  const jt = await phone()
  for (const [link, text] of [
    ['新用户注册', '一线公司'],
    ['忘记密码？', '找回密码'],
  ] as const) {
    await jt.open('olderLogin')
    await jt.tap(link)
    await jt.stands('userRegister')
    await jt.reload()
    await jt.sees(text)
  }
  await jt.open('olderLogin')
  await jt.fillIn('jt', samplePassword)
  await jt.stands('reportAreaList')
  await expect.poll(() => jt.stored('projectList')).not.toBeNull()
  await jt.back()
  await jt.stands('index')
  await expect(jt.window('databasesync')).toHaveCount(0)
})

async function swipe({ page, context }: Phone): Promise<void> {
  const session = await context.newCDPSession(page)
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x?: number) =>
    session.send('Input.dispatchTouchEvent', { type, touchPoints: x ? [{ x, y: 300 }] : [] })
  await touch('touchStart', 340)
  for (const x of [320, 240, 120, 40]) await touch('touchMove', x)
  await touch('touchEnd')
}
