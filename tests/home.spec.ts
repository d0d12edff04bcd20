import { todosOf } from '../server/todos'
import { expect, test, type Phone } from './phone'

const application = {
  servtype: 8,
  servparm: 1,
  servid: 'application',
  messagetitle: '项目权限待审批',
  projectId: 'P005',
}
const report = { servtype: 7, servparm: 1, servid: 'report', messagetitle: '工序待验收', projectId: 'P001' }

test('a to-do far down opens in its own project, is read afterwards, and the reader is still there', async ({
  phone,
  server: { world },
}) => {
  todosOf(world).add({ ...application, account: 'gcs', messagecontent: '很久以前', createtime: world.date(-50) })
  const gcs = await phone('gcs')
  const count = gcs.front.locator('header .count-badge').first()
  const known = Number(await count.textContent())
  todosOf(world).add({ ...report, account: 'gcs', messagecontent: '刚刚提报' })
  await gcs.pullDown(200)
  await gcs.sees('刚刚提报')
  await expect(count).toHaveText(String(known + 1))

  const todo = gcs.page.locator('.todo-card', { hasText: '很久以前' })
  await scrollTo(gcs, todo)
  await todo.scrollIntoViewIfNeeded()
  const [unread, place] = [todo.locator('.unread'), await todo.boundingBox()]
  await expect(unread).toBeVisible()
  await todo.locator('button').first().tap()
  await gcs.stands('changeApproval')
  expect(await gcs.stored('currentProName')).toBe('千帆新城')

  await gcs.back()
  await gcs.stands('todoList')
  await expect(unread).toHaveCount(0)
  expect((await todo.boundingBox())!.y).toBeCloseTo(place!.y, 0)
})

test('an engineer leaves process reports to the others, one after the other, a supervisor may not', async ({
  phone,
  server,
}) => {
  const todos = todosOf(server.world)
  const waiting = () => todos.of({ account: 'gcs' }).map(({ messagecontent }) => messagecontent)
  const before = waiting()
  for (const account of ['gcs', 'jly'])
    for (const messagecontent of ['一层 提报', '二层 提报', '三层 提报', '四层 提报'])
      todos.add({ ...report, servid: messagecontent, account, messagecontent })
  const gcs = await phone('gcs')
  const placeOf = async (text: string) => {
    const button = gcs.page.locator('.todo-card', { hasText: text }).getByText('查验忽略')
    const { x, y } = (await button.boundingBox())!
    return { x: x + 10, y: y + 10 }
  }
  const next = await placeOf('三层 提报')
  const { x, y } = await placeOf('二层 提报')
  const answer = gcs.page.waitForResponse(/dealnode/i)
  await gcs.page.locator('.todo-card', { hasText: '四层 提报' }).getByText('查验忽略').tap()
  await answer
  await gcs.page.waitForTimeout(400)
  await gcs.page.touchscreen.tap(next.x, next.y)
  // When they go, the others move under a finger that may be on its way.
  const hit = await gcs.page.waitForFunction(
    ({ x, y }) => {
      const isGone = !document.querySelector('.todo-card[inert]')
      return isGone && { control: document.elementFromPoint(x, y)?.closest('button')?.textContent }
    },
    { x, y },
  )
  expect(await hit.jsonValue()).toEqual({ control: undefined })
  expect(waiting().sort()).toEqual([...before, '一层 提报', '二层 提报'].sort())
  await gcs.page.locator('.todo-card', { hasText: '二层 提报' }).getByText('查验忽略').tap()
  await expect.poll(waiting).not.toContain('二层 提报')

  const jly = await phone('jly')
  await jly.sees('二层 提报')
  await expect(jly.page.getByText('查验忽略')).toHaveCount(0)
})

test('managers start with the reports of their level, over the modules of their role', async ({ phone }) => {
  const qy = await phone('qy', { language: 'en_us' })
  await qy.stands('reportCompanyList')
  await qy.back()
  await qy.stands('workbench')
  await qy.tap('Tell us here what you think of Kestrin')
  // The phone holds no project yet.
  await qy.tap('Problem Check')
  await qy.tap('To download')
  await qy.stands('myProjectList')
})

/** With a finger, page by page. */
async function scrollTo(phone: Phone, target: ReturnType<Phone['window']>) {
  const list = phone.front.locator('.paged-list')
  await expect(async () => {
    await list.evaluate(element => element.scrollBy(0, 1500))
    await expect(target).toBeInViewport({ timeout: 300 })
  }).toPass()
}
