import { problemsOf } from '../server/problems'
import { todosOf } from '../server/todos'
import type { SampleServer } from '../server/createServer'
import { lastProblem } from './lastProblem'
import { expect, test, type Phone } from './phone'

/** The guide on the work bench has been seen. */
const options = { stored: { guideShowFlag: 'true' } }
const place = '1#楼 一单元 203'

test('a problem goes from hand to hand until it is accepted, and all agree on where it stands', async ({
  phone,
  server,
}) => {
  const gcs = await phone('gcs', options)
  const sgy = await phone('sgy', options)
  const sgy2 = await phone('sgy2', options)
  const jly = await phone('jly', options)
  const step = (person: Phone, todo: string, act: () => Promise<void>) => handle(server, person, todo, act)
  const stands = (state: string, history: string[], at?: string) => problemStands(gcs, state, history, at)

  await gcs.tap('工作')
  await gcs.tap('问题查验')
  await gcs.front.getByLabel('新增').tap()
  await gcs.tap('问题位置')
  for (const name of ['1#楼', '一单元', '203']) await gcs.tap(name)
  await gcs.tap('问题类别')
  for (const name of ['装饰工程', '墙面工程', '抹灰', '空鼓']) await gcs.tap(name)
  await gcs.tap('整改限期')
  await gcs.tap('确定')
  await gcs.tap('整改人')
  await gcs.tap('石大勇')
  await gcs.tap('验证人')
  await gcs.tap('白露')
  await gcs.addPhoto()
  await gcs.tap(/^提交$/)
  await gcs.tap('不了')
  await stands('待整改', ['问题提交', '问题整改'], '整改')

  await step(sgy, '问题待整改', async () => {
    await sgy.tap('转交')
    await sgy.tap('转交至')
    await sgy.tap('马行远')
    await submit(sgy, '墙面归精装单位')
  })
  await stands('待整改', ['问题提交', '问题整改', '问题整改'], '整改')

  await step(sgy2, '问题待整改', async () => {
    await sgy2.tap('延期申请')
    await sgy2.tap('期望延期至')
    // A year later.
    await sgy2.page.locator('.van-picker-column').first().locator('[class*=selected] + li').tap()
    await sgy2.tap('确定')
    await submit(sgy2, '材料【见附表】未到')
  })
  const { deadline } = problemsOf(server.world).all.at(-1)!
  await stands('待整改', ['问题提交', '问题整改', '延期申请', '延期申请'], '延期申请中 整改')

  await step(jly, '延期待审批', () => jly.tap('同意'))
  const granted = ['问题提交', '问题整改', '延期申请', '延期通过']
  await stands('待整改', [...granted, '问题整改'], '延期通过 整改')
  expect(problemsOf(server.world).all.at(-1)!.askdate).toBe(deadline)

  const finish = async () => {
    await sgy2.tap('完成整改')
    await sgy2.addPhoto()
    await submit(sgy2, '已修补')
  }
  await step(sgy2, '问题待整改', finish)
  await stands('待验收', [...granted, '问题整改', '问题验收'], '验收')

  await step(jly, '问题待验收', async () => {
    await jly.tap('驳回重改')
    await jly.addPhoto()
    await submit(jly, '边角仍空鼓')
  })
  await step(sgy2, '问题待整改', finish)
  await step(jly, '问题待验收', async () => {
    await jly.tap('完成验收')
    await jly.front.getByLabel('好', { exact: true }).tap()
    await jly.addPhoto()
    await submit(jly, '复查合格')
  })
  await stands('已关闭', [...granted, '问题整改', '问题退回', '问题整改', '问题关闭'])
})

test('an appeal that is accepted voids the problem', async ({ phone, server }) => {
  const gcs = server.world.findPerson('gcs')!
  problemsOf(server.world).create(gcs, {
    projectid: 'P001',
    projectitemid: 'P001-01',
    roomid: 'P001-01-F01-U1-203',
    roomdesc: '云栖花园>一期>1#楼>一单元>203',
    bugtypeid: '1',
    bugtypedesc: '装饰工程>墙面工程>抹灰>空鼓',
    askdate: server.world.date(3, 'yyyy-MM-dd'),
    isClimate: '1',
    fixpersonid: 'sgy',
    checkpersonid: 'jly',
  })
  const sgy = await phone('sgy', options)
  await handle(server, sgy, '问题待整改', async () => {
    await sgy.tap('申诉')
    await sgy.addPhoto()
    await submit(sgy, '设计要求如此')
  })
  const jly = await phone('jly', options)
  await handle(server, jly, '问题待验收', async () => {
    await jly.tap('同意')
    await jly.tap('确定')
    await expect(jly.front.locator('.step-strip .failed')).toHaveText('整改')
    await expect(jly.page.getByText('同意')).toHaveCount(0)
    await jly.back()
  })
  await jly.tap('工作')
  await jly.tap('问题查验')
  await problemStands(jly, '已退回', ['问题提交', '问题退回', '问题关闭'])
})

test('the next problem begins with what was chosen for the last one, not with what a given-up one or another action held', async ({
  phone,
}) => {
  const last = { ...lastProblem, newSelectPersonId: 'one', newSelectUserName: '田小满' }
  const sgy = await phone('sgy', { stored: { ...last, ...options.stored, locationpoint: '[[0.5,0.5,390,390]]' } })
  await sgy.front
    .locator('.todo', { hasText: /问题查验[^]*云栖花园/ })
    .first()
    .tap()
  await sgy.tap('转交')
  await sgy.tap('转交至')
  await sgy.tap('马行远')
  await sgy.sees('马行远')
  await sgy.back()
  await sgy.stands('issueDetail')
  await sgy.back()
  await sgy.stands('todoList')
  await sgy.front.getByLabel('新增').tap()
  await sgy.tap('新增问题')
  await sgy.sees('田小满')
  await sgy.sees('0处/无划区图')
})

test('filters count once they are confirmed, and a place narrows the list until it closes', async ({ phone }) => {
  const gcs = await phone('gcs', options)
  await gcs.tap('工作')
  await gcs.tap('问题查验')
  const cards = gcs.front.locator('.problem-card')
  const others = cards.filter({ hasNotText: '待验收' })
  await gcs.tap('更多')
  await gcs.front.locator('fieldset').getByText('待验收').tap()
  await gcs.back()
  await gcs.tap('更多')
  await gcs.tap('确定')
  await expect(others).not.toHaveCount(0)

  await gcs.tap('更多')
  await gcs.front.locator('fieldset').getByText('待验收').tap()
  await gcs.tap('确定')
  await expect(others).toHaveCount(0)
  await expect(cards).not.toHaveCount(0)

  await gcs.tap('更多')
  await gcs.tap('重置')
  await gcs.tap('确定')
  await gcs.tap('位置')
  await gcs.tap('可搜索楼栋/单元/房间/等等')
  await gcs.front.locator('input').fill('5#楼')
  await gcs.front.locator('.paged-list button').first().tap()
  await expect(cards.filter({ hasNotText: '5#楼' })).toHaveCount(0)
  await expect(cards).not.toHaveCount(0)

  await gcs.tap('位置')
  const entries = gcs.front.locator('.cell-grid button')
  for (const name of ['一期', '楼栋', '1#楼']) await entries.getByText(name).tap()
  await gcs.sees('请选择')
  await entries.getByText('单元').first().tap()
  await entries.filter({ hasText: /^\d+$/ }).first().tap()
  await expect(cards.filter({ hasNotText: '一期>1#楼' })).toHaveCount(0)
  await expect(cards).not.toHaveCount(0)
})

/** Finds the to-do, does with its problem what is to be done, and is rid of it. */
async function handle(server: SampleServer, person: Phone, title: string, act: () => Promise<void>) {
  await person.tap('工作')
  await person.tap('待办')
  const todo = person.front.locator('.todo-card', { hasText: `${place}：空鼓` })
  await expect(todo).toContainText(title)
  await todo.tap()
  await person.stands('issueDetail')
  await act()
  await person.stands('todoList')
  await expect(todo).toHaveCount(0)
  const left = todosOf(server.world).of({ account: (await person.stored('account'))! })
  await expect(person.front.locator('.main-footer .count-badge')).toHaveText(String(left.length))
}

/** Opens the problem from the list, looks at its history and goes back to the list. */
async function problemStands(person: Phone, state: string, history: string[], at?: string) {
  const card = person.front.locator('.problem-card', { hasText: place.replaceAll(' ', '>') })
  await card.tap()
  if (at) await expect(person.front.locator('.step-strip .current')).toHaveText(at)
  await person.front.getByLabel('历史节点记录').tap()
  await expect(person.front.locator('li b')).toHaveText(history)
  await person.back()
  await person.stands('issueDetail')
  await person.back()
  await expect(card).toContainText(state)
}

async function submit(person: Phone, text: string) {
  await person.front.locator('textarea').fill(text)
  await person.tap(/^提交$/)
}
