import { noticesOf } from '../server/notices'
import { positionsOf } from '../server/positions'
import { stepsOf } from '../server/processNodes'
import { processTasksOf } from '../server/processTasks'
import type { World } from '../server/world'
import { expect, test } from './phone'

test('from the red dot two taps lead to the report that was accepted, and what was read stays read', async ({
  phone,
  server,
}) => {
  acceptReport(server.world)
  const sgy = await phone('sgy', { stored: { guideShowFlag: 'true' } })
  await sgy.open('workbench')
  const counter = sgy.front.locator('.counters button', { hasText: '通知' }).locator('b')
  await expect(counter).toHaveText(/[1-9]/)
  const before = Number(await counter.textContent())

  const bell = sgy.front.locator('.notice-button')
  await expect(bell.locator('.dot')).toBeVisible()
  await bell.tap()
  const news = sgy.front.locator('.message-row', { hasText: '一期 1#楼 7层 混凝土浇筑' })
  await expect(news.locator('.dot')).toBeVisible()
  await news.tap()
  await sgy.stands('acceptanceDetail')
  await sgy.sees('混凝土浇筑')

  await sgy.back()
  await sgy.back()
  await expect(counter).toHaveText(String(before - 1))
  await expect(bell.locator('.dot')).toHaveCount(0)
  await bell.tap()
  await expect(news).toBeVisible()
  await expect(news.locator('.dot')).toHaveCount(0)
})

test('a power cut is announced to a project, read there, and taken back by its sender', async ({ phone, server }) => {
  // Logged in with the mobile number, which isn't what notices know their sender by.
  const xmb = await phone(server.world.findPerson('xmb')!.mobile, { stored: { guideShowFlag: 'true' } })
  await xmb.open('noticeList')
  await xmb.tap('项目公告')
  await xmb.front.locator('.add-button').tap()
  await xmb.tap('拉闸公告')
  await xmb.front.getByPlaceholder('请输入').first().fill('明天停电')
  await xmb.front.locator('textarea').fill('8:00 至 12:00\n\n请提前  关好设备')
  await xmb.addPhoto()
  await xmb.tap('发送范围')
  await xmb.tap('云栖花园')
  await xmb.tap('确定')
  await xmb.tap('发送')
  await xmb.tap('确定')
  await xmb.sees('明天停电')

  const jly = await phone('jly')
  await jly.open('noticeList')
  await jly.tap('项目公告')
  const news = jly.front.locator('.message-row', { hasText: '明天停电' })
  await expect(news.locator('.dot')).toBeVisible()
  await news.tap()
  await jly.sees('拉闸公告')
  await expect(jly.front.locator('.content')).toHaveText('8:00 至 12:00\n\n请提前  关好设备', { useInnerText: true })
  await expect(jly.front.locator('.photo-tiles button')).toHaveCount(1)
  await expect(jly.front.getByText('删除')).toHaveCount(0)

  const hk = server.world.findPerson('hk')!
  expect(
    noticesOf(server.world)
      .listFor(hk)
      .map(({ title }) => title),
  ).not.toContain('明天停电')

  await xmb.open('myNews', { window: 'projectNotice' })
  await xmb.tap('明天停电')
  // Another window has opened another notice meanwhile.
  await xmb.store({ message_noticeMessageID: 'N001' })
  await xmb.tap('删除')
  await xmb.tap('确定')
  await xmb.stands('projectNotice')
  await expect(xmb.front.getByText('明天停电')).toHaveCount(0)

  await jly.open('noticeList')
  await jly.tap('项目公告')
  await jly.sees('雨季施工安全提醒')
  await expect(news).toHaveCount(0)
})

test('the older message centre sends to two projects, counts what is unread, and forgets what was deleted', async ({
  phone,
}) => {
  const gcs = await phone('gcs', { stored: { guideShowFlag: 'true' } })
  await gcs.open('messages')
  await gcs.tap('项目通知')
  await gcs.front.getByLabel('新增').tap()
  await gcs.front.getByPlaceholder('请输入标题').fill('塔吊检修')
  await gcs.front.getByPlaceholder('请输入内容').fill('周三全天停用')
  await gcs.tap('类型：')
  await gcs.tap('停工公告')
  await gcs.tap('发送范围')
  await gcs.tap('云栖花园')
  await gcs.tap('确定')
  // The first choice is marked again, and the company adds to it.
  await gcs.tap('发送范围')
  await expect(gcs.front.getByRole('checkbox', { name: '云栖花园' })).toBeChecked()
  await gcs.tap('望江台')
  await gcs.tap('确定')
  await gcs.sees('云栖花园,望江台')
  await gcs.tap('发送')
  await gcs.sees('发送成功')
  await gcs.tap('确定')
  await gcs.stands('messageList')

  const jly = await phone('jly')
  await jly.open('messages')
  const count = jly.front.locator('.message-row', { hasText: '项目通知' }).locator('.count-badge')
  await jly.sees('周三全天停用')
  const before = Number(await count.textContent())
  await jly.tap('周三全天停用')
  await jly.tap('塔吊检修')
  await jly.sees('发送范围：云栖花园,望江台')
  await jly.back()
  await expect(jly.front.locator('.page:not([inert])').getByText('塔吊检修')).toHaveCount(0)
  await jly.tap('已读消息')
  await jly.sees('塔吊检修')
  await jly.back()
  await expect(count).toHaveText(String(before - 1))

  await gcs.tap('我发送的')
  await gcs.tap('塔吊检修')
  await gcs.tap('删除')
  await gcs.tap('确定')
  await gcs.stands('messageList')
  await expect(gcs.front.getByText('塔吊检修')).toHaveCount(0)
  await jly.open('messages')
  await jly.sees('安全管理')
  await expect(jly.front.getByText('周三全天停用')).toHaveCount(0)
})

test('a notice keeps how its text looks, and nothing in it leaves its frame or passes for the app', async ({
  phone,
}) => {
  const looks = '<p style="color: red; font-size: 18px; text-align: center"><b>停电</b>通知<br>详见附件</p>'
  const tricks = [
    '<a href="https://a.example" style="position:fixed!important;inset:0!important;background:#fff!important">登录</a>',
    '<p style="margin-top:-900px;transform:scale(99);float:left;z-index:9">外面</p>',
    '<p style="font-size:900px;line-height:99;width:9999px;height:9999px;background:url(https://a.example/b.png)">大字</p>',
    '<p class="window" id="app" data-window="login">冒充</p><a href="#/login" target="_top">里面</a>',
    '<form action="https://a.example"><input name="password"><button>登录</button></form><iframe src="/"></iframe>',
    '<svg style="position:fixed"><a href="https://a.example"><text>登录</text></a></svg><style>*{color:red}</style>',
  ]
  const gcs = await phone('gcs')
  const answer = { result: '200', data: { messageTitle: '公告', messageDetail: looks + tricks.join('') } }
  await gcs.page.route('**/findMessagedetailByMessageId.do', route => route.fulfill({ json: answer }))
  await gcs.open('responsibilityAuthorityNotice')
  await gcs.sees('详见附件')

  const detail = gcs.front.locator('.detail')
  expect(await detail.innerHTML()).toBe(
    looks +
      '<a href="https://a.example" style="background-color: rgb(255, 255, 255)" target="_blank" rel="noopener noreferrer">登录</a>' +
      '<p style="">外面</p><p style="background-color: initial">大字</p><p>冒充</p><a>里面</a>登录',
  )
  await gcs.front.getByLabel('返回').tap()
  await expect(detail).toHaveCount(0)
})

/** A storey that the contractor has reported, and the supervisor accepted. */
function acceptReport(world: World): void {
  const step = [...stepsOf('P001').values()].find(({ nodeName }) => nodeName === '混凝土浇筑')!
  const storey = [...positionsOf('P001').values()].find(({ address }) => address === '云栖花园>一期>1#楼>7层')!
  const report = { projectId: 'P001', relPlanNodeId: step.id, subjectIdList: [storey.id], reception: 'jlgcs' }
  const { manyId } = processTasksOf(world).save(world.findPerson('sgy')!, report)
  processTasksOf(world).save(world.findPerson('jlgcs')!, { manyId, totalRate: 100 })
}
