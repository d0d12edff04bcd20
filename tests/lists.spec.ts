import { problemsOf } from '../server/problems'
import { todosOf } from '../server/todos'
import { expect, test } from './phone'

test('whoever comes back to a long list stands where they stood, and a pull anywhere asks again', async ({
  phone,
  server,
}) => {
  const problems = problemsOf(server.world).all
  const patrols = problems.filter(({ isClimate }) => isClimate === '3')
  for (let copy = 1; copy <= 9; copy++)
    problems.push(...patrols.map(problem => ({ ...problem, bugid: `${problem.bugid}-${copy}` })))

  const gcs = await phone('gcs', { stored: { dataTag: '3', guideShowFlag: 'true' } })
  await gcs.open('allQuestion')
  const list = gcs.front.locator('.paged-list')
  const cards = gcs.front.locator('.problem-card')
  const askedPages = () =>
    server.arrived
      .filter(({ path }) => path === 'bugs/lists')
      .map(({ body }) => body.pagenum)
      .sort()
  await expect(async () => {
    await list.evaluate(element => element.scrollBy(0, 3000))
    expect(await cards.count()).toBe(120)
  }).toPass()

  // The last page was full, and only the reader's way on shows that nothing follows.
  await cards.last().evaluate(element => element.scrollIntoView())
  await gcs.sees('暂无数据!')

  // In the middle of the fourth page, however high a card is.
  await cards.nth(68).evaluate(element => element.scrollIntoView())
  const place = await list.evaluate(element => element.scrollTop)
  server.arrived.length = 0
  await gcs.page.touchscreen.tap(200, 400)
  await gcs.stands('issueDetail')
  await gcs.back()
  await gcs.stands('allQuestion')
  await expect.poll(askedPages).toEqual([1, 2, 3, 4])
  expect(await list.evaluate(element => element.scrollTop)).toBe(place)

  problems.length = 0
  await gcs.tap('更多')
  await gcs.tap('确定')
  await gcs.sees('暂无数据!')
  // The panel takes a moment to go.
  await expect(gcs.page.locator('.drop-panel')).toHaveCount(0)
  const toast = gcs.page.locator('.toast')
  await expect(toast).toHaveCount(0)
  server.arrived.length = 0
  await gcs.pullDown(650)
  await expect.poll(askedPages).toEqual([1])
  await expect(toast).toHaveText('暂无数据!')
})

test('what is dealt with before the first answer is there is gone on return', async ({ phone, server }) => {
  const gcs = await phone('gcs', { stored: { guideShowFlag: 'true' } })
  const [dealtWith, other] = todosOf(server.world).of({ account: 'gcs' })
  let letThrough = () => {}
  const isLetThrough = new Promise<void>(resolve => (letThrough = resolve))
  const arrived = new Promise<void>(resolve => {
    void gcs.page.route(
      '**/message/listinfo.do',
      async route => {
        const response = await route.fetch()
        resolve()
        await isLetThrough
        await route.fulfill({ response })
      },
      { times: 1 },
    )
  })
  await gcs.reload()
  await arrived
  await gcs.tap('工作')
  await gcs.stands('workbench')
  todosOf(server.world).close(dealtWith!.servid)
  await gcs.tap('待办')
  await gcs.sees(other!.messagecontent)
  const late = gcs.page.waitForResponse('**/message/listinfo.do')
  letThrough()
  await (await late).finished()
  await expect(gcs.front.getByText(dealtWith!.messagecontent)).toHaveCount(0)
})
